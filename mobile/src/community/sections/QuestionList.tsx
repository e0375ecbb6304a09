/*
 * Fetches questions page by page and draws them as cards in one of two ways. As the page's scroll
 * container it fills a `List`, with the neighbouring sections in that list's header and footer.
 * Otherwise it draws plain rows and leaves the scrolling to its parent. Both ways share the same
 * header, row and footer. The chosen sort order is local state that feeds the query, while a
 * collection has neither the sort button nor the sheet.
 */
import { isWeb } from '@mirvela/core';
import { encodeUrl, type Id } from '@mirvela/data/src/client/path';
import { URLS } from '@mirvela/data/src/client/urls';
import {
  COMMUNITY_QUESTION_SORT_ITEMS,
  useCommunityQuestionList,
} from '@mirvela/data/src/community/questions';
import type { CommunityQuestionCard } from '@mirvela/data/src/community/types';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { ListFooter } from '@mirvela/ui/src/basics/ListFooter';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { List } from '@mirvela/ui/src/lists/List';
import type { ListHandle } from '@mirvela/ui/src/lists/listProps';
import { useFetchNextPage } from '@mirvela/ui/src/lists/PagedList';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SortBottomSheet } from '@mirvela/ui/src/sheets/SortBottomSheet';
import { Fragment, type ReactNode, type Ref, useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EmptyListMessage } from '../cards/EmptyListMessage';
import { getPostUrl, openPost } from '../cards/openPost';
import { PostCard } from '../cards/PostCard';
import { usePreloadQuestionScreen } from '../cards/usePreloadQuestionScreen';
import { toQuestionListPath } from './paths';
import { Section } from './Section';
import type { SectionProps } from './sectionProps';
import { QuestionListSkeleton } from './skeletons';
import { useLoadMoreAtPageEnd } from './useLoadMoreAtPageEnd';

/**
 * Everything but `id` is optional, so a screen can use this list without a section from the
 * server. The request uses `id` only for a collection; other lists are found through `url`.
 */
type Props = Partial<Omit<SectionProps, 'id'>> & {
  /** The id of a category or a collection. */
  id: Id;
  /** Whether `id` belongs to a collection. The server then decides the sort order and the title of the list. */
  isCollectionPage?: boolean;
  /** Called with the title of the collection when it has loaded. */
  setTitle?: (title: string) => void;
  /**
   * Makes this list the scroll container of the page. Then pass the rest of the page as `contentAbove` and
   * `contentBelow`, because a virtualised list doesn't work inside another scroll view.
   */
  isScrollable?: boolean;
  /**
   * This and `contentBelow` are read only when `isScrollable` is set. A list with plain rows
   * ignores them.
   */
  contentAbove?: ReactNode;
  contentBelow?: ReactNode;
  ref?: Ref<ListHandle>;
};

