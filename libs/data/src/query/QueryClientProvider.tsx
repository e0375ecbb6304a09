import { isServer } from '@mirvela/core';
import {
  type DehydratedState,
  dehydrate,
  HydrationBoundary,
  QueryClientProvider as TanStackProvider,
} from '@tanstack/react-query';
import { type ReactNode, useEffect, useState } from 'react';
import { subscribeToAppFocus } from './appFocus';
import { QueryCachePanel } from './QueryCachePanel';
import { createQueryClient } from './queryClient';

type Props = { children: ReactNode; serverDehydratedState?: DehydratedState };

/** Query results that a web server has added to the page that it rendered. */
const getServerQueryState = () =>
  (globalThis as { __REACT_QUERY_STATE__?: DehydratedState }).__REACT_QUERY_STATE__;

/** Creates one client per mounted provider. */
export const useDefaultQueryClient = () => useState(createQueryClient)[0];

export function QueryClientProvider({ children, serverDehydratedState }: Props) {
  const client = useDefaultQueryClient();
  useEffect(subscribeToAppFocus, []);
  const state = serverDehydratedState ?? getServerQueryState() ?? (isServer ? dehydrate(client) : undefined);
  return (
    <TanStackProvider client={client}>
      <HydrationBoundary state={state}>{children}</HydrationBoundary>
      <QueryCachePanel />
    </TanStackProvider>
  );
}
