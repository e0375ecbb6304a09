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
  const { refetch } = list;
  const sheet = useRef<RemoveSheetHandle>(null);

  useLogScreenVisit(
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
      {...getPageState(isKnown && list)}
      hasHorizontalPadding={false}
      centered={false}
      header={<Header title={t(isWishList ? 'WISH_LIST_TITLE' : 'WAIT_LIST_TITLE')} />}
    >
      <PagedList<SavedEntry>
        query={isKnown && list}
        emptyState={t('NO_ITEM_FOUND')}
        renderItem={({ item }) => (
          <SavedListProductCard item={item} onRemove={() => sheet.current?.open(item.product.id)} />
        )}
      />
      <RemoveSheet
        ref={sheet}
        listType={isWishList ? EcommerceSavedList.WishList : EcommerceSavedList.RemindMe}
      />
    </Page>
  );
}
