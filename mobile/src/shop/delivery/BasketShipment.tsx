import { useReducedMotion } from '@mirvela/core';
import { useShipmentTimeListQuery } from '@mirvela/data/src/shop/delivery';
import { CheckoutSummaryType } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goBackOrOpen, PAGES, useParams } from '@mirvela/navigation';
import { useCheckout } from '@mirvela/shop/src/basket/useCheckout';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { SectionHandler } from '@mirvela/ui/src/sections/SectionHandler';
import { useRef } from 'react';
import { type ScrollView, StyleSheet } from 'react-native';
import { BasketPricing } from '../steps/BasketPricing';
import { ShopHeaderStepper } from '../steps/ShopHeaderStepper';
import { BasketShipmentAddress, openAddressForm } from './BasketShipmentAddress';
import { BasketShipmentFooter } from './BasketShipmentFooter';
import { BasketShipmentMethod, type ShipmentMethodHandle } from './BasketShipmentMethod';
import { BasketShipmentTime, type ShipmentTimeHandle } from './BasketShipmentTime';
import { findMissingChoice, needsSlot } from './model';
import { saveShippingMethod } from './savedShippingMethod';
import { useShipping } from './useShipping';
import { useShippingMethod } from './useShippingMethod';

/** How long the page takes to come to the methods, before they light up. */
const SCROLLING = 200;

/** The second step of a purchase: where the basket goes, how it comes and when. */
export function BasketShipment() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.BASKET_SHIPMENT' });
  const { t: ofBasket } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.BASKET' });
  const isAssigned = useParams('Shipping').type === 'assigned';
  const still = useReducedMotion();
  const basket = useCheckout();
  const checkoutId = basket.data?.id ?? '';
  const { shipping, isOutdated, hasFailed, error, refetch } = useShipping(checkoutId);
  const { method, isChoosing, isAccepted, choose } = useShippingMethod(checkoutId, shipping);
  const hasTimes = needsSlot(method) && isAccepted;
  const slots = useShipmentTimeListQuery(checkoutId, method?.id, hasTimes);

  const page = useRef<ScrollView>(null);
  const methods = useRef<ShipmentMethodHandle>(null);
  const methodsTop = useRef(0);
  const time = useRef<ShipmentTimeHandle>(null);

  function showMethods() {
    page.current?.scrollTo({ y: methodsTop.current - 5, animated: !still });
    setTimeout(() => methods.current?.flash(), SCROLLING);
  }

  const isBroken = (basket.isError && !basket.data) || hasFailed;
  // Paid for or emptied elsewhere, or reached by a link: nothing to send, and nothing to pay.
  const isEmpty = !isBroken && basket.data?.lines.length === 0;
  const isReady = !isBroken && !isEmpty && Boolean(shipping);
  return (
    <Page
      ref={page}
      isScrollable={!isEmpty}
      useAnimatedScroll
      hasHorizontalPadding={false}
      style={styles.page}
      isLoading={!isReady && !isBroken && !isEmpty}
      isError={isBroken}
      errorMessage={hasFailed ? error.message : basket.error.message}
      onRetry={() => (hasFailed ? refetch() : basket.refetch())}
      header={
        <>
          <Header
            title={t('TITLE')}
            shadow={!isReady}
            preventDefaultBack={isAssigned}
            onBack={() => isAssigned && goBackOrOpen(PAGES.MAIN_TAB.STACK.E_COMMERCE.COMPONENT)}
          />
          {isReady && <ShopHeaderStepper step={2} />}
        </>
      }
      footer={
        isReady &&
        shipping && (
          <BasketShipmentFooter
            missing={findMissingChoice({ shipping, method, slots: slots.data })}
            loading={isChoosing || isOutdated || (hasTimes && slots.isFetching)}
            onSelectAddressPress={openAddressForm}
            onSelectShippingMethodPress={showMethods}
            onSelectTimePress={() => time.current?.openSelectTimeBottomSheet()}
            onConfirm={() => method && saveShippingMethod(checkoutId, shipping, method)}
          />
        )
      }
    >
      {isEmpty && <EmptyState size="large" text={ofBasket('EMPTY_STATE')} />}
      {isReady && shipping && (
        <>
          <BasketShipmentAddress checkoutId={checkoutId} shippingData={shipping} />
          {!!shipping.shippingMethods?.length && (
            <>
              <Divider style={styles.divider} />
              <SectionHandler
                id="methods"
                register={(_id, y) => {
                  methodsTop.current = y;
                }}
              >
                <BasketShipmentMethod
                  ref={methods}
                  shippingData={shipping}
                  isOutdated={isOutdated}
                  selectedShippingMethodId={method?.id}
                  onShippingMethodSelect={choose}
                />
              </SectionHandler>
            </>
          )}
          {method && hasTimes && (
            <>
              <Divider style={styles.divider} />
              <BasketShipmentTime
                ref={time}
                checkoutId={checkoutId}
                shippingData={shipping}
                selectedShippingMethodId={method.id}
                slots={slots}
              />
            </>
          )}
          <Divider style={styles.divider} />
          <BasketPricing page={CheckoutSummaryType.Shipping} />
        </>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16, paddingTop: 16 },
  divider: { height: 4 },
});
