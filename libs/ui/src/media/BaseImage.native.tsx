import { Image, StyleSheet } from 'react-native';
import type { BaseImageProps } from './imageProps';

export const BaseImage = ({ source, loadsImmediately: _, ...props }: BaseImageProps) => (
  <Image
    {...props}
    source={typeof source === 'string' ? { uri: source } : source}
    style={StyleSheet.absoluteFill}
  />
);
