import { loadWithRetry } from '@mirvela/core';
import { lazy, Suspense } from 'react';
import { Waiting } from '../product/Waiting';
import type { MapViewProps } from './mapProps';

// The library is larger than all that the app starts with.
const GlMap = lazy(async () => {
  const { GlMap } = await loadWithRetry(() => import('./GlMap'));
  return { default: GlMap };
});

export const MapView = (props: MapViewProps) => (
  <Suspense fallback={<Waiting />}>
    <GlMap {...props} />
  </Suspense>
);
