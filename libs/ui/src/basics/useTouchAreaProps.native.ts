import { useState } from 'react';
import type { LayoutChangeEvent, PressableProps } from 'react-native';
import { MIN_TOUCH_SIZE } from './touchSize';

const getSlop = (size: number) => Math.max(0, (MIN_TOUCH_SIZE - size) / 2);

/**
 * Returns props for a pressable element. If the element is small, touches close to it also count as presses. Only
 * browsers need `_dataSet`.
 */
export function useTouchAreaProps(onLayout: PressableProps['onLayout'], _dataSet?: object): object {
  const [horizontalSlop, setHorizontalSlop] = useState(0);
  const [verticalSlop, setVerticalSlop] = useState(0);
  return {
    hitSlop: { top: verticalSlop, right: horizontalSlop, bottom: verticalSlop, left: horizontalSlop },
    onLayout(event: LayoutChangeEvent) {
      const { width, height } = event.nativeEvent.layout;
      setHorizontalSlop(getSlop(width));
      setVerticalSlop(getSlop(height));
      onLayout?.(event);
    },
  };
}
