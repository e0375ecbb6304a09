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
import type { Sent } from '@mirvela/ui/src/inputs/unsent';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { Page } from '@mirvela/ui/src/page/Page';
import { pageState } from '@mirvela/ui/src/page/pageState';
import { StyleSheet } from 'react-native';
import { EmptyList } from '../cards/EmptyList';
import { CommentInput } from './CommentInput';
import { CommentSheets } from './CommentSheets';
import { CommunityComment } from './CommunityComment';
import { Thread } from './Thread';
import { keyOf, useCommenting } from './useCommenting';

/** A comment with all that was replied to it. */
export function CommunityThreadDetail() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.COMMUNITY.THREAD' });
  const { commentId } = useParams('CommunityThreadDetail');
  const thread = useCommunityThread(commentId);
  const { data: head } = thread;
  const replies = useCommunityThreadList(commentId);
  const { unsent, target, input, list, send } = useCommenting(
    `thread ${commentId}`,
    useUpdateThreadComments(commentId),
  );

  function reply(quoted?: CommunityCommentItem) {
    unsent.tell({ type: 'quoted', quoted });
    input.current?.focus();
  }

  async function answer(comment: string, sent: Sent) {
    if (!head) return;
    const { id: threadCommentId, questionId } = head;
    await send({ comment, questionId, threadCommentId, rootCommentId: target?.id ?? threadCommentId }, sent);
  }

  const state = pageState(thread, { gone: t('GONE') });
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
              unsent={unsent}
              isReady={Boolean(head)}
              parentTxt={target?.comment}
              onSend={answer}
              onCloseParent={() => {
                unsent.tell({ type: 'quoted' });
                input.current?.blur();
              }}
            />
          )
        }
      >
        <PagedList
          ref={list}
          query={replies}
          failed={<EmptyList text={replies.error.message} onRetry={() => replies.refetch()} />}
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
