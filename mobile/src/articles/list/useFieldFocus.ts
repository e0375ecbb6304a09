import { useEffect, useRef, useState } from 'react';

const BLUR_DELAY_MS = 120;

/**
 * Tracks whether the search field is focused. Tapping a recent search takes the focus away. `isFocused` becomes false
 * only after a delay, otherwise the recent searches would disappear before the tap is handled.
 */
export function useFieldFocus() {
  const [isFocused, setIsFocused] = useState(false);
  const blurTimeoutRef = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(blurTimeoutRef.current), []);
  const setFocusedImmediately = (isNowFocused: boolean) => {
    clearTimeout(blurTimeoutRef.current);
    setIsFocused(isNowFocused);
  };
  return {
    isFocused,
    onFocus: () => setFocusedImmediately(true),
    onBlur() {
      clearTimeout(blurTimeoutRef.current);
      blurTimeoutRef.current = setTimeout(setIsFocused, BLUR_DELAY_MS, false);
    },
    markAsBlurred: () => setFocusedImmediately(false),
  };
}
