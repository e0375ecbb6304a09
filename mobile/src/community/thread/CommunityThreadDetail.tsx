import {
  useCommunityThread,
  useCommunityThreadList,
  useCreateCommentMutation,
  useUpdateThreadComments,
} from '@mirvela/data/src/community/comments';
import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import type { GrowingInputHandle } from '@mirvela/ui/src/inputs/GrowingInput';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { Page } from '@mirvela/ui/src/page/Page';
import { pageState } from '@mirvela/ui/src/page/pageState';
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { EmptyList } from '../cards/EmptyList';
import { CommentInput } from './CommentInput';
import { CommentSheets } from './CommentSheets';
import { CommunityComment } from './CommunityComment';
import { Thread } from './Thread';
import { useFirstRow } from './useFirstRow';

/** A comment with all that was replied to it. */
export function CommunityThreadDetail() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.COMMUNITY.THREAD' });
  const { commentId } = useParams('CommunityThreadDetail');
  const thread = useCommunityThread(commentId);
  const { data: head } = thread;
  const replies = useCommunityThreadList(commentId);
  const input = useRef<GrowingInputHandle>(null);
  const { list, showFirst } = useFirstRow();
  const [target, setTarget] = useState<CommunityCommentItem>();
  const { mutateAsync: create } = useCreateCommentMutation(useUpdateThreadComments(commentId), (reply) => {
    input.current?.blur();
    showFirst();
    Analytics.logEvent(AnalyticsEvents.CommentCommunity, { questionId: String(reply.questionId) });
  });

  function reply(to?: CommunityCommentItem) {
    setTarget(to);
    input.current?.focus();
  }

  async function send(comment: string) {
    if (!head) return;
    const { id: threadCommentId, questionId } = head;
    await create({ comment, questionId, threadCommentId, rootCommentId: target?.id ?? threadCommentId });
    // Meanwhile she may have turned to another one.
    setTarget((now) => (now === target ? undefined : now));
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
              isReady={Boolean(head)}
              parentTxt={target?.comment}
              onSend={send}
              onCloseParent={() => {
                setTarget(undefined);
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
