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
import type { SentMessage } from '@mirvela/ui/src/inputs/messageDraft';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { StyleSheet } from 'react-native';
import { EmptyList } from '../cards/EmptyList';
import { CommentInput } from './CommentInput';
import { CommentSheets } from './CommentSheets';
import { CommunityComment } from './CommunityComment';
import { Thread } from './Thread';
import { keyOf, useCommentComposer } from './useCommentComposer';

/** A comment with all that was replied to it. */
export function CommunityThreadDetail() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.COMMUNITY.THREAD' });
  const { commentId } = useParams('CommunityThreadDetail');
  const thread = useCommunityThread(commentId);
  const { data: head } = thread;
  const replies = useCommunityThreadList(commentId);
  const { messageDraft, replyTarget, input, list, send } = useCommentComposer(
    `thread ${commentId}`,
    useUpdateThreadComments(commentId),
  );

  function reply(quoted?: CommunityCommentItem) {
    messageDraft.dispatch({ type: 'quoted', quoted });
    input.current?.focus();
  }

  async function answer(comment: string, sent: SentMessage) {
    if (!head) return;
    const { id: threadCommentId, questionId } = head;
    await send(
      { comment, questionId, threadCommentId, rootCommentId: replyTarget?.id ?? threadCommentId },
      sent,
    );
  }

  const state = getPageState(thread, { notFoundMessage: t('GONE') });
  return (
    <CommentSheets>
      <Page
        {...state}
        hasHorizontalPadding={false}
        centered={false}
        header={<Header />}
        footer={
          !state.isError && (
            <CommentInput
              ref={input}
              messageDraft={messageDraft}
              isReady={Boolean(head)}
              parentTxt={replyTarget?.comment}
              onSend={answer}
              onCloseParent={() => {
                messageDraft.dispatch({ type: 'quoted' });
                input.current?.blur();
              }}
            />
          )
        }
      >
        <PagedList
          ref={list}
          query={replies}
          errorElement={<EmptyList text={replies.error.message} onRetry={() => replies.refetch()} />}
          keyExtractor={keyOf}
          renderItem={({ item }) => (
            <CommunityComment
              item={item}
              hasParentTxt={item.rootCommentText !== head?.comment}
              onReplyPress={reply}
              style={styles.reply}
            />
          )}
          ListHeaderComponent={head && <Thread comment={head} onReplyPress={() => reply()} />}
          contentContainerStyle={styles.content}
        />
      </Page>
    </CommentSheets>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: 20 },
  reply: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingTop: 20 },
});
