import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { StateManagementProvider } from '@mirvela/data/src/store/StateManagementProvider';
import { signedInClientOptions } from '@mirvela/data/src/store/signedInClientOptions';
import { resetAuth } from '@mirvela/data/src/store/slices';
import { persistor, store } from '@mirvela/data/src/store/store';
import { type ReactNode, useEffect, useState } from 'react';

const onUnauthorized = () => {
  store.dispatch(resetAuth());
};

/**
 * Provides the store, the query cache and the REST client. Uses the session that the device has stored, if there is
 * one.
 */
export function SessionProvider({ children }: { children: ReactNode }) {
  const [isReady, setIsReady] = useState(false);
  useEffect(() => {
    Promise.all([persistor.restored, FetchApi.initialize({ ...signedInClientOptions, onUnauthorized })]).then(
      () => setIsReady(true),
    );
  }, []);
  return (
    <StateManagementProvider>
      <QueryClientProvider>{isReady && children}</QueryClientProvider>
    </StateManagementProvider>
  );
}