/** A list of questions that loads more pages while the user scrolls. The user can change the sort order. */
export function QuestionList({
  id,
  title,
  description,
  url = '',
  hideCategory,
  hasPadding,
  isCollectionPage: isCollectionId = false,
  setTitle: onTitleLoad,
  isScrollable: isScrollContainer = false,
  contentAbove,
  contentBelow,
  ref,
}: Props) {
  const [sort, setSort] = useState<(typeof COMMUNITY_QUESTION_SORT_ITEMS)[number]>(
    COMMUNITY_QUESTION_SORT_ITEMS[0],
  );
  const sortSheet = useRef<BottomSheetHandle>(null);
  // The sort order is an argument of the query, so a new choice requests the list in that order. A
  // collection sends `undefined`, whatever `sort` holds.
  const questionsQuery = useCommunityQuestionList(
    isCollectionId ? URLS.COMMUNITY_COLLECTION + encodeUrl`${id}/questions/` : toQuestionListPath(url),
    isCollectionId ? undefined : sort.value,
  );
  const { data, pagingInfo, isLoading, isFetchingNextPage } = questionsQuery;
  const { queryClient } = useQueryClient();
  /** Also reloads the other failed sections of the page, because they have no retry button. */
  const refetchFailedQueries = () =>
    queryClient.refetchQueries({ type: 'active', predicate: ({ state }) => state.status === 'error' });

  usePreloadQuestionScreen();

  const collectionTitle = pagingInfo?.title;
  // The effect event reads the newest callback without being a dependency of the effect. A parent
  // that passes a new function on each render therefore doesn't get the same title reported again.
  const notifyTitleLoaded = useEffectEvent((text: string) => onTitleLoad?.(text));
  useEffect(() => {
    // An empty title is still reported; only `undefined` is held back.
    if (isCollectionId && collectionTitle !== undefined) notifyTitleLoaded(collectionTitle);
  }, [isCollectionId, collectionTitle]);

  // Hooks must run in the same order on each render, so this one is called in both modes, although
  // only the scrolling `List` takes the handler.
  const onEndReached = useLoadMoreAtPageEnd(useFetchNextPage(questionsQuery));

  // `Section` draws its left action only beside a title, so a list without a title has no sort
  // button. The error message needs a failure and no paging info: if a request fails while paging
  // info is present, the cards stay and no message appears here.
  const header = isLoading ? (
    <QuestionListSkeleton />
  ) : (
    <Section
      {...{ title, description, hasPadding }}
      leftAction={
        !isCollectionId && (
          <Button
            type="text"
            label={sort.label}
            rightIcon={{ name: 'Sort', size: 20 }}
            onPress={() => sortSheet.current?.present()}
          />
        )
      }
      style={styles.header}
    >
      {!pagingInfo && questionsQuery.isError && (
        <EmptyListMessage text={questionsQuery.error.message} onRetry={refetchFailedQueries} />
      )}
    </Section>
  );
  const renderItem = ({ item }: { item: CommunityQuestionCard }) => (
    <View style={styles.row}>
      <PostCard {...item} hideCategory={hideCategory} href={getPostUrl(item.id)} onPress={openPost} />
    </View>
  );
  const footer = (
    <View style={styles.footer}>
      <ListFooter isLoading={isFetchingNextPage} />
    </View>
  );

  // `data` is mapped without a check in the plain branch, so the query hook has to return an array
  // even while it loads.
  return (
    <>
      {isScrollContainer ? (
        <List
          ref={ref}
          data={data}
          keyExtractor={getQuestionKey}
          renderItem={renderItem}
          ListHeaderComponent={
            <>
              {contentAbove}
              {header}
            </>
          }
          ListFooterComponent={
            <>
              {footer}
              {contentBelow}
            </>
          }
          onEndReached={onEndReached}
          onEndReachedThreshold={0.5}
          contentContainerStyle={styles.listContent}
        />
      ) : (
        <>
          {header}
          {data.map((item) => (
            <Fragment key={getQuestionKey(item)}>{renderItem({ item })}</Fragment>
          ))}
          {footer}
        </>
      )}
      {!isCollectionId && (
        <SortBottomSheet
          ref={sortSheet}
          webOnly={isWeb}
          items={[...COMMUNITY_QUESTION_SORT_ITEMS]}
          selectedItem={sort}
          setSelected={(item) => {
            // Each sort item names its own analytics event, so a new sort order needs an event
            // too.
            Analytics.logEvent(AnalyticsEvents[item.event]);
            setSort(item);
          }}
        />
      )}
    </>
  );
}

/**
 * Both branches use this key, so ids must be unique across all loaded pages.
 */
const getQuestionKey = ({ id }: CommunityQuestionCard) => String(id);

/**
 * The header drops the section's bottom padding of 24, which would otherwise add to the heading's
 * own margin above the first card.
 */
const styles = StyleSheet.create({
  header: { paddingBottom: 0 },
  row: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 16 },
  footer: { paddingBottom: 8 },
  listContent: { paddingBottom: PAGE.TAB_BOTTOM_PADDING },
});
