import { isWeb, useKeyboardHeight } from '@mirvela/core';
import { useContext } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

/** What a bar at the bottom leaves free beneath its content: for the keyboard, or for the system's own bar. */
export function useBottomInset(): number {
  const keyboard = useKeyboardHeight();
  const edge = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  // On phones the screens end above the system's own bar.
  return Math.max(0, Math.max(keyboard, edge) - (isWeb ? 0 : edge));
}
