import { signedInClientOptions } from '@mirvela/data/src/store/signedInClientOptions';
import { SaleorFetchApi } from '@mirvela/shop/src/client';
import { type ReactNode, useEffect, useState } from 'react';
import { SessionProvider } from './SessionProvider';

function ShopClientProvider({ children }: { children: ReactNode }) {
  const [isReady, setIsReady] = useState(false);
  useEffect(() => {
    SaleorFetchApi.initialize({ ...signedInClientOptions, noTransform: true }).then(() => setIsReady(true));
  }, []);
  return isReady && children;
}

/** Does the same as `SessionProvider` and also initializes the GraphQL client of the shop server. */
export const ShopSessionProvider = ({ children }: { children: ReactNode }) => (
  <SessionProvider>
    <ShopClientProvider>{children}</ShopClientProvider>
  </SessionProvider>
);
