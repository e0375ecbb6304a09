import { createContext, type ReactNode, useContext, useId } from 'react';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';

type FilterBarState = {
  /** Prefix of the buttons' ids. The ids stay the same after a remount, so that the same button gets the focus back. */
  idPrefix: string;
  /** The bar's scroll position, measured from its right end. */
  scrollOffset?: SharedValue<number>;
};

const FilterBarContext = createContext<FilterBarState>({ idPrefix: '' });

/** Stores the state of the filter bar, because the bar itself remounts each time a new list has loaded. */
export function FilterBarStateProvider({ children }: { children: ReactNode }) {
  const scrollOffset = useSharedValue(0);
  const idPrefix = useId();
  return <FilterBarContext.Provider value={{ idPrefix, scrollOffset }}>{children}</FilterBarContext.Provider>;
}

export const useFilterBarState = () => useContext(FilterBarContext);
