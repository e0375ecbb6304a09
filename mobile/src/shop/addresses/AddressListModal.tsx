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
  /** The basket that is sent to the chosen address. */
  checkoutId?: string;
  selectedAddressId?: Id;
  selectable?: boolean;
  onClose?: () => void;
};

/** Lets her choose where a basket goes. */
export function AddressListModal({
  ref,
  checkoutId = '',
  selectedAddressId,
  selectable = false,
  onClose,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.MODALS.ADDRESS_LIST' });
  const { width } = useWindowDimensions();
  const [isShown, setShown] = useState(false);
  useImperativeHandle(ref, () => ({ open: () => setShown(true) }), []);
  const hide = () => setShown(false);
  const close = () => {
    hide();
    onClose?.();
  };

  const list = useAddressListQuery(isShown);
  const { data: addresses } = list;
  const { isChoosing, choose } = useChoice(checkoutId, hide);

  return (
    <Modal
      visible={isShown}
      type="fullPage"
      coverScreen={false}
      deviceWidth={Math.min(MAX_CONTAINER_WIDTH, width)}
      aria-label={t('TITLE')}
      onDismiss={hide}
      onBackButtonPress={close}
    >
      <Page
        {...getPageState(list)}
        isScrollable
        header={<Header title={t('TITLE')} hasBack={false} hasBanner={false} onClose={close} />}
      >
        <AddressList
          addresses={addresses ?? []}
          addText={t('ADD')}
          emptyText={t('NO_RESULTS')}
          onAdd={() => {
            hide();
            goTo(PAGES.ADDRESS_DETAIL.COMPONENT);
          }}
          loadingIndicator={isChoosing && <Waiting />}
          renderItem={(address) => (
            <AddressItem
              key={address.id}
              {...address}
              selectable={selectable}
              selected={address.id === selectedAddressId}
              onChange={({ id }) => choose(id)}
              onEditPressed={hide}
            />
          )}
        />
      </Page>
    </Modal>
  );
}

/** Sends the basket to an address, and ends when all that shows the basket knows. */
function useChoice(checkoutId: string, done: () => void) {
  const { mutate, isLoading } = useSetAddressMutation();
  const { invalidate } = useCheckout(false);
  return {
    isChoosing: isLoading,
    choose: (addressId: Id) =>
      mutate(
        { addressId, checkoutId },
        {
          onSuccess() {
            invalidate();
            done();
          },
        },
      ),
  };
}

function Waiting() {
  const { tokens } = useTheme();
  return (
    <View style={styles.waiting}>
      <Spinner size={56} color={tokens.PRIMARY.REGULAR} />
    </View>
  );
}

const styles = StyleSheet.create({
  waiting: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
});
