import { useEffect, useRef } from 'react';
import type { View } from 'react-native';

/** Counts the renders of a component in the attribute `data-render-count` of an element, where tests can read it. */
export function useRenderCountRef() {
  const element = useRef<View>(null);
  useEffect(() => {
    const { dataset } = element.current as unknown as HTMLElement;
    dataset.renderCount = String(Number(dataset.renderCount ?? 0) + 1);
  });
  return element;
}
