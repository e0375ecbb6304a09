import { useTempTokenAuthenticateMutation } from '@mirvela/data/src/account/session';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { useFetchApiInfiniteQuery } from '@mirvela/data/src/query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '@mirvela/data/src/query/useFetchApiMutation';
import { useFetchApiQuery } from '@mirvela/data/src/query/useFetchApiQuery';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { updateAuth } from '@mirvela/data/src/store/slices';
import { authSelector, useAppDispatch, useAppSelector } from '@mirvela/data/src/store/store';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { SessionProvider } from './SessionProvider';
import { ToastLog } from './ToastLog';
import { useRenderCountRef } from './useRenderCountRef';

type Note = { id: number; text: string };
type NoteCount = { count: number };

const NOTES_PATH = 'v1/kit/notes/';
const NOTE_COUNT_PATH = 'v1/kit/notes/count/';

const useNotes = () => useFetchApiInfiniteQuery<Note>({ queryKey: [NOTES_PATH] });

const useNoteCount = (onSuccess?: () => void) =>
  useFetchApiQuery<NoteCount>({ queryKey: [NOTE_COUNT_PATH], onSuccess });

const useAddNote = (onSuccess?: () => void) =>
  useFetchApiMutation({
    mutationFn: (note: { text: string }) => FetchApi.instance.post(NOTES_PATH, note),
    onSuccess,
  });

function ActionButton({ name, onPress }: { name: string; onPress: () => void }) {
  const { tokens } = useTheme();
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={[styles.action, { borderColor: tokens.PRIMARY.REGULAR }]}
    >
      <Text>{name}</Text>
    </Pressable>
  );
}

function TextLine({ id, text }: { id: string; text: string }) {
  return (
    <Text testID={id} style={styles.line}>
      {text}
    </Text>
  );
}

function SignIn() {
  const { access } = useAppSelector(authSelector);
  const dispatch = useAppDispatch();
  const { queryClient } = useQueryClient();
  const { mutate } = useTempTokenAuthenticateMutation(({ data }) => {
    dispatch(updateAuth(data));
    queryClient.invalidateQueries();
  });
  return (
    <>
      <TextLine id="session" text={access ? 'Signed in' : 'Signed out'} />
      {!access && <ActionButton name="Sign in" onPress={() => mutate({ tempToken: 'seed' })} />}
    </>
  );
}

function RequestButtons() {
  const [results, setResults] = useState<string[]>([]);
  const addResult = (result: string) => setResults((previousResults) => [...previousResults, result]);
  const fetchCount = () =>
    FetchApi.instance.get(NOTE_COUNT_PATH).then(
      ({ status }) => addResult(`read ${status}`),
      ({ code }) => addResult(`read ${code}`),
    );
  const addNote = useAddNote(() => addResult('added'));
  const silentQuery = useFetchApiQuery({
    queryKey: [NOTE_COUNT_PATH, 'silent'],
    enabled: false,
    silent: true,
  });
  const { isLoading, isInitialLoading } = silentQuery;
  return (
    <>
      <View style={styles.row}>
        <ActionButton name="Read" onPress={fetchCount} />
        <ActionButton name="Read five times" onPress={() => Array.from({ length: 5 }, fetchCount)} />
        <ActionButton name="Read silently" onPress={() => silentQuery.refetch()} />
        <ActionButton name="Add a note" onPress={() => addNote.mutate({ text: 'Hello' })} />
      </View>
      <TextLine id="results" text={results.join(', ')} />
      <TextLine
        id="silent"
        text={silentQuery.error.message || JSON.stringify({ isLoading, isInitialLoading })}
      />
    </>
  );
}

/** Shows the number of notes, and how often `onSuccess` was called. Two of these components share one query. */
function NoteCounter({ name }: { name: string }) {
  const [successCount, setSuccessCount] = useState(0);
  const { data } = useNoteCount(() => setSuccessCount((previousCount) => previousCount + 1));
  return <TextLine id={name} text={`${name}: ${data?.count ?? '…'} notes, ${successCount} answers`} />;
}

/** Counts its renders, so that a test can check that it doesn't render again when a refetch returns the same data. */
function RenderCounter() {
  const { data } = useNoteCount();
  return (
    <View ref={useRenderCountRef()} testID="Quiet">
      <Text style={styles.line}>{`Quiet: ${data?.count ?? '…'} notes`}</Text>
    </View>
  );
}

function CacheExamples() {
  const { queryClient, setQueryData } = useQueryClient();
  const { data, pagingInfo, hasNextPage, fetchNextPage } = useNotes();
  return (
    <>
      <NoteCounter name="One" />
      <NoteCounter name="Two" />
      <RenderCounter />
      <TextLine id="notes" text={`${data.length} of ${pagingInfo?.count ?? '…'} notes`} />
      <View style={styles.row}>
        <ActionButton
          name="Refresh"
          onPress={() => queryClient.invalidateQueries({ queryKey: [NOTE_COUNT_PATH] })}
        />
        <ActionButton
          name="Patch"
          onPress={() => setQueryData<NoteCount>([NOTE_COUNT_PATH], (body) => (body.count += 1000))}
        />
        {hasNextPage && <ActionButton name="More notes" onPress={() => fetchNextPage()} />}
      </View>
    </>
  );
}

/** Shows how the session, the REST client and the query cache behave, with the toasts that a user would see. */
export default function RequestsDemo() {
  return (
    <ThemeProvider>
      <SessionProvider>
        <ScrollView contentContainerStyle={styles.page}>
          <ToastLog />
          <SignIn />
          <RequestButtons />
          <CacheExamples />
        </ScrollView>
      </SessionProvider>
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({
  page: { padding: 16, gap: 12 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  action: { borderWidth: 1, borderRadius: 8, paddingVertical: 8, paddingHorizontal: 12 },
  line: { textAlign: 'left', writingDirection: 'ltr' },
});
