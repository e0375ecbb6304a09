import { useEffect, useRef, useState } from 'react';

const GRACE = 120;

/** Whether she is at the field. It ends a moment late, so that a tap that takes the focus away still lands. */
export function useFieldFocus() {
  const [isFocused, setFocused] = useState(false);
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(leaving.current), []);
  const settle = (next: boolean) => {
    clearTimeout(leaving.current);
    setFocused(next);
  };
  return {
    isFocused,
    onFocus: () => settle(true),
    onBlur() {
      clearTimeout(leaving.current);
      leaving.current = setTimeout(setFocused, GRACE, false);
    },
    blurNow: () => settle(false),
  };
}
