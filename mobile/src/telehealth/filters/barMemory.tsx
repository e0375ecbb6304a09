import { createContext, type ReactNode, useContext, useId } from 'react';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';

type Memory = {
  /** Begins the ids of its chips: a chip that is drawn anew gets the focus that it had. */
  id: string;
  /** How far the bar is scrolled. */
  offset?: SharedValue<number>;
};

const BarMemory = createContext<Memory>({ id: '' });

/** What outlives the bar, which mounts again with each new list. */
export function BarMemoryProvider({ children }: { children: ReactNode }) {
  const offset = useSharedValue(0);
  const id = useId();
  return <BarMemory.Provider value={{ id, offset }}>{children}</BarMemory.Provider>;
}

export const useBarMemory = () => useContext(BarMemory);
