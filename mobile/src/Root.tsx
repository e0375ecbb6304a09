import { isWeb } from '@mirvela/core';
import { registerBlocks } from '@mirvela/layout/src/registry';
import { wrapCrashlytics } from '@mirvela/telemetry';
import { type ComponentType, lazy, Suspense } from 'react';
import { App } from './App';
import { blocks } from './blocks';

registerBlocks(blocks);

let Kit: ComponentType | undefined;
// Written out: the bundler folds this constant and leaves the whole page out of production builds.
if (process.env.EXPO_PUBLIC_FLAVOUR !== 'production') Kit = lazy(() => import('./kit/Kit'));

export const showsKit = isWeb && window.location.pathname.startsWith('/kit/');

export const Root = wrapCrashlytics(() => {
  if (!Kit || !showsKit) return <App />;
  return (
    <Suspense fallback={null}>
      <Kit />
    </Suspense>
  );
});
