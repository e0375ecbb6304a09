import { DateItem as AssistDateItem } from '@mirvela/chat/src/items/DateItem';
import { useSetAssistFlowSessionQuery } from '@mirvela/data/src/assistant/assistant';
import type { AssistSession } from '@mirvela/data/src/assistant/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents, type SeenEntry, useSeenItems } from '@mirvela/telemetry';
import { ASSIST_BACKGROUND } from '@mirvela/ui/src/assets/images';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { ScreenReaderAnnouncement } from '@mirvela/ui/src/basics/ScreenReaderAnnouncement';
import { List } from '@mirvela/ui/src/lists/List';
import { type ListHandle, STICK_TO_BOTTOM } from '@mirvela/ui/src/lists/listProps';
import { HiddenFromSessionReplay } from '@mirvela/ui/src/page/HiddenFromSessionReplay';
import { Theme } from '@mirvela/ui/src/theme/preference';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { ImageBackground, StyleSheet, View } from 'react-native';
import { AssistMessageItem } from './AssistMessageItem';
import { AssistSystemMessageItem } from './AssistSystemMessageItem';
import { AssistFooter } from './footer/AssistFooter';
import { type ChatItem, convertNodesToItems, getFooterType, getQuestionId, toSeenNode } from './items';
import type { useConversation } from './useConversation';
import { useIsFooterOpen } from './useIsFooterOpen';

type Props = { session: AssistSession; conversation: ReturnType<typeof useConversation> };

/** How long a text that has written itself stays marked. */
const WRITTEN = 500;

/** What the two have said, and below it what she can say next. */
export function Conversation({ session, conversation }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ASSIST.SPOKEN' });
  const { nodes, disclaimer, sessionId, pendingActionId } = session;
  const { theme, tokens } = useTheme();
  const cache = useSetAssistFlowSessionQuery();
  const { written, onWritten } = useWritten(cache);
  const items = useMemo(() => convertNodesToItems(nodes, disclaimer, written), [nodes, disclaimer, written]);

  const last = nodes.at(-1);
  const isFresh = Boolean(last?.isDirty) || nodes.length === 1;
  const isWriting = last !== undefined && isFresh && written !== getQuestionId(last);
  const type = getFooterType(session);
  const isOpen = useIsFooterOpen({
    footerKey: last && !pendingActionId && !isWriting ? `${type} ${getQuestionId(last)}` : undefined,
    conversationKey: nodes[0] && getQuestionId(nodes[0]),
    isFresh: isFresh,
  });

  return (
    <HiddenFromSessionReplay>
      <ImageBackground
        source={ASSIST_BACKGROUND}
        resizeMode="cover"
        imageStyle={styles.picture}
        // White bubbles need a ground to stand out from.
        style={[styles.page, theme === Theme.Light && { backgroundColor: tokens.PRIMARY.LIGHT }]}
      >
        <Entries items={items} onWritten={onWritten} cache={cache} />
        <AssistFooter
          isOpen={isOpen}
          type={type}
          nodeId={last?.id}
          sessionId={sessionId}
          options={last?.options?.map(({ id, ...option }) => ({ ...option, value: id }))}
          characterLimit={session.characterLimit}
          remainingMessages={session.chatRemaining}
          loading={conversation.isRestarting}
          messageDraft={session.messageDraft}
          onDraftChange={() => cache.updateSession({ messageDraft: undefined })}
          isIdle={conversation.isIdle}
          onSelect={conversation.selectOption}
          onSend={conversation.sendText}
          onContinue={conversation.continueChat}
          onRating={conversation.rate}
          onRestart={() => conversation.restart().catch(() => undefined)}
        />
        <ScreenReaderAnnouncement
          text={(isFresh && !last?.isLoading && (last?.title || last?.description)) || ''}
        />
        <ScreenReaderAnnouncement text={isOpen && type ? t(type) : ''} />
      </ImageBackground>
    </HiddenFromSessionReplay>
  );
}

type Cache = ReturnType<typeof useSetAssistFlowSessionQuery>;

/** The last text that has written itself. It doesn't do so again. */
function useWritten({ getSession, updateNode }: Cache) {
  const [written, setWritten] = useState<string>();
  const onWritten = useCallback(
    (id: string) => {
      setWritten(id);
      const node = getSession()?.nodes.find((one) => getQuestionId(one) === id);
      if (node?.isDirty) setTimeout(() => updateNode(node.id, { isDirty: false }), WRITTEN);
    },
    [getSession, updateNode],
  );
  return { written, onWritten };
}

type EntriesProps = { items: ChatItem[]; onWritten: (id: string) => void; cache: Cache };

function Entries({ items, onWritten, cache: { getSession } }: EntriesProps) {
  const list = useRef<ListHandle>(null);
  const count = items.length;
  const shown = useRef(count);
  // Also when she was reading further up: it is she who has brought it about.
  useEffect(() => {
    if (shown.current === count) return;
    shown.current = count;
    list.current?.scrollToEnd({ animated: true });
  }, [count]);

  const onSeen = useCallback(
    (entries: SeenEntry<ChatItem>[]) => {
      const session = getSession();
      if (!session) return;
      const newest = convertNodesToItems(session.nodes, session.disclaimer).length - 1;
      Analytics.logEvent(AnalyticsEvents.AssistScroll, {
        sessionId: String(session.sessionId),
        seenNodes: entries.map(({ item, index }) => toSeenNode(item, newest - index)),
      });
    },
    [getSession],
  );

  return (
    <List
      ref={list}
      data={items}
      keyExtractor={({ id }) => id}
      maintainVisibleContentPosition={STICK_TO_BOTTOM}
      contentContainerStyle={styles.list}
      renderItem={({ item }) => (
        <View style={styles.row}>
          {item.type === 'date' && <AssistDateItem date={item.date} />}
          {item.type === 'system' && <AssistSystemMessageItem message={item.message} />}
          {item.type === 'message' && <AssistMessageItem {...item} onAnimationComplete={onWritten} />}
        </View>
      )}
      {...useSeenItems({ onSeen })}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', minHeight: 0 },
  // Else it is as high as the file.
  picture: { height: '100%' },
  list: { paddingVertical: 12 },
  row: { width: '100%', paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: 4 },
});
