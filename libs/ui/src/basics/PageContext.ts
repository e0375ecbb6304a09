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
 * Returns the scroll state of the surrounding page, and throws if there is no page. Components that don't need it
 * pass `false` and always get an empty object.
 */
export function usePage(required?: true): PageContextValue;
export function usePage(required: boolean): Partial<PageContextValue>;
export function usePage(required = true): Partial<PageContextValue> {
  const page = useContext(PageContext);
  if (!required) return NO_PAGE;
  if (!page) throw new Error('usePage must be used within a PageContext.Provider');
  return page;
}
