/*
 * Turns a session into a scrolling list of messages with a footer below it, and coordinates the
 * two while a message is being typed. The nodes are converted to items; when a bubble has been
 * typed, it calls `onTypingAnimationEnd`, and the id stored there ends `isTyping` and goes into
 * the next conversion. The footer gets a content key only when nothing is being typed and no
 * action is running. The cached session is the shared state: the callbacks read it when they are
 * called, and the draft and the `isDirty` mark are written back to it.
 */
import { DateItem as AssistDateItem } from '@mirvela/chat/src/items/DateItem';
import { useSetAssistFlowSessionQuery as useConversationCache } from '@mirvela/data/src/assistant/assistant';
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
import {
  type ChatItem,
  convertNodesToItems,
  getAssistantMessageItemId,
  getFooterType,
  toAnalyticsItem,
} from './chatItems';
import { ConversationFooter } from './footer/ConversationFooter';
import type { useConversationActions } from './useConversationActions';
import { useIsFooterOpen } from './useIsFooterOpen';

type Props = { session: AssistSession; actions: ReturnType<typeof useConversationActions> };

/** How long a message stays marked as new after its typing animation has ended. */
const NEW_MESSAGE_DURATION_MS = 500;

/** The chat messages and the footer below them. Both are private, so they are hidden in session recordings. */
export function Conversation({ session, actions }: Props) {
  // The footer types are used as keys below this prefix. A new type therefore needs a text here,
  // so that it can be announced.
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ASSIST.SPOKEN' });
  const { nodes: messages, disclaimer, sessionId, runningActionId } = session;
  const { theme, tokens } = useTheme();
  const conversationCache = useConversationCache();
  const { lastAnimatedMessageId, onTypingAnimationEnd } = useLastAnimatedMessage(conversationCache);
  const items = useMemo(
    () => convertNodesToItems(messages, disclaimer, lastAnimatedMessageId),
    [messages, disclaimer, lastAnimatedMessageId],
  );

  // Undefined for a conversation without nodes. Then `isTyping` is false and the footer gets no
  // content key.
  const lastMessage = messages.at(-1);
  // The only message of a conversation counts as animated even without `isDirty`.
  const isLastMessageAnimated = Boolean(lastMessage?.isDirty) || messages.length === 1;
  // True until the id of the last message has been reported as typed. If node 2 is new and the
  // stored id still belongs to node 1, this is true; it turns false when the id for node 2
  // arrives.
  const isTyping =
    lastMessage !== undefined &&
    isLastMessageAnimated &&
    lastAnimatedMessageId !== getAssistantMessageItemId(lastMessage);
  const footerType = getFooterType(session);
  // The content key joins the footer type and the message id. Two messages in a row with the same
  // footer type therefore still give different keys.
  const isFooterOpen = useIsFooterOpen({
    footerContentKey:
      lastMessage && !runningActionId && !isTyping
        ? `${footerType} ${getAssistantMessageItemId(lastMessage)}`
        : undefined,
    conversationKey: messages[0] && getAssistantMessageItemId(messages[0]),
    isLastMessageAnimated,
  });

  // The first announcement contains a new message in full without waiting for the typing, but is
  // empty while the message is loading. The second one names the footer once it is open.
  // `onRestart` catches a rejected restart, so that it doesn't become an unhandled rejection.
  return (
    <HiddenFromSessionReplay>
      <ImageBackground
        source={ASSIST_BACKGROUND}
        resizeMode="cover"
        imageStyle={styles.backgroundImage}
        // The page is white in the light theme. White message bubbles would be invisible on it.
        style={[styles.container, theme === Theme.Light && { backgroundColor: tokens.PRIMARY.LIGHT }]}
      >
        <MessageList
          items={items}
          onTypingAnimationEnd={onTypingAnimationEnd}
          conversationCache={conversationCache}
        />
        <ConversationFooter
          isOpen={isFooterOpen}
          type={footerType}
          nodeId={lastMessage?.id}
          sessionId={sessionId}
          options={lastMessage?.options?.map(({ id, ...option }) => ({ ...option, value: id }))}
          characterLimit={session.characterLimit}
          remainingMessages={session.chatRemaining}
          loading={actions.isRestarting}
          messageDraft={session.messageDraft}
          onDraftChange={(text) => conversationCache.updateSession({ messageDraft: text || undefined })}
          canStartAction={actions.canStartAction}
          onSelect={actions.selectOption}
          onSend={actions.sendText}
          onContinue={actions.continueChat}
          onRating={actions.rate}
          onRestart={() => actions.restart().catch(() => undefined)}
        />
        <ScreenReaderAnnouncement
          text={
            (isLastMessageAnimated &&
              !lastMessage?.isLoading &&
              (lastMessage?.title || lastMessage?.description)) ||
            ''
          }
        />
        <ScreenReaderAnnouncement text={isFooterOpen && footerType ? t(footerType) : ''} />
      </ImageBackground>
    </HiddenFromSessionReplay>
  );
}

