import { useReducedMotion } from '@mirvela/core';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CollapsibleProps } from './collapsibleProps';

/** Opens to the height of its content, whatever that becomes. Closed, it can't be reached. */
export function Collapsible({ isOpen, children }: CollapsibleProps) {
  const [built, setBuilt] = useState(isOpen);
  if (isOpen && !built) setBuilt(true);
  const still = useReducedMotion();
  return (
    <View style={[styles.fold, isOpen && styles.open, !still && styles.moving]}>
      <View style={styles.content}>{built && children()}</View>
    </View>
  );
}

// The browser moves a row of a grid between nothing and its content's height by itself.
const styles = StyleSheet.create({
  fold: {
    display: 'grid',
    gridTemplateColumns: '100%',
    gridTemplateRows: '0fr',
    visibility: 'hidden',
  } as object,
  open: { gridTemplateRows: '1fr', visibility: 'inherit' } as object,
  moving: { transitionProperty: 'grid-template-rows, visibility', transitionDuration: '200ms' } as object,
  content: { minHeight: 0, overflow: 'hidden' },
});
