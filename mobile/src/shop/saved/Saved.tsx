import { EcommerceSavedList } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams, useVisitEvent } from '@mirvela/navigation';
import { useWaitListProductsQuery, useWishListProductsQuery } from '@mirvela/shop/src/savedLists/savedLists';
import { AnalyticsEvents } from '@mirvela/telemetry';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { ListFooter } from '@mirvela/ui/src/basics/ListFooter';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { List } from '@mirvela/ui/src/lists/List';
import { Page } from '@mirvela/ui/src/page/Page';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { RemoveSheet, type RemoveSheetHandle } from './RemoveSheet';
import { type SavedEntry, SavedListProductCard } from './SavedListProductCard';

/** What she likes, or what she wants to be told of when it is there again. */
export function Saved() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PRODUCTS' });
  const { type } = useParams('ECommerceSaved');
  const isWishList = type === EcommerceSavedList.WishList;
  const isWaitList = type === EcommerceSavedList.RemindMe;
  const wishes = useWishListProductsQuery(isWishList);
  const waits = useWaitListProductsQuery(isWaitList);
  const isKnown = isWishList || isWaitList;
  const list = isWishList ? wishes : waits;
  const { data, pagingInfo, isError, hasNextPage, isFetchingNextPage, refetch } = list;
  const sheet = useRef<RemoveSheetHandle>(null);

  useVisitEvent(
    isWishList ? AnalyticsEvents.ECommerceVisitWishListPage : AnalyticsEvents.ECommerceVisitWaitListPage,
  );
  useFocusEffect(
    useCallback(() => {
      // The first reading is under way already.
      if (isKnown) refetch({ cancelRefetch: false });
    }, [isKnown, refetch]),
  );

  return (
    <Page
      hasHorizontalPadding={false}
      centered={false}
      isLoading={isKnown && list.isLoading}
      isError={isKnown && isError && !pagingInfo}
      onRetry={() => refetch()}
      header={<Header title={t(isWishList ? 'WISH_LIST_TITLE' : 'WAIT_LIST_TITLE')} />}
    >
      <List<SavedEntry>
        data={isKnown ? data : []}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <SavedListProductCard item={item} onRemove={() => sheet.current?.ask(item.product.id)} />
        )}
        ListEmptyComponent={
          <View style={styles.empty}>
            <EmptyState text={t('NO_ITEM_FOUND')} />
          </View>
        }
        ListFooterComponent={<ListFooter isLoading={isFetchingNextPage} />}
        onEndReached={() => {
          if (hasNextPage && !isFetchingNextPage) list.fetchNextPage();
        }}
        contentContainerStyle={styles.content}
      />
      <RemoveSheet
        ref={sheet}
        listType={isWishList ? EcommerceSavedList.WishList : EcommerceSavedList.RemindMe}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingVertical: PAGE.PADDING.VERTICAL },
  empty: { flexGrow: 1, justifyContent: 'center' },
});
