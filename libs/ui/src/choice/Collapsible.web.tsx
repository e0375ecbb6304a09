import { useReducedMotion } from '@mirvela/core';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CollapsibleProps } from './collapsibleProps';

/** Shows or hides its children. While it is closed, keyboard and screen reader can't reach them. */
export function Collapsible({ isOpen, children }: CollapsibleProps) {
  const [hasBeenOpened, setHasBeenOpened] = useState(isOpen);
  if (isOpen && !hasBeenOpened) setHasBeenOpened(true);
  const prefersReducedMotion = useReducedMotion();
  return (
    <View style={[styles.container, isOpen && styles.open, !prefersReducedMotion && styles.animated]}>
      <View style={styles.content}>{hasBeenOpened && children()}</View>
    </View>
  );
}

// CSS can't animate `height: auto`, but it can animate a grid row from 0fr (closed) to 1fr (content height).
const styles = StyleSheet.create({
  container: {
    display: 'grid',
    gridTemplateColumns: '100%',
    gridTemplateRows: '0fr',
    visibility: 'hidden',
  } as object,
  open: { gridTemplateRows: '1fr', visibility: 'inherit' } as object,
  animated: { transitionProperty: 'grid-template-rows, visibility', transitionDuration: '200ms' } as object,
  content: { minHeight: 0, overflow: 'hidden' },
});
