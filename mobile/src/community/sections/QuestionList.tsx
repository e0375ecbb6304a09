import { isWeb } from '@mirvela/core';
import { type Id, path } from '@mirvela/data/src/client/path';
import { URLS } from '@mirvela/data/src/client/urls';
import {
  COMMUNITY_QUESTION_SORT_ITEMS,
  useCommunityQuestionList,
} from '@mirvela/data/src/community/questions';
import type { CommunityQuestionCard } from '@mirvela/data/src/community/types';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { Analytics } from '@mirvela/telemetry';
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
import { EmptyList } from '../cards/EmptyList';
import { openPost } from '../cards/openPost';
import { PostCard } from '../cards/PostCard';
import { usePostPrefetch } from '../cards/usePostPrefetch';
import { toQuestionsPath } from './paths';
import { Section } from './Section';
import type { SectionProps } from './sectionProps';
import { QuestionListSkeleton } from './skeletons';
import { useLoadMoreAtPageEnd } from './useLoadMoreAtPageEnd';

type Props = Partial<Omit<SectionProps, 'id'>> & {
  id: Id;
  /** Lists a collection, which has an order and a title of its own. */
  isCollectionPage?: boolean;
  /** Receives the title of the collection. */
  setTitle?: (title: string) => void;
  /** The list is what scrolls, with these parts of the page above and below its rows. */
  isScrollable?: boolean;
  above?: ReactNode;
  below?: ReactNode;
  ref?: Ref<ListHandle>;
};

/** Questions to scroll through, in the order that she chooses. */
export function QuestionList({
  id,
  title,
  description,
  url = '',
  hideCategory,
  hasPadding,
  isCollectionPage = false,
  setTitle,
  isScrollable = false,
  above,
  below,
  ref,
}: Props) {
  const [sort, setSort] = useState<(typeof COMMUNITY_QUESTION_SORT_ITEMS)[number]>(
    COMMUNITY_QUESTION_SORT_ITEMS[0],
  );
  const sorts = useRef<BottomSheetHandle>(null);
  const questions = useCommunityQuestionList(
    isCollectionPage ? URLS.COMMUNITY_COLLECTION + path`${id}/questions/` : toQuestionsPath(url),
    isCollectionPage ? undefined : sort.value,
  );
  const { data, pagingInfo, isLoading, isFetchingNextPage } = questions;
  const { queryClient } = useQueryClient();
  /** Sections that have failed around the list have no button of their own. */
  const retry = () =>
    queryClient.refetchQueries({ type: 'active', predicate: ({ state }) => state.status === 'error' });

  usePostPrefetch();

  const name = pagingInfo?.title;
  const tellTitle = useEffectEvent((text: string) => setTitle?.(text));
  useEffect(() => {
    if (isCollectionPage && name !== undefined) tellTitle(name);
  }, [isCollectionPage, name]);

  const onEndReached = useLoadMoreAtPageEnd(useFetchNextPage(questions));

  const head = isLoading ? (
    <QuestionListSkeleton />
  ) : (
    <Section
      {...{ title, description, hasPadding }}
      leftAction={
        !isCollectionPage && (
          <Button
            type="text"
            label={sort.label}
            rightIcon={{ name: 'Sort', size: 20 }}
            onPress={() => sorts.current?.present()}
          />
        )
      }
      style={styles.head}
    >
      {!pagingInfo && questions.isError && <EmptyList text={questions.error.message} onRetry={retry} />}
    </Section>
  );
  const renderItem = ({ item }: { item: CommunityQuestionCard }) => (
    <View style={styles.row}>
      <PostCard {...item} hideCategory={hideCategory} onPress={openPost} />
    </View>
  );
  const foot = (
    <View style={styles.foot}>
      <ListFooter isLoading={isFetchingNextPage} />
    </View>
  );

  return (
    <>
      {isScrollable ? (
        <List
          ref={ref}
          data={data}
          keyExtractor={keyOf}
          renderItem={renderItem}
          ListHeaderComponent={
            <>
              {above}
              {head}
            </>
          }
          ListFooterComponent={
            <>
              {foot}
              {below}
            </>
          }
          onEndReached={onEndReached}
          onEndReachedThreshold={0.5}
          contentContainerStyle={styles.end}
        />
      ) : (
        <>
          {head}
          {data.map((item) => (
            <Fragment key={keyOf(item)}>{renderItem({ item })}</Fragment>
          ))}
          {foot}
        </>
      )}
      {!isCollectionPage && (
        <SortBottomSheet
          ref={sorts}
          webOnly={isWeb}
          items={[...COMMUNITY_QUESTION_SORT_ITEMS]}
          selectedItem={sort}
          setSelected={(item) => {
            Analytics.logEvent(item.event);
            setSort(item);
          }}
        />
      )}
    </>
  );
}

const keyOf = ({ id }: CommunityQuestionCard) => String(id);

const styles = StyleSheet.create({
  head: { paddingBottom: 0 },
  row: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 16 },
  foot: { paddingBottom: 8 },
  end: { paddingBottom: PAGE.TAB_BOTTOM_PADDING },
});
