import { DownloadNoticeItem } from '@mirvela/chat/src/items/DownloadNoticeItem';
import { getChatItemKey } from '@mirvela/chat/src/items/entries';
import { JumpToLatestButton } from '@mirvela/chat/src/items/JumpToLatestButton';
import { ReplyBanner } from '@mirvela/chat/src/items/ReplyBanner';
import type { PendingUpload, UploadItem } from '@mirvela/chat/src/types';
import { GlobalEvent, GlobalEvents } from '@mirvela/core';
import { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Footer } from '@mirvela/ui/src/page/Footer';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { changesSide, Entry } from './visit/Entry';
import { Ground } from './visit/Ground';
import { useVisit } from './visit/useVisit';

const address = new URLSearchParams(window.location.search);
const code = address.get('visit') ?? 'R104';
/** The chat saves pictures of this kind as files. Their preview is there all the same. */
const opensHeic = address.has('heic');

let count = 0;

const makeFile = (): UploadItem => {
  const number = ++count;
  const name = `برگه & ${number}.txt`;
  const identifier = `upload-${number}-${globalThis.Date.now()}`;
  const data = new File(['سلام'], name, { type: 'text/plain' });
  return { type: 'fileUpload', data: { data, name, type: 'text/plain', date: '12:00', identifier } };
};

function Visit() {
  const { userId, channelId, status, posts } = useVisit(code);
  const [pending, setPending] = useState<UploadItem[]>([]);
  const [failures, setFailures] = useState<string[]>([]);
  const [marked, mark] = useState<string>();
  const [drawing, draw] = useState(0);
  const [onFailure] = useState(() => (name: string) => setFailures((all) => [...all, name]));
  const [onCancel] = useState(
    () => (upload: PendingUpload) => setPending((all) => all.filter(({ data }) => data !== upload)),
  );

  const addFile = () => {
    const file = makeFile();
    setPending((all) => [file, ...all]);
  };
  const posted = new Set(posts.map(({ data }) => 'message' in data && data.message));
  const waiting = pending.filter(({ data }) => !posted.has(data.identifier));
  const items = [...waiting, ...posts];
  const hasEnded = status === SessionStatus.Finished || status === SessionStatus.Canceled;
  return (
    <>
      <View role="main" style={styles.page}>
        <View style={styles.bar}>
          <Button label="فایل" onPress={addFile} />
          <Button label="سکوت" onPress={() => GlobalEvent.emit(GlobalEvents.StopAllAudio)} />
          <Button label="از نو" onPress={() => draw(drawing + 1)} />
          <Text testID="failures">{failures.join('\n')}</Text>
        </View>
        <ScrollView key={drawing} contentContainerStyle={styles.list}>
          {items
            .map((item, index) => {
              const key = getChatItemKey(item, index);
              return (
                <Entry
                  key={key}
                  item={item}
                  channelId={channelId}
                  userId={userId}
                  status={status}
                  hasMoreGap={changesSide(items, index, userId)}
                  highlighted={key === marked}
                  opensHeic={opensHeic}
                  onReplyPress={mark}
                  onFailure={onFailure}
                  onCancel={onCancel}
                />
              );
            })
            .reverse()}
          {hasEnded && <DownloadNoticeItem />}
        </ScrollView>
        <JumpToLatestButton visible={Boolean(marked)} onPress={() => mark(undefined)} />
      </View>
      {marked && (
        <Footer>
          <ReplyBanner
            target={{ id: marked, type: 'voice', preview: '', isMine: false }}
            onCancel={() => mark(undefined)}
          />
        </Footer>
      )}
    </>
  );
}

/** A visit as its chat shows it: /kit/bubbles?visit=R104, with &heic to open what iPhones take. */
export default function Part() {
  return (
    <Ground>
      <Visit />
    </Ground>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8, padding: 8 },
  list: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 16 },
});
