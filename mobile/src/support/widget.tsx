import { createContext, type ReactNode, useContext } from 'react';

export const GapifyTokens = { Mobile: process.env.EXPO_PUBLIC_GAPIFY_TOKEN ?? '' };

export type SupportUser = {
  accountId: number;
  phoneNumber?: string;
  email?: string;
  name: string;
  avatarUrl?: string;
};

const widget = {
  initialize: async (_options: { token: string; user: SupportUser }) => {},
  setDimension(_place: { marginBottom: number; containerWidth: number; bodyWidth: number }) {},
  showGapify() {},
  hideGapify() {},
  reset() {},
};

const Context = createContext(widget);

/** The support chat over the screens. It draws nothing yet. */
export const GapifyProvider = ({ children }: { children: ReactNode }) => (
  <Context.Provider value={widget}>{children}</Context.Provider>
);

export const useGapify = () => useContext(Context);
