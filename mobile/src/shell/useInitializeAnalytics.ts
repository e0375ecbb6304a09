import { APP, ENV, isDev, PROJECT_NAME, STORE_NAME } from '@mirvela/core';
import { Analytics, initCrashlytics } from '@mirvela/telemetry';
import { useEffect, useState } from 'react';

initCrashlytics(ENV, !isDev, STORE_NAME, PROJECT_NAME, APP.version);

/** Initializes analytics and returns whether it is ready. Render screens only then: earlier events would be lost. */
export function useInitializeAnalytics() {
  const [isReady, setIsReady] = useState(false);
  useEffect(() => {
    Analytics.init(ENV, PROJECT_NAME, {}, { storeName: STORE_NAME }).then(() => setIsReady(true));
  }, []);
  return isReady;
}
