/*
 * Coordinates the choices needed before the payment. The basket supplies the checkout id, with
 * which the shipping data is loaded; the selected method then decides whether time slots are
 * needed. The sections change the choices, while the footer finds the missing one and leads to it
 * through the refs that this component holds.
 */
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
import { BasketShipmentAddress, type ShipmentAddressHandle } from './BasketShipmentAddress';
import { BasketShipmentFooter } from './BasketShipmentFooter';
import { BasketShipmentMethod, type ShipmentMethodHandle } from './BasketShipmentMethod';
import { BasketShipmentTime, type ShipmentTimeHandle } from './BasketShipmentTime';
import { requiresTimeSlot } from './deliveryChoices';
import { useShipping } from './useShipping';
import { useShippingMethod } from './useShippingMethod';

/** Scrolling to the shipping methods takes about this long. Afterwards, the methods are highlighted. */
const SCROLL_DURATION_MS = 200;

/** The second of three steps of a purchase: the delivery address, the shipping method and the time slot. */
export function BasketShipment() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.BASKET_SHIPMENT' });
  // The text for an empty basket belongs to the basket screen's translations, so it needs a second
  // translate function with another prefix.
  const { t: translateBasket } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.BASKET' });
  // `AssignBasket` sets this type after a link has opened the basket.
  const isFromBasketLink = useParams('Shipping').type === 'assigned';
  const prefersReducedMotion = useReducedMotion();
  const basketQuery = useCheckout();
  const checkoutId = basketQuery.data?.id ?? '';
  // `areMethodsOutdated` goes to both the methods section and the footer, where it counts as
  // loading and so disables the button.
  const { shipping, areMethodsOutdated, hasShippingError, error, refetch } = useShipping(checkoutId);
  const { selectedMethod, isSelectingMethod, isMethodAccepted, selectMethod } = useShippingMethod(
    checkoutId,
    shipping,
  );
  // A method that requires a slot isn't enough: it must also have been accepted. Until then the
  // time section stays hidden, and the footer doesn't wait for slots.
  const hasTimeSlots = requiresTimeSlot(selectedMethod) && isMethodAccepted;
  // Without data, the footer receives an empty list, not `undefined`. This matters because the
  // footer falls back to the already selected slot only if it gets no list at all.
  const slotsQuery = useShipmentTimeListQuery(checkoutId, selectedMethod?.id, hasTimeSlots);

  // These refs let the footer's button act on the sections. A section that isn't mounted leaves
  // its ref at `null`, hence the optional calls.
  const addressRef = useRef<ShipmentAddressHandle>(null);
  const scrollViewRef = useRef<ScrollView>(null);
  const methodsRef = useRef<ShipmentMethodHandle>(null);
  // A ref and not a state, because the position is only read when the user presses the button, and
  // a new value needn't render the page again.
  const methodsPosition = useRef(0);
  const timeRef = useRef<ShipmentTimeHandle>(null);

  // Stops 5 above the section, so a position of 320 scrolls to 315. The highlight waits for the
  // scrolling to finish. The ref is read inside the timer, so nothing happens if the section has
  // gone by then. With reduced motion the page jumps at once, but the delay stays the same.
  function scrollToMethods() {
    scrollViewRef.current?.scrollTo({ y: methodsPosition.current - 5, animated: !prefersReducedMotion });
    setTimeout(() => methodsRef.current?.flash(), SCROLL_DURATION_MS);
  }

  // A failed basket request counts only if there is no basket to show, so a failed refresh doesn't
  // replace a usable page. If both requests fail, the message and the retry belong to the shipping
  // data.
  const hasError = (basketQuery.isError && !basketQuery.data) || hasShippingError;
  // The basket may have been paid for or emptied on another device, or a link may open this page with an empty basket.
  const isEmpty = !hasError && basketQuery.data?.lines.length === 0;
  // `hasError`, `isEmpty` and `isReady` exclude each other, and the page counts as loading when
  // none of them is true. For example, before the basket arrives its line count is `undefined`,
  // not 0, so the page is loading and not empty.
  const isReady = !hasError && !isEmpty && Boolean(shipping);
  return (
    <Page
      ref={scrollViewRef}
      isScrollable={!isEmpty}
      useAnimatedScroll
      hasHorizontalPadding={false}
      style={styles.page}
      isLoading={!isReady && !hasError && !isEmpty}
      isError={hasError}
      errorMessage={hasShippingError ? error.message : basketQuery.error.message}
      onRetry={() => (hasShippingError ? refetch() : basketQuery.refetch())}
      header={
        <>
          <Header
            title={t('TITLE')}
            shadow={!isReady}
            preventDefaultBack={isFromBasketLink}
            onBack={() => isFromBasketLink && goBackOrOpen(PAGES.MAIN_TAB.STACK.E_COMMERCE.COMPONENT)}
          />
          {isReady && <ShopHeaderStepper step={2} />}
        </>
      }
      footer={
        isReady &&
        shipping && (
          <BasketShipmentFooter
            shippingData={shipping}
            shippingMethod={selectedMethod}
            availableSlots={slotsQuery.data ?? []}
            loading={isSelectingMethod || areMethodsOutdated || (hasTimeSlots && slotsQuery.isFetching)}
            onSelectAddressPress={() => addressRef.current?.goToAddAddress()}
            onSelectShippingMethodPress={scrollToMethods}
            onSelectTimePress={() => timeRef.current?.openSelectTimeBottomSheet()}
          />
        )
      }
    >
      {isEmpty && <EmptyState size="large" text={translateBasket('EMPTY_STATE')} />}
      {isReady && shipping && (
        <>
          <BasketShipmentAddress ref={addressRef} checkoutId={checkoutId} shippingData={shipping} />
          {!!shipping.shippingMethods?.length && (
            <>
              <Divider style={styles.divider} />
              <SectionHandler
                id="methods"
                register={(_id, y) => {
                  // Keeps the last reported position for `scrollToMethods`.
                  methodsPosition.current = y;
                }}
              >
                <BasketShipmentMethod
                  ref={methodsRef}
                  shippingData={shipping}
                  areMethodsOutdated={areMethodsOutdated}
                  selectedShippingMethodId={selectedMethod?.id}
                  onShippingMethodSelect={selectMethod}
                />
              </SectionHandler>
            </>
          )}
          {selectedMethod && hasTimeSlots && (
            <>
              <Divider style={styles.divider} />
              <BasketShipmentTime
                ref={timeRef}
                checkoutId={checkoutId}
                shippingData={shipping}
                selectedShippingMethodId={selectedMethod.id}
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

/**
 * The page's horizontal padding is turned off, so that the dividers can reach both edges.
 */
const styles = StyleSheet.create({
  page: { gap: 16, paddingTop: 16 },
  divider: { height: 4 },
});
