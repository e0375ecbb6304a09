import { useState } from 'react';
import type { LayoutChangeEvent, PressableProps } from 'react-native';
import { MIN_TOUCH_SIZE } from './touchSize';

const missing = (side: number) => Math.max(0, (MIN_TOUCH_SIZE - side) / 2);

/** Props of what can be pressed: where it is smaller than a finger, what lies beside it counts too. */
export function useHitSlop(onLayout: PressableProps['onLayout'], _marks?: object): object {
  const [beside, setBeside] = useState(0);
  const [above, setAbove] = useState(0);
  return {
    hitSlop: { top: above, right: beside, bottom: above, left: beside },
    onLayout(event: LayoutChangeEvent) {
      const { width, height } = event.nativeEvent.layout;
      setBeside(missing(width));
      setAbove(missing(height));
      onLayout?.(event);
    },
  };
}
