import { useGlobalEvent } from '@mirvela/core';
import {
  authSelector,
  FetchApi,
  useAppSelector,
  useFetchApiInfiniteQuery,
  useFetchApiMutation,
  useFetchApiQuery,
  useQueryClient,
} from '@mirvela/data';
import { Text, ThemeProvider, useTheme } from '@mirvela/ui';
import { useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Session } from './Session';

type Note = { id: number; text: string };
type Count = { count: number };

const NOTES = 'v1/kit/notes/';
const COUNT = 'v1/kit/notes/count/';

const useNotes = () => useFetchApiInfiniteQuery<Note>({ queryKey: [NOTES] });

const useNoteCount = (enabled = true, silent = false, onSuccess?: () => void) =>
  useFetchApiQuery<Count>({ queryKey: [COUNT], enabled, silent, onSuccess });

const useAddNote = (onSuccess?: () => void) =>
  useFetchApiMutation({
    mutationFn: (note: { text: string }) => FetchApi.instance.post(NOTES, note),
    onSuccess,
  });

function Action({ name, onPress }: { name: string; onPress: () => void }) {
  const { tokens } = useTheme();
  return (
    <Pressable role="button" onPress={onPress} style={[styles.action, { borderColor: tokens.DIVIDER }]}>
      <Text>{name}</Text>
    </Pressable>
  );
}

/** Shows the shared count, how often its hook was told of an answer, and how often this was drawn. */
function Counter({ name }: { name: string }) {
  const [answers, setAnswers] = useState(0);
  const { data, refetch } = useNoteCount(true, false, () => setAnswers((count) => count + 1));
  const drawn = useRef(0);
  const label = useRef<View>(null);
  useEffect(() => {
    drawn.current += 1;
    (label.current as unknown as HTMLElement).dataset.drawn = String(drawn.current);
  });
  return (
    <View ref={label} testID={name}>
      <Text>{`${name}: ${data?.count ?? '…'} notes, ${answers} answers`}</Text>
      <Action name={`Refresh ${name}`} onPress={() => refetch()} />
    </View>
  );
}

function Sleeping() {
  const { isLoading, isInitialLoading, status } = useFetchApiQuery({ queryKey: ['never'], enabled: false });
  return <Text testID="sleeping">{JSON.stringify({ isLoading, isInitialLoading, status })}</Text>;
}

function Notes() {
  const { data, pagingInfo, hasNextPage, fetchNextPage } = useNotes();
  return (
    <View>
      <Text testID="notes">{`${data.length} of ${pagingInfo?.count ?? '…'}`}</Text>
      {hasNextPage && <Action name="More notes" onPress={() => fetchNextPage()} />}
    </View>
  );
}

function Client() {
  const [results, setResults] = useState<string[]>([]);
  const note = (result: string) => setResults((all) => [...all, result]);
  const read = () =>
    FetchApi.instance.get<Count>(COUNT).then(
      ({ status }) => note(`read ${status}`),
      (failure) => note(`read ${failure.code}`),
    );
  const { setQueryData } = useQueryClient();
  const add = useAddNote(() => note('added'));
  const silent = useFetchApiQuery({ queryKey: [COUNT, 'silent'], enabled: false, silent: true });
  return (
    <View style={styles.part}>
      <Action name="Read" onPress={read} />
      <Action name="Read five times" onPress={() => Array.from({ length: 5 }, read)} />
      <Action name="Read silently" onPress={() => silent.refetch()} />
      <Action name="Add a note" onPress={() => add.mutate({ text: 'Hello' })} />
      <Action name="Patch" onPress={() => setQueryData<Count>([COUNT], (body) => (body.count += 1000))} />
      <Text testID="results">{results.join(', ')}</Text>
      <Text testID="silent">{silent.error.message}</Text>
    </View>
  );
}

function Page() {
  const [toasts, setToasts] = useState<string[]>([]);
  useGlobalEvent('showToast', ({ text }) => setToasts((all) => [...all, text]));
  const { access } = useAppSelector(authSelector);
  return (
    <ScrollView contentContainerStyle={styles.part}>
      <Text testID="session">{access ? 'Signed in' : 'Signed out'}</Text>
      <Text testID="toasts">{toasts.join('\n')}</Text>
      <Client />
      <Counter name="One" />
      <Counter name="Two" />
      <Sleeping />
      <Notes />
    </ScrollView>
  );
}

export default function Requests() {
  return (
    <ThemeProvider>
      <Session>
        <Page />
      </Session>
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({
  part: { padding: 16, gap: 12 },
  action: { borderWidth: 1, borderRadius: 8, padding: 12 },
});
