import {
  COMMUNITY_COMMENT_FILTER_ITEMS,
  COMMUNITY_COMMENT_SORT_ITEMS,
  type CommentFilterItem,
  type CommentSortItem,
} from '@mirvela/data/src/community/commentFilters';
import {
  useCommunityQuestionCommentList,
  useUpdateQuestionComments,
} from '@mirvela/data/src/community/comments';
import { CommunityCommentSort } from '@mirvela/data/src/community/enums';
import { useCommunityQuestionDetail } from '@mirvela/data/src/community/questions';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { pushTo, useParams } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Header } from '@mirvela/ui/src/header/Header';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { SortFilterBar } from '@mirvela/ui/src/sheets/SortFilterBar';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { EmptyList } from '../cards/EmptyList';
import { CommentInput } from '../thread/CommentInput';
import { CommentSheets } from '../thread/CommentSheets';
import { keyOf, useCommentComposer } from '../thread/useCommentComposer';
import { PostDetail } from './PostDetail';
import { QuestionComment } from './QuestionComment';

/** A question with what others answered. Questions to the experts begin with the oldest answer. */
export function CommunityPost() {
  const { questionId } = useParams('CommunityPost');
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.COMMUNITY_POST' });
  const post = useCommunityQuestionDetail(questionId);
  const { data: question } = post;
  const isForExperts = Boolean(question?.department);
  const usual = isForExperts ? CommunityCommentSort.Oldest : CommunityCommentSort.Newest;
  const [chosen, choose] = useState<CommentSortItem>();
  const sort = chosen ?? COMMUNITY_COMMENT_SORT_ITEMS.find(({ value }) => value === usual);
  const [filters, setFilters] = useState<CommentFilterItem[]>([]);
  const comments = useCommunityQuestionCommentList(questionId, sort?.value, filters, Boolean(question));

  const { messageDraft, input, list, send } = useCommentComposer(
    `question ${questionId}`,
    useUpdateQuestionComments(questionId, sort?.value, filters),
  );

  const state = getPageState(post, { notFoundMessage: t('GONE') });
  const hasComments = comments.data.length > 0;
  const isEmpty = comments.isSuccess && !hasComments;
  const unanswered = isForExperts ? 'NO_COMMENTS_EXPERT' : 'NO_COMMENTS_REGULAR';
  const emptyText = filters.length ? 'NO_COMMENTS_FOUND' : unanswered;
  // While another order loads, the bar stays where she pressed it.
  const hasBar = hasComments || filters.length > 0 || (chosen !== undefined && !isEmpty);
  const title = isForExperts ? t('ASK_EXPERT') : question?.subject;
  return (
    <Page
      {...state}
      hasHorizontalPadding={false}
      centered={false}
      header={<Header title={title} />}
      footer={
        !state.isError && (
          <CommentInput
            ref={input}
            messageDraft={messageDraft}
            ruling={question?.ruling}
            isReady={Boolean(question)}
            onSend={async (comment, sent) => question && send({ comment, questionId: question.id }, sent)}
          />
        )
      }
    >
      <CommentSheets>
        <PagedList
          ref={list}
          query={comments}
          emptyState={<EmptyList text={t(emptyText)} />}
          errorElement={<EmptyList text={comments.error.message} onRetry={() => comments.refetch()} />}
          keyExtractor={keyOf}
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
            </>
          }
          contentContainerStyle={styles.content}
        />
      </CommentSheets>
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: 20 },
  bar: { minHeight: 48 },
  heading: { fontFamily: FONTS.PERSIAN.BOLD },
});
