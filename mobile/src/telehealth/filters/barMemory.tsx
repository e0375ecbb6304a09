import { isWeb } from '@mirvela/core';
import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import type { View } from 'react-native';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';

/** Gives the focus back to what was pressed last, wherever it stands by now, once nothing else has it. */
class Focus {
  private readonly chips = new Map<string, View>();
  private pressed?: string;

  press(name: string) {
    this.pressed = name;
  }

  /** For the ref of a chip. */
  keep(name: string, chip: View | null) {
    if (chip) this.chips.set(name, chip);
    else this.chips.delete(name);
  }

  restore() {
    if (isWeb && document.activeElement === document.body)
      (this.chips.get(this.pressed ?? '') as unknown as HTMLElement | undefined)?.focus({
        preventScroll: true,
      });
  }
}

type Memory = { focus: Focus /** How far the bar is scrolled. */; offset?: SharedValue<number> };

const BarMemory = createContext<Memory>({ focus: new Focus() });

/** What outlives the bar, which mounts again with each new list. */
export function BarMemoryProvider({ children }: { children: ReactNode }) {
  const offset = useSharedValue(0);
  const [focus] = useState(() => new Focus());
  return <BarMemory.Provider value={{ focus, offset }}>{children}</BarMemory.Provider>;
}

export const useBarMemory = () => useContext(BarMemory);

/** Stands in an editor: when that has gone, its chip has the focus again. */
export function FocusBack() {
  const { focus } = useBarMemory();
  useEffect(() => () => focus.restore(), [focus]);
  return null;
}
