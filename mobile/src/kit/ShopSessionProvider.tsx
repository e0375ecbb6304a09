import { sessionOptions } from '@mirvela/data/src/store/sessionOptions';
import { SaleorFetchApi } from '@mirvela/shop/src/client';
import { type ReactNode, useEffect, useState } from 'react';
import { SessionProvider } from './SessionProvider';

function ShopClient({ children }: { children: ReactNode }) {
  const [ready, setReady] = useState(false);
  useEffect(() => {
    SaleorFetchApi.initialize({ ...sessionOptions, noTransform: true }).then(() => setReady(true));
  }, []);
  return ready && children;
}

/** The same as `Session` for a part that talks to the shop. */
export const ShopSessionProvider = ({ children }: { children: ReactNode }) => (
  <SessionProvider>
    <ShopClient>{children}</ShopClient>
  </SessionProvider>
);
