import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { StateManagementProvider } from '@mirvela/data/src/store/StateManagementProvider';
import { sessionOptions } from '@mirvela/data/src/store/sessionOptions';
import { resetAuth } from '@mirvela/data/src/store/slices';
import { persistor, store } from '@mirvela/data/src/store/store';
import { type ReactNode, useEffect, useState } from 'react';

const onUnauthorized = () => {
  store.dispatch(resetAuth());
};

/** Store, cache and client for a part that talks to the gateway, as the user who is stored on the device. */
export function SessionProvider({ children }: { children: ReactNode }) {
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
