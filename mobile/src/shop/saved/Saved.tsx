/*
 * Shows the saved list that the route's `type` selects. The query of that list feeds both the page
 * state and the paged list, and it is fetched again when the screen gains focus. Each card hands
 * its product's ID to a single confirmation sheet, which is placed beside the list and not in its
 * rows.
 */
import { EcommerceSavedList } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useLogScreenVisit, useParams } from '@mirvela/navigation';
import { useWaitListProductsQuery, useWishListProductsQuery } from '@mirvela/shop/src/savedLists/savedLists';
import { AnalyticsEvents } from '@mirvela/telemetry';
import { Header } from '@mirvela/ui/src/header/Header';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { RemoveSavedProductSheet, type RemoveSavedProductSheetHandle } from './RemoveSavedProductSheet';
import { type SavedItem, SavedListProductCard } from './SavedListProductCard';

/** The wish list or the wait list. The wait list contains sold-out products that the user is waiting for. */
export function Saved() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PRODUCTS' });
  const { type: listType } = useParams('ECommerceSaved');
  const isWishList = listType === EcommerceSavedList.WishList;
  const isWaitList = listType === EcommerceSavedList.RemindMe;
  // Both hooks run in each render, as React requires, and each is told whether its list is the
  // chosen one.
  const wishListQuery = useWishListProductsQuery(isWishList);
  const waitListQuery = useWaitListProductsQuery(isWaitList);
  // With any other type, the page and the list receive `false` instead of a query, and the focus
  // effect below requests nothing.
  const isListTypeValid = isWishList || isWaitList;
  // Gives the cards and the sheet one of the two known types even if the route's type is neither.
  const savedListType = isWishList ? EcommerceSavedList.WishList : EcommerceSavedList.RemindMe;
  const listQuery = isWishList ? wishListQuery : waitListQuery;
  // Taken out of the query object so that the callback below depends on the function alone. The
  // query object changes as data arrives, and a changed callback makes `useFocusEffect` run again,
  // which would cause further requests.
  const { refetch } = listQuery;
  const removeSheet = useRef<RemoveSavedProductSheetHandle>(null);

  useLogScreenVisit(
    isWishList ? AnalyticsEvents.ECommerceVisitWishListPage : AnalyticsEvents.ECommerceVisitWaitListPage,
  );
  // Runs on each return to the screen, so changes made on a product's page in the meantime show
  // up.
  useFocusEffect(
    useCallback(() => {
      // On the first visit, a request is already running. Use its result instead of starting a second one.
      if (isListTypeValid) refetch({ cancelRefetch: false });
    }, [isListTypeValid, refetch]),
  );

  return (
    <Page
      {...getPageState(isListTypeValid && listQuery)}
      hasHorizontalPadding={false}
      centered={false}
      header={<Header title={t(isWishList ? 'WISH_LIST_TITLE' : 'WAIT_LIST_TITLE')} />}
    >
      <PagedList<SavedItem>
        query={isListTypeValid && listQuery}
        emptyState={t('NO_ITEM_FOUND')}
        renderItem={({ item }) => (
          <SavedListProductCard
            item={item}
            listType={savedListType}
            onRemove={() => removeSheet.current?.open(item.product.id)}
          />
        )}
      />
      <RemoveSavedProductSheet ref={removeSheet} listType={savedListType} />
    </Page>
  );
}
