import { loadWithRetry, MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Header } from '@mirvela/ui/src/header/Header';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { lazy, type Ref, Suspense, useImperativeHandle, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { CenteredSpinner } from './CenteredSpinner';
import type { BasketAction } from './useBasketActions';

const VariantPicker = lazy(async () => {
  const { VariantPicker } = await loadWithRetry(() => import('./VariantPicker'));
  return { default: VariantPicker };
});

export type VariantPickerHandle = { open: () => void };

type Props = { ref?: Ref<VariantPickerHandle>; id: string; onAction?: (action: BasketAction) => void };

/**
 * Lets the user choose a variant of a product and add it to the basket. Each product card has this modal, so it renders
 * nothing until it is opened for the first time. "Card" in the name is a typo for "cart".
 */
export function AddToCardModal({ ref, ...product }: Props) {
  /** `undefined` until the modal is opened for the first time. */
  const [isVisible, setVisible] = useState<boolean>();
  useImperativeHandle(ref, () => ({ open: () => setVisible(true) }), []);
  return (
    isVisible !== undefined && (
      <VariantModal {...product} isVisible={isVisible} close={() => setVisible(false)} />
    )
  );
}

type VariantModalProps = Omit<Props, 'ref'> & { isVisible: boolean; close: () => void };

function VariantModal({ isVisible, close, ...product }: VariantModalProps) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.PRODUCT.PRODUCT_CARD.ADD_TO_CART_MODAL',
  });
  const { width } = useWindowDimensions();
  return (
    <Modal
      visible={isVisible}
      type="fullPage"
      // The user may have to confirm their phone number while this modal is open. The screen where they enter the SMS
      // code must open above the modal.
      coverScreen={false}
      deviceWidth={Math.min(MAX_CONTAINER_WIDTH, width)}
      aria-label={t('TITLE')}
      header={<Header hasBack={false} hasBanner={false} title={t('TITLE')} onClose={close} />}
      onDismiss={close}
      onBackButtonPress={close}
    >
      <Suspense fallback={<CenteredSpinner />}>
        <VariantPicker {...product} onClose={close} />
      </Suspense>
    </Modal>
  );
}
