/*
 * Shows a question, its comments and the field for writing a new one. The question loads first,
 * because its department determines the default sort order, the title and the texts for an empty
 * list. The chosen sort order and filters are kept here and feed both the comments query and the
 * update of the cached list. `useCommentComposer` connects the input with the list through the
 * refs it returns, and its `send` passes a comment on together with the question's id.
 */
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
import { EmptyListMessage } from '../cards/EmptyListMessage';
import { CommentInput } from '../thread/CommentInput';
import { CommentSheets } from '../thread/CommentSheets';
import { getCommentKey, useCommentComposer } from '../thread/useCommentComposer';
import { PostDetail } from './PostDetail';
import { QuestionComment } from './QuestionComment';

/** The screen with a question and its comments. For questions to experts, the oldest comments come first by default. */
export function CommunityPost() {
  const { questionId } = useParams('CommunityPost');
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.COMMUNITY_POST' });
  const questionQuery = useCommunityQuestionDetail(questionId);
  const { data: question } = questionQuery;
  // Only questions to experts have a department.
  const isForExperts = Boolean(question?.department);
  const defaultSort = isForExperts ? CommunityCommentSort.Oldest : CommunityCommentSort.Newest;
  // Stays undefined until the user picks a sort order. The default can therefore still change from
  // newest to oldest when the question turns out to be for experts, and a choice by the user
  // always wins over it.
  const [selectedSort, setSelectedSort] = useState<CommentSortItem>();
  const sort = selectedSort ?? COMMUNITY_COMMENT_SORT_ITEMS.find(({ value }) => value === defaultSort);
  const [filters, setFilters] = useState<CommentFilterItem[]>([]);
  // The last argument is true only once the question is there. Before that, `isForExperts` is
  // false for any question, so the sort order could still be the wrong default.
  const commentsQuery = useCommunityQuestionCommentList(questionId, sort?.value, filters, Boolean(question));

  const { callback: addToCachedList } = useUpdateQuestionComments(questionId);
  // The draft's key contains the question's id, which keeps the drafts of different questions
  // apart. A new comment is added with the current sort order and filters, the same values that
  // the comments query uses, so that it reaches the list on the screen.
  const { draftStore, input, list, send } = useCommentComposer(`question ${questionId}`, (comment) =>
    addToCachedList(comment, sort?.value, filters),
  );

  // Also used for the footer: if the question can't be shown, there is no comment input either.
  const pageState = getPageState(questionQuery, { notFoundMessage: t('GONE') });
  const hasComments = commentsQuery.data.length > 0;
  // Needs a successful load, so a list that is still loading or has failed doesn't count as empty.
  // The sort bar relies on this to stay visible after the user picks another order.
  const isEmpty = commentsQuery.isSuccess && !hasComments;
  const noCommentsTextKey = isForExperts ? 'NO_COMMENTS_EXPERT' : 'NO_COMMENTS_REGULAR';
  // With filters set, the empty list only means that nothing matches them, so this text takes
  // precedence over the two for a question without comments.
  const emptyListTextKey = filters.length ? 'NO_COMMENTS_FOUND' : noCommentsTextKey;
  // Keep the bar while the comments load in another sort order. Otherwise it would disappear after each change.
  const showsSortBar = hasComments || filters.length > 0 || (selectedSort !== undefined && !isEmpty);
  // The title is undefined until the question has loaded. A question to experts gets a fixed title
  // instead of its subject.
  const title = isForExperts ? t('ASK_EXPERT') : question?.subject;
  return (
    <Page
      {...pageState}
      hasHorizontalPadding={false}
      centered={false}
      header={<Header title={title} />}
      footer={
        !pageState.isError && (
          <CommentInput
            ref={input}
            draftStore={draftStore}
            ruling={question?.ruling}
            isReady={Boolean(question)}
            onSend={async (comment, outgoingMessage) =>
              question && send({ comment, questionId: question.id }, outgoingMessage)
            }
          />
        )
      }
    >
      <CommentSheets>
        <PagedList
          ref={list}
          query={commentsQuery}
          emptyState={<EmptyListMessage text={t(emptyListTextKey)} />}
          errorElement={
            <EmptyListMessage text={commentsQuery.error.message} onRetry={() => commentsQuery.refetch()} />
          }
          keyExtractor={getCommentKey}
          renderItem={({ item }) => <QuestionComment comment={item} />}
          ListHeaderComponent={
            <>
              {question && (
                <PostDetail
                  {...question}
                  goToFaqs={() =>
                    question.faq && pushTo('CommunityFaq', { questionId, faqId: question.faq.id })
                  }
                />
              )}
              {showsSortBar && (
                <SortFilterBar
                  isFilterable
                  isSortable
                  prepend={<Text style={styles.heading}>{t('USER_REPLY')}</Text>}
                  filterItems={COMMUNITY_COMMENT_FILTER_ITEMS(isForExperts)}
                  filter={filters}
                  setFilter={(newFilters) => {
                    // `newFilters` is the whole new selection, not just the change. Going from one
                    // filter to two therefore logs two events, and clearing the filters logs none.
                    for (const { value: filter } of newFilters)
                      Analytics.logEvent(AnalyticsEvents.CommunityPostDetailFilter, { filter });
                    setFilters(newFilters);
                  }}
                  sortItems={COMMUNITY_COMMENT_SORT_ITEMS}
                  sort={sort}
                  setSort={(newSort) => {
                    // Logs the value of the sort item, while the state below keeps the whole item,
                    // because the bar needs it as `sort`.
                    Analytics.logEvent(AnalyticsEvents.CommunityPostDetailSort, { sort: newSort.value });
                    setSelectedSort(newSort);
                  }}
                  style={styles.sortBar}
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
  sortBar: { minHeight: 48 },
  heading: { fontFamily: FONTS.PERSIAN.BOLD },
});
