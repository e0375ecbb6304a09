import { loadWithRetry, MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Header } from '@mirvela/ui/src/header/Header';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { lazy, type Ref, Suspense, useImperativeHandle, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import type { ReportBasketAction } from './useBasketActions';
import { Waiting } from './Waiting';

const VariantPicker = lazy(async () => {
  const { VariantPicker } = await loadWithRetry(() => import('./VariantPicker'));
  return { default: VariantPicker };
});

export type AddToCardModalHandle = { open: () => void };

type Props = { ref?: Ref<AddToCardModalHandle>; id: string; onAction?: ReportBasketAction };

/** Lets her choose one of a product's variants and put it into the basket. Each card has one, most are never opened. */
export function AddToCardModal({ ref, ...product }: Props) {
  const [isVisible, setVisible] = useState<boolean>();
  useImperativeHandle(ref, () => ({ open: () => setVisible(true) }), []);
  return (
    isVisible !== undefined && <Opened {...product} isVisible={isVisible} close={() => setVisible(false)} />
  );
}

type OpenedProps = Omit<Props, 'ref'> & { isVisible: boolean; close: () => void };

function Opened({ isVisible, close, ...product }: OpenedProps) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.PRODUCT.PRODUCT_CARD.ADD_TO_CART_MODAL',
  });
  const { width } = useWindowDimensions();
  return (
    <Modal
      visible={isVisible}
      type="fullPage"
      // The prompt for her number and the screen for its code open above it.
      coverScreen={false}
      deviceWidth={Math.min(MAX_CONTAINER_WIDTH, width)}
      aria-label={t('TITLE')}
      header={<Header hasBack={false} hasBanner={false} title={t('TITLE')} onClose={close} />}
      onDismiss={close}
      onBackButtonPress={close}
    >
      <Suspense fallback={<Waiting />}>
        <VariantPicker {...product} onClose={close} />
      </Suspense>
    </Modal>
  );
}
