import { Image, StyleSheet } from 'react-native';
import type { FillProps } from './imageProps';

export const Fill = ({ source, eager: _, ...props }: FillProps) => (
  <Image
    {...props}
    source={typeof source === 'string' ? { uri: source } : source}
    style={StyleSheet.absoluteFill}
  />
);
