import { loadWithRetry } from '@mirvela/core';
import { lazy, Suspense } from 'react';
import { CenteredSpinner } from '../product/CenteredSpinner';
import type { MapViewProps } from './mapProps';

// Load MapLibre only when a map is shown, because it's larger than all the code that the app needs to start.
const BrowserMap = lazy(async () => {
  const { BrowserMap } = await loadWithRetry(() => import('./BrowserMap'));
  return { default: BrowserMap };
});

export const MapView = (props: MapViewProps) => (
  <Suspense fallback={<CenteredSpinner />}>
    <BrowserMap {...props} />
  </Suspense>
);
