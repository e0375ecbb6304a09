import { loadWithRetry, MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Header } from '@mirvela/ui/src/header/Header';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { lazy, type Ref, Suspense, useImperativeHandle, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { Waiting } from '../product/Waiting';
import type { ProductRecord } from './content';

const GalleryPictures = lazy(async () => {
  const { GalleryPictures } = await loadWithRetry(() => import('./GalleryPictures'));
  return { default: GalleryPictures };
});

export type PDPGalleryHandle = { show: (index?: number) => void };

type Props = { ref?: Ref<PDPGalleryHandle>; items?: NonNullable<ProductRecord['media']>; title: string };

/** A product's pictures over the whole screen. */
export function PDPGallery({ ref, items = [], title }: Props) {
  const { width } = useWindowDimensions();
  const [{ isVisible, start, opening }, setState] = useState({ isVisible: false, start: 0, opening: 0 });
  const close = () => setState((now) => ({ ...now, isVisible: false }));
  useImperativeHandle(
    ref,
    () => ({
      show: (index = 0) => setState((now) => ({ isVisible: true, start: index, opening: now.opening + 1 })),
    }),
    [],
  );
  return (
    <Modal
      visible={isVisible}
      type="fullPage"
      deviceWidth={Math.min(MAX_CONTAINER_WIDTH, width)}
      aria-label={title}
      header={<Header hasBack={false} hasBanner={false} title={title} onClose={close} />}
      onDismiss={close}
      onBackButtonPress={close}
    >
      <Suspense fallback={<Waiting />}>
        <GalleryPictures key={opening} items={items} start={start} />
      </Suspense>
    </Modal>
  );
}
