/*
 * Shows a product's pictures in a full-page modal that the parent opens through a ref. The
 * component with the pictures is loaded when it is first rendered, with a spinner in its place
 * until then. The header, a dismissal and the back button all end in the same `close`.
 */
import { loadWithRetry, MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Header } from '@mirvela/ui/src/header/Header';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { lazy, type Ref, Suspense, useImperativeHandle, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { CenteredSpinner } from '../product/CenteredSpinner';
import type { ProductPageData } from './productContent';

/**
 * `lazy` expects a `default` export, so the named one is wrapped. This must stay outside the
 * component, because a new lazy component on each render would lose its state.
 */
const GalleryPictures = lazy(async () => {
  const { GalleryPictures } = await loadWithRetry(() => import('./GalleryPictures'));
  return { default: GalleryPictures };
});

export type PDPGalleryHandle = { show: (index?: number) => void };

type Props = { ref?: Ref<PDPGalleryHandle>; items?: NonNullable<ProductPageData['media']>; title: string };

export function PDPGallery({ ref, items = [], title }: Props) {
  const { width } = useWindowDimensions();
  // `openCount` is a key that remounts the pictures, because they read `initialIndex` only when they mount.
  const [{ isVisible, initialIndex, openCount }, setGalleryState] = useState({
    isVisible: false,
    initialIndex: 0,
    openCount: 0,
  });
  // Keeps the index and the key, so the pictures don't remount or jump while the modal closes.
  const close = () => setGalleryState((state) => ({ ...state, isVisible: false }));
  useImperativeHandle(
    ref,
    () => ({
      // A first `show(2)` sets `openCount` to 1, and another after closing sets it to 2. The new
      // key makes the gallery start at index 2 again, wherever the user had swiped to.
      show: (index = 0) =>
        setGalleryState((state) => ({
          isVisible: true,
          initialIndex: index,
          openCount: state.openCount + 1,
        })),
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
      <Suspense fallback={<CenteredSpinner />}>
        <GalleryPictures key={openCount} pictures={items} initialIndex={initialIndex} />
      </Suspense>
    </Modal>
  );
}
