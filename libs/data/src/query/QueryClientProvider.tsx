import { isServer } from '@mirvela/core';
import {
  type DehydratedState,
  dehydrate,
  HydrationBoundary,
  QueryClientProvider as LibraryProvider,
} from '@tanstack/react-query';
import { type ReactNode, useEffect, useState } from 'react';
import { subscribeToAppFocus } from './appFocus';
import { DevPanel } from './DevPanel';
import { createQueryClient } from './queryClient';

type Props = { children: ReactNode; serverDehydratedState?: DehydratedState };

/** What a web server that rendered the page has read for it. */
const servedState = () => (globalThis as { __REACT_QUERY_STATE__?: DehydratedState }).__REACT_QUERY_STATE__;

/** One client for as long as its provider is mounted. */
export const useDefaultQueryClient = () => useState(createQueryClient)[0];

export function QueryClientProvider({ children, serverDehydratedState }: Props) {
  const client = useDefaultQueryClient();
  useEffect(subscribeToAppFocus, []);
  const state = serverDehydratedState ?? servedState() ?? (isServer ? dehydrate(client) : undefined);
  return (
    <LibraryProvider client={client}>
      <HydrationBoundary state={state}>{children}</HydrationBoundary>
      <DevPanel />
    </LibraryProvider>
  );
}
