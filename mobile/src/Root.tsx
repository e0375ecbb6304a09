import { isWeb } from '@mirvela/core';
import { registerBlocks } from '@mirvela/layout/src/registry';
import { wrapCrashlytics } from '@mirvela/telemetry';
import { type ComponentType, lazy, Suspense } from 'react';
import { App } from './App';
import { blocks } from './blocks';

registerBlocks(blocks);

let KitPage: ComponentType | undefined;
// Write `process.env.…` in full: the bundler replaces only the whole expression. Then it removes the kit page, which
// shows single components for testing, from production builds.
if (process.env.EXPO_PUBLIC_FLAVOUR !== 'production') KitPage = lazy(() => import('./kit/ComponentDemos'));

export const isKitPage = isWeb && window.location.pathname.startsWith('/kit/');

export const Root = wrapCrashlytics(() => {
  if (!KitPage || !isKitPage) return <App />;
  return (
    <Suspense fallback={null}>
      <KitPage />
    </Suspense>
  );
});