type ConversationCache = ReturnType<typeof useConversationCache>;

/**
 * Remembers which message had the last typing animation. Without this, the animation would run again when the user
 * scrolls back to the message. `isDirty` marks new messages. It is removed after the animation.
 */
function useLastAnimatedMessage({ getSession, updateNode }: ConversationCache) {
  const [lastAnimatedMessageId, setLastAnimatedMessageId] = useState<string>();
  // The node is looked up in the cache instead of the `session` prop, so the callback doesn't
  // change with each new message. It is a prop of the memoized `AssistMessageItem`, where a new
  // function would cause another render.
  const onTypingAnimationEnd = useCallback(
    (id: string) => {
      // Set at once, so that `isTyping` doesn't have to wait for the timer below.
      setLastAnimatedMessageId(id);
      const node = getSession()?.nodes.find((candidate) => getAssistantMessageItemId(candidate) === id);
      // A first message can be typed without being marked as `isDirty`. Then there is nothing to
      // remove.
      if (node?.isDirty) setTimeout(() => updateNode(node.id, { isDirty: false }), NEW_MESSAGE_DURATION_MS);
    },
    [getSession, updateNode],
  );
  return { lastAnimatedMessageId, onTypingAnimationEnd };
}

type MessageListProps = {
  items: ChatItem[];
  /**
   * Takes the id of the list item, not the id of the node.
   */
  onTypingAnimationEnd: (id: string) => void;
  conversationCache: ConversationCache;
};

function MessageList({ items, onTypingAnimationEnd, conversationCache: { getSession } }: MessageListProps) {
  const listRef = useRef<ListHandle>(null);
  const itemCount = items.length;
  const previousItemCountRef = useRef(itemCount);
  // Scroll down even if the user was reading older messages: new ones appear only after the user's own action.
  useEffect(() => {
    // On mount both counts are equal, so opening an existing conversation doesn't trigger this
    // scroll. Items that are rebuilt after typing keep their count and don't scroll either. A
    // smaller count does, for example 3 items after 9.
    if (previousItemCountRef.current === itemCount) return;
    previousItemCountRef.current = itemCount;
    listRef.current?.scrollToEnd({ animated: true });
  }, [itemCount]);

  const onSeen = useCallback(
    (entries: SeenEntry<ChatItem>[]) => {
      const session = getSession();
      if (!session) return;
      // Positions are sent as the distance from the newest item. With 6 items, `newestIndex` is 5:
      // an entry at index 3 is sent as 2 and the newest one as 0. The items are converted again
      // from the cached session, so `onSeen` needs no `items` dependency and stays the same
      // function while the list grows.
      const newestIndex = convertNodesToItems(session.nodes, session.disclaimer).length - 1;
      Analytics.logEvent(AnalyticsEvents.AssistScroll, {
        sessionId: String(session.sessionId),
        seenNodes: entries.map(({ item, index }) => toAnalyticsItem(item, newestIndex - index)),
      });
    },
    [getSession],
  );

  return (
    <List
      ref={listRef}
      data={items}
      keyExtractor={({ id }) => id}
      maintainVisibleContentPosition={STICK_TO_BOTTOM}
      contentContainerStyle={styles.list}
      renderItem={({ item }) => (
        <View style={styles.row}>
          {item.type === 'date' && <AssistDateItem date={item.date} />}
          {item.type === 'system' && <AssistSystemMessageItem message={item.message} />}
          {item.type === 'message' && (
            <AssistMessageItem {...item} onAnimationComplete={onTypingAnimationEnd} />
          )}
        </View>
      )}
      {...useSeenItems({ onSeen })}
    />
  );
}

const styles = StyleSheet.create({
  container: { flex: 1, width: '100%', minHeight: 0 },
  // Without this, the image would be as high as its file instead of the screen.
  backgroundImage: { height: '100%' },
  list: { paddingVertical: 12 },
  row: { width: '100%', paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: 4 },
});
