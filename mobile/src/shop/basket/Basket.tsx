/*
 * Joins two queries into one page: the checkout supplies the basket lines, and its id keys a
 * layout query for the blocks below them. From both results the code derives a few flags that
 * decide between error, loading, lines and empty state, and that keep header, footer and content
 * in step. Changes to a line go from `BasketItem` through `changeLine`, which marks the line as
 * busy while one of the mutations from `useCheckout` runs. Confirming waits for an availability
 * check before the delivery page opens.
 */
import { LayoutType } from '@mirvela/data/src/layouts/enums';
import { useInvalidateLayoutQuery, useLayoutQuery } from '@mirvela/data/src/layouts/layouts';
import { CheckoutSummaryType } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { BlockDataWrapper } from '@mirvela/layout/src/BlockDataWrapper';
import { preloadBlocks } from '@mirvela/layout/src/registry';
import { goTo, PAGES, useLogScreenVisit } from '@mirvela/navigation';
import { useCheckout } from '@mirvela/shop/src/basket/useCheckout';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { Fragment } from 'react';
import { StyleSheet } from 'react-native';
import { getProductUrl, openProduct } from '../product/openProduct';
import { BasketPricing } from '../steps/BasketPricing';
import { ECommerceFooter } from '../steps/ECommerceFooter';
import { ShopHeaderStepper } from '../steps/ShopHeaderStepper';
import { useAvailabilityCheck } from '../steps/useAvailabilityCheck';
import { BasketItem } from './BasketItem';
import { BasketShippingMethods } from './BasketShippingMethods';
import { EmptyBasket } from './EmptyBasket';
import { useBasketLineChanges } from './useBasketLineChanges';

// Runs when this module is imported, not on render, so preloading these two block types doesn't
// wait for the checkout or the layout.
preloadBlocks(['bannerCollection', 'productCollection']);

/** Query options for the blocks of this page. The data is loaded again whenever the page opens. */
const ALWAYS_REFETCH = { staleTime: 0 };

/** The first of three steps of a purchase: the products and their price. */
export function Basket() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.BASKET' });
  const {
    data: checkout,
    isError,
    error,
    isFetching,
    refetch,
    add: addUnit,
    remove: removeUnit,
    purge: removeLine,
  } = useCheckout();
  // The layout query's third argument compares with this same fallback, so change both together.
  const checkoutId = checkout?.id ?? '';
  const lines = checkout?.lines ?? [];
  // Load the layout again whenever the user opens this page, but not whenever the browser window gets the focus.
  const hidesErrorToast = false;
  const refetchOnWindowFocus = false;
  const layoutQuery = useLayoutQuery(
    LayoutType.BASKET,
    checkoutId,
    checkoutId !== '',
    hidesErrorToast,
    refetchOnWindowFocus,
    ALWAYS_REFETCH.staleTime,
  );
  // Uses the same layout type and id as the query above. Each block receives this function, so a
  // block can ask for a new layout.
  const { invalidate } = useInvalidateLayoutQuery(LayoutType.BASKET, checkoutId);
  const { changeLine, isLineBusy, isAnyLineBusy } = useBasketLineChanges();
  const { checkAvailability, isChecking } = useAvailabilityCheck();
  useLogScreenVisit(AnalyticsEvents.ECommerceBasketPageVisit);

  // A failed refetch doesn't hide a basket that is already here: with `isError` true and a
  // checkout present, this stays false and the lines remain.
  const hasError = isError && !checkout;
  // Looks only at the loading state of the layout, not at its error. Without layout data, the
  // lines, shipping methods and price still render, and `layoutQuery.data?.map` adds nothing.
  const isLoading = !hasError && (!checkout || layoutQuery.isLoading);
  const hasLines = !hasError && lines.length > 0;
  // Differs from `hasLines` while the checkout has lines but the layout is still loading. The
  // stepper and the footer wait for this flag, and until then the header draws its own shadow.
  const areLinesVisible = hasLines && !isLoading;

  // If the check gives a falsy result, the user stays here and no confirm event is logged. The
  // event therefore counts only the presses that lead to the delivery page.
  async function confirm() {
    if (!(await checkAvailability())) return;
    Analytics.logEvent(AnalyticsEvents.ECommerceBasketConfirm);
    goTo(PAGES.BASKET_SHIPMENT.COMPONENT);
  }

  return (
    <Page
      isScrollable={hasLines}
      hasHorizontalPadding={false}
      useAnimatedScroll
      isLoading={isLoading}
      isError={hasError}
      errorMessage={error.message}
      onRetry={() => refetch()}
      header={
        <>
          <Header title={t('TITLE')} shadow={!areLinesVisible} />
          {areLinesVisible && <ShopHeaderStepper step={1} />}
        </>
      }
      // Mount the footer at the same time as `BasketPricing`. Both load the invoice, and then they share one request.
      footer={
        areLinesVisible && (
          <ECommerceFooter
            summaryType={CheckoutSummaryType.Cart}
            label={t('ACCEPT_AND_NEXT')}
            loading={isAnyLineBusy || isChecking}
            disabled={isAnyLineBusy}
            onPress={confirm}
          />
        )
      }
    >
      {hasLines ? (
        <>
          {lines.map((line, index) => (
            <Fragment key={line.id}>
              {index > 0 && <Divider style={styles.divider} />}
              <BasketItem
                {...line}
                isCheckout
                loading={isLineBusy(line.id)}
                href={getProductUrl(line.variant.product.id)}
                onPress={() => openProduct(line.variant.product.id)}
                onChange={(step) => changeLine(line.id, step > 0 ? addUnit : removeUnit)}
                onRemovePress={() => changeLine(line.id, removeLine)}
              />
            </Fragment>
          ))}
          {layoutQuery.data?.map((section, index) => (
            <BlockDataWrapper
              key={section.id}
              {...section}
              layoutType={LayoutType.BASKET}
              index={index}
              invalidateLayout={invalidate}
              defaultBlockProps={BLOCK_PROPS}
              queryProps={ALWAYS_REFETCH}
            />
          ))}
          <BasketShippingMethods />
          <BasketPricing page={CheckoutSummaryType.Cart} />
        </>
      ) : (
        <EmptyBasket checkoutId={checkoutId} isBasketUpToDate={!isFetching && !isAnyLineBusy} />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  divider: { marginHorizontal: 20 },
  blockTitle: { fontSize: 18 },
});

/**
 * Must stand below `styles`, which it reads at import. As a module constant, it is the same object
 * on each render.
 */
const BLOCK_PROPS = { titleStyle: styles.blockTitle };
