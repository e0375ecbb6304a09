import {
  COMMUNITY_COMMENT_FILTER_ITEMS,
  COMMUNITY_COMMENT_SORT_ITEMS,
  type CommentFilterItem,
  type CommentSortItem,
} from '@mirvela/data/src/community/commentChoices';
import {
  useCommunityQuestionCommentList,
  useCreateCommentMutation,
  useUpdateQuestionComments,
} from '@mirvela/data/src/community/comments';
import { CommunityCommentSort } from '@mirvela/data/src/community/enums';
import { useCommunityQuestionDetail } from '@mirvela/data/src/community/questions';
import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { pushTo, useInFront, useParams } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { ListFooter } from '@mirvela/ui/src/basics/ListFooter';
import { Header } from '@mirvela/ui/src/header/Header';
import type { GrowingInputHandle } from '@mirvela/ui/src/inputs/GrowingInput';
import { List } from '@mirvela/ui/src/lists/List';
import { Page } from '@mirvela/ui/src/page/Page';
import { SortFilterBar } from '@mirvela/ui/src/sheets/SortFilterBar';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { EmptyList } from '../cards/EmptyList';
import { CommentInput } from '../thread/CommentInput';
import { CommentSheets } from '../thread/CommentSheets';
import { useFirstRow } from '../thread/useFirstRow';
import { PostDetail } from './PostDetail';
import { QuestionComment } from './QuestionComment';

/** A question with what others answered. Questions to the experts begin with the oldest answer. */
export function CommunityPost() {
  const { questionId } = useParams('CommunityPost');
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.COMMUNITY_POST' });
  const isInFront = useInFront();
  const { data: question, isLoading, isError, error, refetch } = useCommunityQuestionDetail(questionId);
  const isForExperts = Boolean(question?.department);
  const usual = isForExperts ? CommunityCommentSort.Oldest : CommunityCommentSort.Newest;
  const [chosen, choose] = useState<CommentSortItem>();
  const sort = chosen ?? COMMUNITY_COMMENT_SORT_ITEMS.find(({ value }) => value === usual);
  const [filters, setFilters] = useState<CommentFilterItem[]>([]);
  const comments = useCommunityQuestionCommentList(questionId, sort?.value, filters, Boolean(question));
  const { data, hasNextPage, isFetchingNextPage, fetchNextPage } = comments;

  const input = useRef<GrowingInputHandle>(null);
  const { list, showFirst } = useFirstRow();
  const { mutateAsync: create } = useCreateCommentMutation(
    useUpdateQuestionComments(questionId, sort?.value, filters),
    (comment) => {
      input.current?.blur();
      showFirst();
      Analytics.logEvent(AnalyticsEvents.CommentCommunity, { questionId: String(comment.questionId) });
    },
  );
  const send = async (comment: string) => question && create({ comment, questionId: question.id });

  const hasFailed = isError && !question;
  const hasNoList = !data.length && comments.isError;
  const isEmpty = !data.length && !comments.isLoading && !hasNoList;
  const unanswered = isForExperts ? 'NO_COMMENTS_EXPERT' : 'NO_COMMENTS_REGULAR';
  const emptyText = filters.length ? 'NO_COMMENTS_FOUND' : unanswered;
  // While another order loads, the bar stays where she pressed it.
  const hasBar = data.length > 0 || filters.length > 0 || (chosen !== undefined && !isEmpty);
  const title = isForExperts ? t('ASK_EXPERT') : question?.subject;
  return (
    <Page
      hasHorizontalPadding={false}
      centered={false}
      isLoading={isLoading}
      isError={hasFailed}
      errorMessage={error.message}
      onRetry={() => refetch()}
      header={<Header title={title} />}
      footer={
        !hasFailed && (
          <CommentInput ref={input} ruling={question?.ruling} isReady={Boolean(question)} onSend={send} />
        )
      }
    >
      <CommentSheets>
        <List<CommunityCommentItem>
          ref={list}
          data={data}
          keyExtractor={({ id, accountId }) => `${id}-${accountId}`}
          renderItem={({ item }) => <QuestionComment comment={item} />}
          ListHeaderComponent={
            <>
              {question && (
                <PostDetail
                  question={question}
                  goToFaqs={(faqId) => pushTo('CommunityFaq', { questionId, faqId })}
                />
              )}
              {hasBar && (
                <SortFilterBar
                  isFilterable
                  isSortable
                  prepend={<Text style={styles.heading}>{t('USER_REPLY')}</Text>}
                  filterItems={COMMUNITY_COMMENT_FILTER_ITEMS(isForExperts)}
                  filter={filters}
                  setFilter={(next) => {
                    for (const { value: filter } of next)
                      Analytics.logEvent(AnalyticsEvents.CommunityPostDetailFilter, { filter });
                    setFilters(next);
                  }}
                  sortItems={COMMUNITY_COMMENT_SORT_ITEMS}
                  sort={sort}
                  setSort={(next) => {
                    Analytics.logEvent(AnalyticsEvents.CommunityPostDetailSort, { sort: next.value });
                    choose(next);
                  }}
                  style={styles.bar}
                />
              )}
              {isEmpty && <EmptyList text={t(emptyText)} />}
              {hasNoList && <EmptyList text={comments.error.message} onRetry={() => comments.refetch()} />}
            </>
          }
          ListFooterComponent={<ListFooter isLoading={comments.isLoading || isFetchingNextPage} />}
          onEndReached={() => {
            if (isInFront() && hasNextPage && !isFetchingNextPage) fetchNextPage();
          }}
          onEndReachedThreshold={0.5}
          contentContainerStyle={styles.content}
        />
      </CommentSheets>
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: 20 },
  bar: { height: 48 },
  heading: { fontFamily: FONTS.PERSIAN.BOLD },
});
