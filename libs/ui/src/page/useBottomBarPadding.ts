import { isWeb, useKeyboardHeight } from '@mirvela/core';
import { useContext } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

/** Returns the padding that a bar at the bottom needs to stay above the keyboard or the system's navigation bar. */
export function useBottomBarPadding(): number {
  const keyboardHeight = useKeyboardHeight();
  const safeAreaBottom = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  // On phones, screens already end above the system's navigation bar.
  return Math.max(0, Math.max(keyboardHeight, safeAreaBottom) - (isWeb ? 0 : safeAreaBottom));
}
