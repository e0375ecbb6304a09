/*
 * Adds the client of the shop to `Session` and holds back the children until both are initialized.
 */
import { sessionOptions } from '@mirvela/data/src/store/session';
import { SaleorFetchApi } from '@mirvela/shop/src/client';
import { type ReactNode, useEffect, useState } from 'react';
import { Session } from './Session';

function ShopClient({ children }: { children: ReactNode }) {
  const [ready, setReady] = useState(false);
  // `Session` renders its children only when it is ready, so this starts after the stored state is
  // restored.
  useEffect(() => {
    SaleorFetchApi.initialize({ ...sessionOptions, noTransform: true }).then(() => setReady(true));
  }, []);
  return ready && children;
}

/** The same as `Session` for a part that talks to the shop. */
export const ShopSession = ({ children }: { children: ReactNode }) => (
  <Session>
    <ShopClient>{children}</ShopClient>
  </Session>
);
