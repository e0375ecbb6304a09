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
import { useRenderCount } from './useRenderCount';

type Note = { id: number; text: string };
type Count = { count: number };

const NOTES = 'v1/kit/notes/';
const COUNT = 'v1/kit/notes/count/';

const useNotes = () => useFetchApiInfiniteQuery<Note>({ queryKey: [NOTES] });

const useCount = (onSuccess?: () => void) => useFetchApiQuery<Count>({ queryKey: [COUNT], onSuccess });

const useAddNote = (onSuccess?: () => void) =>
  useFetchApiMutation({
    mutationFn: (note: { text: string }) => FetchApi.instance.post(NOTES, note),
    onSuccess,
  });

function Action({ name, onPress }: { name: string; onPress: () => void }) {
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

function Line({ id, text }: { id: string; text: string }) {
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
      <Line id="session" text={access ? 'Signed in' : 'Signed out'} />
      {!access && <Action name="Sign in" onPress={() => mutate({ tempToken: 'seed' })} />}
    </>
  );
}

function Client() {
  const [results, setResults] = useState<string[]>([]);
  const note = (result: string) => setResults((all) => [...all, result]);
  const read = () =>
    FetchApi.instance.get(COUNT).then(
      ({ status }) => note(`read ${status}`),
      ({ code }) => note(`read ${code}`),
    );
  const add = useAddNote(() => note('added'));
  const silent = useFetchApiQuery({ queryKey: [COUNT, 'silent'], enabled: false, silent: true });
  const { isLoading, isInitialLoading } = silent;
  return (
    <>
      <View style={styles.row}>
        <Action name="Read" onPress={read} />
        <Action name="Read five times" onPress={() => Array.from({ length: 5 }, read)} />
        <Action name="Read silently" onPress={() => silent.refetch()} />
        <Action name="Add a note" onPress={() => add.mutate({ text: 'Hello' })} />
      </View>
      <Line id="results" text={results.join(', ')} />
      <Line id="silent" text={silent.error.message || JSON.stringify({ isLoading, isInitialLoading })} />
    </>
  );
}

/** The shared count, and how often this hook was told of an answer. */
function Counter({ name }: { name: string }) {
  const [answers, setAnswers] = useState(0);
  const { data } = useCount(() => setAnswers((before) => before + 1));
  return <Line id={name} text={`${name}: ${data?.count ?? '…'} notes, ${answers} answers`} />;
}

/** Notes on itself how often it was drawn. */
function Quiet() {
  const { data } = useCount();
  return (
    <View ref={useRenderCount()} testID="Quiet">
      <Text style={styles.line}>{`Quiet: ${data?.count ?? '…'} notes`}</Text>
    </View>
  );
}

function Cache() {
  const { queryClient, setQueryData } = useQueryClient();
  const { data, pagingInfo, hasNextPage, fetchNextPage } = useNotes();
  return (
    <>
      <Counter name="One" />
      <Counter name="Two" />
      <Quiet />
      <Line id="notes" text={`${data.length} of ${pagingInfo?.count ?? '…'} notes`} />
      <View style={styles.row}>
        <Action name="Refresh" onPress={() => queryClient.invalidateQueries({ queryKey: [COUNT] })} />
        <Action name="Patch" onPress={() => setQueryData<Count>([COUNT], (body) => (body.count += 1000))} />
        {hasNextPage && <Action name="More notes" onPress={() => fetchNextPage()} />}
      </View>
    </>
  );
}

/** The session, the client and the cache at work, with the sentences that a user would see. */
export default function Requests() {
  return (
    <ThemeProvider>
      <SessionProvider>
        <ScrollView contentContainerStyle={styles.page}>
          <ToastLog />
          <SignIn />
          <Client />
          <Cache />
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
