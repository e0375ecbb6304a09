import { APP, ENV, isDev, PROJECT_NAME, STORE_NAME } from '@mirvela/core';
import { Analytics, initCrashlytics } from '@mirvela/telemetry';
import { useEffect, useState } from 'react';

initCrashlytics(ENV, !isDev, STORE_NAME, PROJECT_NAME, APP.version);

/** Starts the analytics services and tells when they take events. No screen stands before. */
export function useAnalyticsReady() {
  const [ready, setReady] = useState(false);
  useEffect(() => {
    Analytics.init(ENV, PROJECT_NAME, {}, { storeName: STORE_NAME }).then(() => setReady(true));
  }, []);
  return ready;
}
