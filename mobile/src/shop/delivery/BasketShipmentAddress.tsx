/*
 * Shows the delivery address of the checkout, or a button to add one if there is none. An existing
 * address is changed in a modal list, whereas a new one is entered on a separate screen. The
 * parent can open that screen through the ref.
 */
import { joinTexts } from '@mirvela/core';
import type { CheckoutShipping } from '@mirvela/data/src/shop/delivery';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Text } from '@mirvela/ui/src/theme/Text';
import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { AddressListModal, type AddressListModalHandle } from '../addresses/AddressListModal';
import { SelectDeliveryOptionButton } from './SelectDeliveryOptionButton';
import { ShipmentSection } from './ShipmentSection';

/**
 * Lets the parent's footer open the address form when the address is the missing choice.
 */
export type ShipmentAddressHandle = { goToAddAddress: () => void };

type Props = { ref?: Ref<ShipmentAddressHandle>; checkoutId: string; shippingData: CheckoutShipping };

/**
 * Shared by the button in this section and the ref's handle, so both log the same event. It uses
 * no props or state, which is why the handle below can be created once with an empty dependency
 * list.
 */
function openAddressForm() {
  Analytics.logEvent(AnalyticsEvents.ECommerceAddAddressInShipment);
  goTo(PAGES.ADDRESS_DETAIL.COMPONENT);
}

export function BasketShipmentAddress({ ref, checkoutId, shippingData: { address } }: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.BASKET_SHIPMENT.BASKET_SHIPMENT_ADDRESS',
  });
  const addressListModal = useRef<AddressListModalHandle>(null);
  useImperativeHandle(ref, () => ({ goToAddAddress: openAddressForm }), []);

  // Opens the list of addresses, not the form. The list is rendered even without an address, so
  // its ref doesn't depend on which branch is shown.
  function changeAddress() {
    Analytics.logEvent(AnalyticsEvents.ECommerceChangeAddressInShipment);
    addressListModal.current?.open();
  }

  // The postal code is left out if the address has none or if the city equals the translated
  // `TEHRAN_CITY`. The comparison is exact, so that translation must be spelled like the city in
  // the address data; otherwise the line appears for that city too.
  const hasPostalCode = address?.postalCode && address.city !== t('TEHRAN_CITY');
  return (
    <ShipmentSection icon="MapMarkerOutlined" title={t('TITLE')}>
      {address ? (
        <View style={styles.address}>
          <Text style={styles.line}>{address.fullAddress}</Text>
          {hasPostalCode && (
            <Text style={styles.line}>{`${t('LABEL.POSTAL_CODE')} ${address.postalCode}`}</Text>
          )}
          <Text style={styles.line}>
            {joinTexts(t('LABEL.RECEIVER_NAME'), address.firstName, address.lastName)}
          </Text>
          <Text style={styles.line}>{joinTexts(t('LABEL.MOBILE'), address.phone)}</Text>
          <Button
            type="text"
            label={t('EDIT_ADDRESS')}
            leftIcon={{ name: 'ChevronLeft' }}
            style={styles.changeButton}
            onPress={changeAddress}
          />
        </View>
      ) : (
        <SelectDeliveryOptionButton icon="PinAdd" label={t('ADD_ADDRESS')} onPress={openAddressForm} />
      )}
      <AddressListModal
        ref={addressListModal}
        selectable
        checkoutId={checkoutId}
        selectedAddressId={address?.id}
      />
    </ShipmentSection>
  );
}

/**
 * `alignSelf` keeps the button as narrow as its content; by default it would stretch over the
 * whole column.
 */
const styles = StyleSheet.create({
  address: { gap: 4, paddingRight: 32 },
  line: { fontSize: 14, lineHeight: 24 },
  changeButton: { alignSelf: 'flex-start' },
});
