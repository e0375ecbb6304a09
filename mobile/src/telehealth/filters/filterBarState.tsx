import { createContext, type ReactNode, useContext, useId } from 'react';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';

type Memory = {
  /** Begins the ids of its chips: a chip that is drawn anew gets the focus that it had. */
  idPrefix: string;
  /** How far the bar is scrolled. */
  offset?: SharedValue<number>;
};

const BarMemory = createContext<Memory>({ idPrefix: '' });

/** What outlives the bar, which mounts again with each new list. */
export function FilterBarStateProvider({ children }: { children: ReactNode }) {
  const offset = useSharedValue(0);
  const idPrefix = useId();
  return <BarMemory.Provider value={{ idPrefix, offset }}>{children}</BarMemory.Provider>;
}

export const useFilterBarState = () => useContext(BarMemory);
