import { Image, StyleSheet } from 'react-native';
import type { FillImageProps } from './imageProps';

export const FillImage = ({ source, eager: _, ...props }: FillImageProps) => (
  <Image
    {...props}
    source={typeof source === 'string' ? { uri: source } : source}
    style={StyleSheet.absoluteFill}
  />
);
