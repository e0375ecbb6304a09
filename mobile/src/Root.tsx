import { APP, ENV, isDev, isWeb, PROJECT_NAME, STORE_NAME } from '@mirvela/core';
import { Analytics, initCrashlytics, wrapCrashlytics } from '@mirvela/telemetry';
import { ErrorBoundary } from '@mirvela/ui';
import { type ComponentType, lazy, Suspense, useEffect, useState } from 'react';
import { App } from './App';

initCrashlytics(ENV, !isDev, STORE_NAME, PROJECT_NAME, APP.version);

let Kit: ComponentType | undefined;
// Written out: the bundler folds this constant and leaves the whole page out of production builds.
if (process.env.EXPO_PUBLIC_FLAVOUR !== 'production') Kit = lazy(() => import('./kit/Kit'));

const showsKit = isWeb && window.location.pathname.startsWith('/kit/');

function useAnalytics() {
  const [ready, setReady] = useState(false);
  useEffect(() => {
    Analytics.init(ENV, PROJECT_NAME, {}, { storeName: STORE_NAME }).then(() => setReady(true));
  }, []);
  return ready;
}

export const Root = wrapCrashlytics(() => {
  // No screen stands before the services take its events.
  if (!useAnalytics()) return null;
  return (
    <ErrorBoundary>
      {Kit && showsKit ? (
        <Suspense fallback={null}>
          <Kit />
        </Suspense>
      ) : (
        <App />
      )}
    </ErrorBoundary>
  );
});
