/*
 * Puts the text into the page for screen readers only, and hides the visible children from them
 * with `aria-hidden`.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '../theme/Text';
import type { SpokenProps } from './spokenProps';

/** A group that a screen reader hears as one text. */
export const Spoken = ({ text, style, children }: SpokenProps) => (
  <View style={style}>
    <Text style={styles.unseen}>{text}</Text>
    <View aria-hidden style={styles.flat}>
      {children}
    </View>
  </View>
);

/**
 * `unseen` is clipped instead of using `display: 'none'`, which would silence it too. `flat`
 * removes the wrapper's box, so the outer `style` lays out the children directly.
 */
const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', clipPath: 'inset(50%)' } as object,
  flat: { display: 'contents' },
});
