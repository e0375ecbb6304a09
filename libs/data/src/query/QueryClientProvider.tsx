import { QueryClientProvider as LibraryProvider } from '@tanstack/react-query';
import { type ReactNode, useEffect, useState } from 'react';
import { createQueryClient } from './client';
import { followApp } from './surroundings';

/** The one client of a provider, for as long as that is mounted. */
export const useDefaultQueryClient = () => useState(createQueryClient)[0];

export function QueryClientProvider({ children }: { children: ReactNode }) {
  const client = useDefaultQueryClient();
  useEffect(followApp, []);
  return <LibraryProvider client={client}>{children}</LibraryProvider>;
}
