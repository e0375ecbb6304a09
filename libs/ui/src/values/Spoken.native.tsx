import { View } from 'react-native';
import type { SpokenProps } from './spokenProps';

/** A group that a screen reader hears as one text. */
export const Spoken = ({ text, style, children }: SpokenProps) => (
  <View accessible aria-label={text} style={style}>
    {children}
  </View>
);
