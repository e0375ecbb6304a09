import { createContext, useContext } from 'react';
import type { SharedValue } from 'react-native-reanimated';

export type PageContextValue = {
  /** Vertical scroll offset of the page. */
  offsetY: SharedValue<number>;
};

/** `undefined` outside a scrolling page. */
export const PageContext = createContext<PageContextValue | undefined>(undefined);

const NO_PAGE: Partial<PageContextValue> = {};

/**
 * Returns the scroll state of the surrounding page, and throws if there is no page. React doesn't allow conditional
 * hooks, so a component that doesn't need the page calls this with `false`. It then always gets an empty object.
 */
export function usePage(needsPage?: true): PageContextValue;
export function usePage(needsPage: boolean): Partial<PageContextValue>;
export function usePage(needsPage = true): Partial<PageContextValue> {
  const page = useContext(PageContext);
  if (!needsPage) return NO_PAGE;
  if (!page) throw new Error('usePage must be used within a PageContext.Provider');
  return page;
}
