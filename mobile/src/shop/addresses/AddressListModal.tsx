/*
 * Shows the saved addresses in a full-page modal that a parent opens through a ref. Visibility is
 * the only state kept here, and the address list query receives it too. Pressing a selectable card
 * sends its id to the basket, and a spinner replaces the cards while the request runs. Success
 * refetches the basket and hides the modal. Adding or editing hides it as well and leads to the
 * address form.
 */
import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import type { Id } from '@mirvela/data/src/client/path';
import { useAddressListQuery, useSetAddressMutation } from '@mirvela/data/src/shop/addresses';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { useCheckout } from '@mirvela/shop/src/basket/useCheckout';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { Header } from '@mirvela/ui/src/header/Header';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type Ref, useImperativeHandle, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AddressItem } from './AddressItem';
import { AddressList } from './AddressList';

export type AddressListModalHandle = { open: () => void };

type Props = {
  ref?: Ref<AddressListModalHandle>;
  /** The basket whose delivery address the user selects. */
  checkoutId?: string;
  /**
   * Compared with `===`, so it must have the same type as the ids in the list. The mark moves only
   * when the parent passes a new id.
   */
  selectedAddressId?: Id;
  /** Whether the user can select an address. */
  selectable?: boolean;
  /**
   * Called when the user leaves through the header or the back button. It isn't called when the
   * modal hides after a selection or on the way to the address form.
   */
  onClose?: () => void;
};

/** Lets the user select a delivery address. Without `selectable`, the user can only add, edit and delete addresses. */
export function AddressListModal({
  ref,
  checkoutId = '',
  selectedAddressId,
  selectable: canSelectAddress = false,
  onClose,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.MODALS.ADDRESS_LIST' });
  const { width } = useWindowDimensions();
  const [isVisible, setVisible] = useState(false);
  useImperativeHandle(ref, () => ({ open: () => setVisible(true) }), []);
  const hide = () => setVisible(false);
  const close = () => {
    hide();
    onClose?.();
  };

  const addressListQuery = useAddressListQuery(isVisible);
  const { data: addresses } = addressListQuery;
  // Passes `hide` rather than `close`, so a successful selection doesn't count as closing for the
  // parent.
  const { isSelecting, selectAddress } = useAddressSelection(checkoutId, hide);

  return (
    <Modal
      visible={isVisible}
      type="fullPage"
      coverScreen={false}
      deviceWidth={Math.min(MAX_CONTAINER_WIDTH, width)}
      aria-label={t('TITLE')}
      onDismiss={hide}
      onBackButtonPress={close}
    >
      <Page
        {...getPageState(addressListQuery)}
        isScrollable
        header={<Header title={t('TITLE')} hasBack={false} hasBanner={false} onClose={close} />}
      >
        <AddressList
          addresses={addresses ?? []}
          addButtonLabel={t('ADD')}
          emptyText={t('NO_RESULTS')}
          onAdd={() => {
            // Without this, `isVisible` would stay true while the form is open, for as long as
            // this component stays mounted.
            hide();
            goTo(PAGES.ADDRESS_DETAIL.COMPONENT);
          }}
          loadingIndicator={isSelecting && <LoadingIndicator />}
          renderItem={(address) => (
            <AddressItem
              key={address.id}
              {...address}
              selectable={canSelectAddress}
              selected={address.id === selectedAddressId}
              onChange={({ id }) => selectAddress(id)}
              onEditPressed={hide}
            />
          )}
        />
      </Page>
    </Modal>
  );
}

/** Selects the delivery address of a basket. Then refetches the basket, so that no screen shows its old data. */
function useAddressSelection(basketId: string, onSelected: () => void) {
  const { mutate: setAddress, isLoading } = useSetAddressMutation();
  const { invalidate: refetchBasket } = useCheckout(false);
  return {
    isSelecting: isLoading,
    // After a failed request neither callback below runs. The modal then stays open and shows the
    // cards again, so the user can make another choice.
    selectAddress: (addressId: Id) =>
      setAddress(
        { addressId, checkoutId: basketId },
        {
          // The refetch is only started here, not awaited, so the modal hides without waiting for
          // the new basket.
          onSuccess() {
            refetchBasket();
            onSelected();
          },
        },
      ),
  };
}

/**
 * Grows to fill the height that the list's column leaves below the add button, which centers the
 * spinner there.
 */
function LoadingIndicator() {
  const { tokens } = useTheme();
  return (
    <View style={styles.loadingIndicator}>
      <Spinner size={56} color={tokens.PRIMARY.REGULAR} />
    </View>
  );
}

const styles = StyleSheet.create({
  loadingIndicator: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
});
