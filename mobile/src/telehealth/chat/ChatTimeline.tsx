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
import { type ChatEntry, toEntries } from './entries';
import { useJumpToPost } from './useJumpToPost';

type Props = {
  list: RefObject<ListHandle | null>;
  posts: ReturnType<typeof useChannelPosts>;
  /** Newest first. */
  uploads: UploadItem[];
  chatContext: Omit<ChatContextValue, 'onJumpToPost'>;
};

/** From the newest entry on, in pixels, that still counts as being there. */
const NEAR = 300;

const keyOf = ({ key }: ChatEntry) => key;
const typeOf = ({ item }: ChatEntry) => getChatItemType(item);
const drawRow = ({ item }: { item: ChatEntry }) => <ChatRow entry={item} />;

/** What was said in a visit, the newest at the bottom. */
export function ChatTimeline({ list, posts, uploads, chatContext }: Props) {
  const { visit, userId } = chatContext;
  const entries = toEntries({ posts: posts.data, uploads, status: visit.session?.status, userId });
  const { marked, onJump: onJumpToPost, onScrollEnd } = useJumpToPost(list, entries, posts);

  const [isNear, setNear] = useState(true);
  /** The list follows new entries. */
  const isAtEnd = useRef(true);
  const handleScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const left = contentSize.height - contentOffset.y - layoutMeasurement.height;
    isAtEnd.current = left <= STICK_TO_BOTTOM.autoscrollToBottomThreshold * layoutMeasurement.height;
    setNear((wasNear) => isAtEnd.current || (wasNear && left <= NEAR));
  };
  const newest = entries.at(-1)?.key;
  useEffect(() => {
    // It has come out of sight, however near: she is shown the way until she is there.
    if (newest && !isAtEnd.current) setNear(false);
  }, [newest]);
  return (
    <>
      <ChatContext value={{ ...chatContext, onJumpToPost }}>
        <HighlightedPostContext value={marked}>
          <List<ChatEntry>
            ref={list}
            data={entries}
            keyExtractor={keyOf}
            getItemType={typeOf}
            renderItem={drawRow}
            maintainVisibleContentPosition={STICK_TO_BOTTOM}
            onStartReached={() => {
              // What is on its way is not begun anew.
              if (posts.hasNextPage) posts.fetchNextPage({ cancelRefetch: false });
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
      <JumpToLatestButton visible={!isNear} onPress={() => list.current?.scrollToEnd({ animated: true })} />
    </>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: PAGE.PADDING.VERTICAL },
});
