import { FileItem } from '@mirvela/chat/src/files/FileItem';
import { ImageItem } from '@mirvela/chat/src/files/ImageItem';
import { ImagePreviewProvider } from '@mirvela/chat/src/files/ImagePreviewProvider';
import { VoiceItem } from '@mirvela/chat/src/files/VoiceItem';
import { CallItem } from '@mirvela/chat/src/items/CallItem';
import { DateItem } from '@mirvela/chat/src/items/DateItem';
import { DownloadNoticeItem } from '@mirvela/chat/src/items/DownloadNoticeItem';
import { getChatItemKey, toReplyTarget } from '@mirvela/chat/src/items/entries';
import { JumpToLatestButton } from '@mirvela/chat/src/items/JumpToLatestButton';
import { MessageItem } from '@mirvela/chat/src/items/MessageItem';
import { ReplyBanner } from '@mirvela/chat/src/items/ReplyBanner';
import { useChannelPosts, useDeletePostMutation } from '@mirvela/chat/src/posts/posts';
import { MattermostProvider, useMattermost } from '@mirvela/chat/src/session';
import type { ChatItem, PostItem, UploadItem } from '@mirvela/chat/src/types';
import { GlobalEvent, GlobalEvents, MAX_CONTAINER_WIDTH, openAddress } from '@mirvela/core';
import { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import { useReservationDetail } from '@mirvela/data/src/telehealth/reservation';
import { Date, DateFormat } from '@mirvela/date';
import { CHAT_BACKGROUND, CHAT_BACKGROUND_DARK } from '@mirvela/ui/src/assets/images';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { Theme } from '@mirvela/ui/src/theme/preference';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { ToastProvider } from '@mirvela/ui/src/toast/ToastProvider';
import { memo, useEffect, useState } from 'react';
import { ImageBackground, ScrollView, StyleSheet, View } from 'react-native';
import { Session } from './Session';

const address = new URLSearchParams(window.location.search);
const code = address.get('visit') ?? 'R104';
/** The chat saves pictures of this kind as files. Their preview is there all the same. */
const opensHeic = address.has('heic');

const FILES = { file: FileItem, image: ImageItem, voice: VoiceItem };
const UPLOADS = { fileUpload: FileItem, imageUpload: ImageItem, voiceUpload: VoiceItem };

const hours = (time: number) => Date(time).toFormat(DateFormat.HourMinutes);

type Shared = {
  channelId: string;
  userId?: string;
  status?: SessionStatus;
  highlighted: boolean;
  onReplyPress: (id: string) => void;
  onFailure: (name: string) => void;
};
type Side = 'sent' | 'received';

function Posted({ item, hasMoreGap, ...shared }: Shared & { item: PostItem; hasMoreGap: boolean }) {
  const { userId, status, highlighted, onReplyPress, onFailure } = shared;
  const { mutateAsync, isLoading } = useDeletePostMutation();
  if (item.type === 'date') return <DateItem date={item.data} />;
  if (item.type === 'phone') {
    const { date, ...call } = item.data;
    return <CallItem {...call} itemType="received" time={hours(date)} hasMoreGap={hasMoreGap} />;
  }
  const id = item.type === 'message' ? item.data.id : item.data.postId;
  const itemType: Side = item.data.userId === userId ? 'sent' : 'received';
  const common = {
    itemType,
    hasMoreGap,
    highlighted,
    onReplyPress,
    time: hours(item.data.createAt),
    replyTo: toReplyTarget(item, userId),
    deletePress: { action: () => mutateAsync(id), loading: isLoading },
    chatStatus: status,
  };
  if (item.type === 'message')
    return <MessageItem {...common} message={item.data.message} onLinkPress={openAddress} />;
  const { id: fileId, name, mimeType } = item.data;
  const Item = opensHeic && mimeType === 'image/heic' ? ImageItem : FILES[item.type];
  return <Item {...common} mode="download" fileId={fileId} name={name} onError={() => onFailure(name)} />;
}

function Pending({ item, channelId, onFailure }: Shared & { item: UploadItem }) {
  const { data, name, date, identifier } = item.data;
  const Item = UPLOADS[item.type];
  return (
    <Item
      mode="upload"
      itemType="sent"
      channelId={channelId}
      identifier={identifier}
      name={name}
      uploadData={data}
      time={date}
      onError={() => onFailure(name)}
    />
  );
}

const isPending = (item: ChatItem): item is UploadItem => item.type in UPLOADS;

/** An entry and nothing else is drawn when it changes. */
const Row = memo(function Row({
  item,
  ...props
}: Shared & { item: PostItem | UploadItem; hasMoreGap: boolean }) {
  return isPending(item) ? <Pending {...props} item={item} /> : <Posted {...props} item={item} />;
});

const sideOf = (item?: ChatItem, userId?: string) => {
  if (!item || !('userId' in item.data)) return item?.type;
  return item.data.userId === userId ? 'sent' : 'received';
};

const makeFile = (number: number): UploadItem => {
  const name = `برگه & ${number}.txt`;
  const identifier = `upload-${number}-${globalThis.Date.now()}`;
  const data = new File(['سلام'], name, { type: 'text/plain' });
  return { type: 'fileUpload', data: { data, name, type: 'text/plain', date: '12:00', identifier } };
};

function Visit() {
  const { theme } = useTheme();
  const { me, initializeFetchApi, initializeWSM } = useMattermost();
  useEffect(() => {
    initializeFetchApi().catch(() => undefined);
  }, [initializeFetchApi]);
  useEffect(() => {
    if (me.token) initializeWSM();
  }, [me.token, initializeWSM]);
  const { data: visit } = useReservationDetail(code);
  const { channelId = '', status } = visit?.session ?? {};
  const { data: posts } = useChannelPosts(channelId, Boolean(me.token));
  const [pending, setPending] = useState<UploadItem[]>([]);
  const [failures, setFailures] = useState<string[]>([]);
  const [marked, mark] = useState<string>();
  const [drawing, draw] = useState(0);
  const [onFailure] = useState(() => (name: string) => setFailures((all) => [...all, name]));

  const posted = new Set(posts.map(({ data }) => 'message' in data && data.message));
  const waiting = pending.filter(({ data }) => !posted.has(data.identifier));
  const items = [...waiting, ...posts];
  const hasEnded = status === SessionStatus.Finished || status === SessionStatus.Canceled;
  return (
    <ImageBackground
      source={theme === Theme.Dark ? CHAT_BACKGROUND_DARK : CHAT_BACKGROUND}
      resizeMode="stretch"
      style={styles.page}
    >
      <View role="main" style={styles.page}>
        <View style={styles.bar}>
          <Button label="فایل" onPress={() => setPending((all) => [makeFile(all.length + 1), ...all])} />
          <Button label="سکوت" onPress={() => GlobalEvent.emit(GlobalEvents.StopAllAudio)} />
          <Button label="از نو" onPress={() => draw(drawing + 1)} />
          <Text testID="failures">{failures.join('\n')}</Text>
        </View>
        <ScrollView key={drawing} contentContainerStyle={styles.list}>
          {items
            .map((item, index) => {
              const key = getChatItemKey(item, index);
              return (
                <Row
                  key={key}
                  item={item}
                  channelId={channelId}
                  userId={me.userId}
                  status={status}
                  hasMoreGap={index > 0 && sideOf(items[index - 1], me.userId) !== sideOf(item, me.userId)}
                  highlighted={key === marked}
                  onReplyPress={mark}
                  onFailure={onFailure}
                />
              );
            })
            .reverse()}
          {hasEnded && <DownloadNoticeItem />}
        </ScrollView>
        <JumpToLatestButton visible={Boolean(marked)} onPress={() => mark(undefined)} />
      </View>
      {marked && (
        <ReplyBanner
          target={{ id: marked, type: 'voice', preview: '', isMine: false }}
          onCancel={() => mark(undefined)}
        />
      )}
    </ImageBackground>
  );
}

/** A visit as its chat shows it: /kit/bubbles?visit=R104, with &heic to open what iPhones take. */
export default function Part() {
  return (
    <ThemeProvider>
      <Session>
        <MattermostProvider>
          <BottomSheetProvider>
            <ToastProvider>
              <ImagePreviewProvider maxContainerWidth={MAX_CONTAINER_WIDTH}>
                <Visit />
              </ImagePreviewProvider>
            </ToastProvider>
          </BottomSheetProvider>
        </MattermostProvider>
      </Session>
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({
  // The picture is wider than a phone, whose browser would lay out sheets by its width.
  page: { flex: 1, overflow: 'hidden' },
  bar: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8, padding: 8 },
  list: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 16 },
});
