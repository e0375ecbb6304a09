import {
  useMattermostChannels,
  useMattermostMentionCounts,
  useViewChannelMutation,
} from '@mirvela/chat/src/channels/channels';
import { useChannelPosts, useCreatePostMutation, useDeletePostMutation } from '@mirvela/chat/src/posts/posts';
import { MattermostProvider, useMattermost } from '@mirvela/chat/src/session';
import type { PostItem } from '@mirvela/chat/src/types';
import { useGlobalEvent } from '@mirvela/core';
import { useReservationDetail } from '@mirvela/data/src/telehealth/reservation';
import { DateFormat } from '@mirvela/date';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Session } from './Session';

const code = new URLSearchParams(window.location.search).get('visit') ?? 'R101';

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

function textOf({ type, data }: PostItem) {
  if (type === 'date') return data.toFormat(DateFormat.MonthWithDay);
  if (type === 'message') return data.message;
  return type === 'phone' ? data.titlePatient : data.name;
}

const quoteOf = (item: PostItem) => ('replyTo' in item && item.replyTo ? ` ← ${item.replyTo.preview}` : '');

function Counts() {
  const { data: channels = [] } = useMattermostChannels(false);
  const { unreadMessages, unreadCountInChannel } = useMattermostMentionCounts();
  const counts = channels.map(({ id, name }) => `${name.toUpperCase()}: ${unreadCountInChannel(id)}`);
  return <Text testID="counts">{[`unread: ${unreadMessages ?? '…'}`, ...counts].join(', ')}</Text>;
}

function Visit() {
  const { me, initializeWSM } = useMattermost();
  const { data: visit } = useReservationDetail(code);
  const { channelId = '', status } = visit?.session ?? {};
  const posts = useChannelPosts(channelId, Boolean(me.token));
  const { mutate: send } = useCreatePostMutation();
  const { mutate: remove } = useDeletePostMutation();
  const { mutate: view } = useViewChannelMutation();

  const own = posts.data.find((item) => item.type === 'message' && item.data.userId === me.userId);
  const removeLast = () => own?.type === 'message' && remove(own.data.id);
  const connectTenTimes = () => {
    for (let time = 0; time < 10; time += 1) initializeWSM();
  };
  return (
    <>
      <Text testID="visit">{[code, status].join(' ')}</Text>
      <View style={styles.row}>
        <Action name="Write" onPress={() => send({ channelId, message: 'ممنونم', fileIds: [] })} />
        <Action name="Remove my last" onPress={removeLast} />
        <Action name="Mark as read" onPress={() => view({ channelId })} />
        <Action name="Older posts" onPress={() => posts.fetchNextPage()} />
        <Action name="Connect ten times" onPress={connectTenTimes} />
      </View>
      {posts.data.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the page shows the list as it is, also a wrong one
        <Text key={index} testID="item">
          {`${item.type}: ${textOf(item)}${quoteOf(item)}`}
        </Text>
      ))}
    </>
  );
}

function Chat() {
  const { me, initializeFetchApi, initializeWSM, isErrorLogin } = useMattermost();
  const [toasts, setToasts] = useState<string[]>([]);
  useGlobalEvent('showToast', ({ text }) => setToasts((all) => [...all, text]));
  useEffect(() => {
    initializeFetchApi().catch(() => undefined);
  }, [initializeFetchApi]);
  useEffect(() => {
    if (me.token) initializeWSM();
  }, [me.token, initializeWSM]);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text testID="session">{me.token ? 'signed in' : isErrorLogin ? 'failed' : 'signed out'}</Text>
      <Text testID="toasts">{toasts.join('\n')}</Text>
      <Counts />
      <Visit />
    </ScrollView>
  );
}

/** The session at the chat server, what is unread, and the bare items of a visit: /kit/chat?visit=R101. */
export default function Part() {
  return (
    <ThemeProvider>
      <Session>
        <MattermostProvider>
          <Chat />
        </MattermostProvider>
      </Session>
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({
  page: { padding: 16, gap: 12 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  action: { borderWidth: 1, borderRadius: 8, paddingVertical: 8, paddingHorizontal: 12 },
});
