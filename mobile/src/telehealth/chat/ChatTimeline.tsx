/*
 * Shows the posts and uploads of a chat as one list that follows new entries while the user is at
 * its end. Posts and uploads are merged into entries, which feed both the list and the jumps to
 * quoted posts. Scroll events record whether the user is at the end, and that decides whether a
 * new entry brings up the button. Reaching the start loads an older page.
 */
import { getChatItemType } from '@mirvela/chat/src/items/chatItems';
import { JumpToLatestButton } from '@mirvela/chat/src/items/JumpToLatestButton';
import type { useChannelPosts } from '@mirvela/chat/src/posts/posts';
import type { UploadItem } from '@mirvela/chat/src/types';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { List } from '@mirvela/ui/src/lists/List';
import { type ListHandle, STICK_TO_BOTTOM } from '@mirvela/ui/src/lists/listProps';
import { type RefObject, useEffect, useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet } from 'react-native';
import { ChatContext, type ChatContextValue, ChatRow, HighlightedPostContext } from './ChatRow';
import { type ChatItemWithLayout, getChatEntries } from './getChatEntries';
import { useJumpToPost } from './useJumpToPost';

type Props = {
  listRef: RefObject<ListHandle | null>;
  postsQuery: ReturnType<typeof useChannelPosts>;
  /** Newest first. */
  uploads: UploadItem[];
  /**
   * `onJumpToPost` is left out because it needs the list and its entries, so it's created here and
   * added to the context below.
   */
  chatContext: Omit<ChatContextValue, 'onJumpToPost'>;
};

/** In pixels. If the user scrolls up further than this, a button appears that jumps back to the newest entry. */
const SCROLL_TO_END_BUTTON_DISTANCE = 300;

const getEntryKey = ({ key }: ChatItemWithLayout) => key;
const getEntryType = ({ item }: ChatItemWithLayout) => getChatItemType(item);
const renderRow = ({ item }: { item: ChatItemWithLayout }) => <ChatRow entry={item} />;

export function ChatTimeline({ listRef, postsQuery, uploads, chatContext }: Props) {
  const { visit, userId } = chatContext;
  const entries = getChatEntries({
    posts: postsQuery.data,
    uploads,
    status: visit.session?.status,
    userId,
  });
  const { highlightedPostId, jumpToPost, onScrollEnd } = useJumpToPost(listRef, entries, postsQuery);

  const [isScrollToEndButtonVisible, setIsScrollToEndButtonVisible] = useState(false);
  /** While this is true, the list scrolls to new entries by itself. */
  const isAtEnd = useRef(true);
  const handleScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    // Height of the content below the visible part. With 2000 pixels of content, an offset of 1000
    // and a viewport of 600, it is 400.
    const distanceToEnd = contentSize.height - contentOffset.y - layoutMeasurement.height;
    // The threshold is a fraction of the viewport height. It must be the one given to the list, so
    // that `isAtEnd` agrees with the list's own scrolling.
    isAtEnd.current = distanceToEnd <= STICK_TO_BOTTOM.autoscrollToBottomThreshold * layoutMeasurement.height;
    // The button appears beyond 300 pixels and stays until the user is at the end. At 400 it
    // shows; back at 250, `wasVisible` keeps it unless that already counts as the end.
    setIsScrollToEndButtonVisible(
      (wasVisible) => !isAtEnd.current && (wasVisible || distanceToEnd > SCROLL_TO_END_BUTTON_DISTANCE),
    );
  };
  // Loading older posts doesn't change the last entry, so it doesn't run the effect. In an empty
  // chat this is `undefined`, and the effect does nothing.
  const newestKey = entries.at(-1)?.key;
  useEffect(() => {
    // The list hasn't scrolled to the new entry. Show the button that jumps there, even if the entry is close.
    if (newestKey && !isAtEnd.current) setIsScrollToEndButtonVisible(true);
  }, [newestKey]);
  return (
    <>
      <ChatContext value={{ ...chatContext, onJumpToPost: jumpToPost }}>
        <HighlightedPostContext value={highlightedPostId}>
          <List<ChatItemWithLayout>
            ref={listRef}
            data={entries}
            keyExtractor={getEntryKey}
            getItemType={getEntryType}
            renderItem={renderRow}
            maintainVisibleContentPosition={STICK_TO_BOTTOM}
            onStartReached={() => {
              // If an older page is already loading, don't cancel and restart its request.
              if (postsQuery.hasNextPage) postsQuery.fetchNextPage({ cancelRefetch: false });
            }}
            onStartReachedThreshold={0.2}
            onScroll={handleScroll}
            scrollEventThrottle={100}
            onMomentumScrollEnd={onScrollEnd}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.content}
            style={styles.list}
          />
        </HighlightedPostContext>
      </ChatContext>
      <JumpToLatestButton
        visible={isScrollToEndButtonVisible}
        onPress={() => listRef.current?.scrollToEnd({ animated: true })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: PAGE.PADDING.VERTICAL },
});
