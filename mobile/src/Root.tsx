import { isWeb } from '@mirvela/core';
import { registerBlocks } from '@mirvela/layout/src/registry';
import { wrapCrashlytics } from '@mirvela/telemetry';
import { type ComponentType, lazy, Suspense } from 'react';
import { App } from './App';
import { blocks } from './blocks';

registerBlocks(blocks);

let KitPage: ComponentType | undefined;
// Don't shorten `process.env.…`: the bundler only replaces the full expression. Otherwise production builds would
// contain the kit page, which shows single components for testing.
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
