import { createContext, useContext } from 'react';
import type { SharedValue } from 'react-native-reanimated';

export type PageValue = {
  /** How far the page has scrolled. */
  offsetY: SharedValue<number>;
};

/** Has a value within a page that scrolls. */
export const PageContext = createContext<PageValue | undefined>(undefined);

const NOTHING: Partial<PageValue> = {};

/** What a page tells the parts inside it. Those that can do without pass `false` and get an empty record. */
export function usePage(required?: true): PageValue;
export function usePage(required: boolean): Partial<PageValue>;
export function usePage(required = true): Partial<PageValue> {
  const page = useContext(PageContext);
  if (!required) return NOTHING;
  if (!page) throw new Error('usePage must be used within a PageContext.Provider');
  return page;
}
