import { useEffect, useRef } from 'react';
import type { View } from 'react-native';

/** Notes on an element how often its component was drawn. */
export function useRenderCount() {
  const element = useRef<View>(null);
  useEffect(() => {
    const { dataset } = element.current as unknown as HTMLElement;
    dataset.renderCount = String(Number(dataset.renderCount ?? 0) + 1);
  });
  return element;
}
