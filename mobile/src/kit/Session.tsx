import {
  FetchApi,
  persistor,
  QueryClientProvider,
  resetAuth,
  StateManagementProvider,
  sessionOptions,
  store,
} from '@mirvela/data';
import { type ReactNode, useEffect, useState } from 'react';

const onUnauthorized = () => {
  store.dispatch(resetAuth());
};

/** Store, cache and client for a part that talks to the gateway, as the user who is stored on the device. */
export function Session({ children }: { children: ReactNode }) {
  const [ready, setReady] = useState(false);
  useEffect(() => {
    Promise.all([persistor.restored, FetchApi.initialize({ ...sessionOptions, onUnauthorized })]).then(() =>
      setReady(true),
    );
  }, []);
  return (
    <StateManagementProvider>
      <QueryClientProvider>{ready && children}</QueryClientProvider>
    </StateManagementProvider>
  );
}
