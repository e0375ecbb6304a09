/*
 * Shows one thread with its replies and an input for new ones. Two queries with the same comment
 * id load the thread comment, used as the list header, and the replies. A press on a reply button
 * stores the quoted comment in the draft store, from where it comes back as `replyTarget` and
 * decides what the next message answers. `CommentSheets` surrounds the page, so all comments share
 * its sheets.
 */
import {
  useCommunityThread,
  useCommunityThreadList,
  useUpdateThreadComments,
} from '@mirvela/data/src/community/comments';
import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import type { OutgoingMessage } from '@mirvela/ui/src/inputs/messageDraft';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { StyleSheet } from 'react-native';
import { EmptyListMessage } from '../cards/EmptyListMessage';
import { CommentInput } from './CommentInput';
import { CommentSheets } from './CommentSheets';
import { CommunityComment } from './CommunityComment';
import { CommunityRenderThreadTypes, Thread } from './Thread';
import { getCommentKey, useCommentComposer } from './useCommentComposer';

export function CommunityThreadDetail() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.COMMUNITY.THREAD' });
  const { commentId } = useParams('CommunityThreadDetail');
  const threadQuery = useCommunityThread(commentId);
  // `undefined` until the thread has loaded. Its text also decides about quotes in the list: a
  // reply whose `rootCommentText` equals it shows none, because the quoted text is already in the
  // header.
  const { data: threadComment } = threadQuery;
  const repliesQuery = useCommunityThreadList(commentId);
  // The name differs for each thread, for example `thread 12` for comment 12.
  const { draftStore, replyTarget, input, list, send } = useCommentComposer(
    `thread ${commentId}`,
    useUpdateThreadComments(commentId).callback,
  );

  // A reply passes itself as the quote. The thread in the header passes nothing, which removes an
  // earlier quote, so the message then answers the thread itself.
  function startReply(quotedComment?: CommunityCommentItem) {
    draftStore.dispatch({ type: 'quoted', quotedMessage: quotedComment });
    input.current?.focus();
  }

  // The input clears its field when this promise resolves, so `send` must be awaited here.
  async function sendReply(comment: string, outgoingMessage: OutgoingMessage) {
    // The ids below come from the thread comment. Until it is there, `isReady` also disables
    // sending.
    if (!threadComment) return;
    const { id: threadCommentId, questionId } = threadComment;
    // If the user quotes reply 34 in thread 12, `threadCommentId` is 12 and `rootCommentId` is 34.
    // Without a quote, both are 12.
    await send(
      { comment, questionId, threadCommentId, rootCommentId: replyTarget?.id ?? threadCommentId },
      outgoingMessage,
    );
  }

  // If this state is an error, the page has no input, since there is no thread to reply to.
  const pageState = getPageState(threadQuery, { notFoundMessage: t('GONE') });
  return (
    <CommentSheets>
      <Page
        {...pageState}
        hasHorizontalPadding={false}
        centered={false}
        header={<Header />}
        footer={
          !pageState.isError && (
            <CommentInput
              ref={input}
              draftStore={draftStore}
              isReady={Boolean(threadComment)}
              parentTxt={replyTarget?.comment}
              onSend={sendReply}
              onCloseParent={() => {
                // Without `quotedMessage`, this removes the quote, as in `startReply()`, but the
                // field loses focus instead of getting it.
                draftStore.dispatch({ type: 'quoted' });
                input.current?.blur();
              }}
            />
          )
        }
      >
        <PagedList
          ref={list}
          query={repliesQuery}
          errorElement={
            <EmptyListMessage text={repliesQuery.error.message} onRetry={() => repliesQuery.refetch()} />
          }
          keyExtractor={getCommentKey}
          renderItem={({ item }) => (
            <CommunityComment
              item={item}
              hasParentTxt={item.rootCommentText !== threadComment?.comment}
              onReplyPress={startReply}
              style={styles.reply}
            />
          )}
          ListHeaderComponent={
            threadComment && (
              <Thread
                {...threadComment}
                pageName={CommunityRenderThreadTypes.CommunityThreadDetail}
                onReplyPress={() => startReply()}
              />
            )
          }
          contentContainerStyle={styles.content}
        />
      </Page>
    </CommentSheets>
  );
}

/**
 * The horizontal padding is on each reply, not on the list, so the thread in the header can use
 * the full width.
 */
const styles = StyleSheet.create({
  content: { paddingBottom: 20 },
  reply: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingTop: 20 },
});
