import type { CSSProperties, SyntheticEvent } from 'react';
import { Image, type ImageLoadEvent, StyleSheet } from 'react-native';
import type { FillProps } from './imageProps';

const FITS = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'scale-down' } as const;

/** The browser's own picture, since that one waits until it comes near the screen. */
export function Fill({ source, eager, ...props }: FillProps) {
  if (typeof source === 'number') return <Image {...props} source={source} style={StyleSheet.absoluteFill} />;

  const { alt = '', resizeMode = 'cover', onLoad, onError } = props;
  const loaded = ({ naturalWidth: width, naturalHeight: height }: HTMLImageElement) =>
    onLoad?.({ nativeEvent: { source: { uri: source, width, height } } } as ImageLoadEvent);
  return (
    <img
      // A stored picture is there before the first paint.
      ref={(element) => {
        if (element?.complete && element.naturalWidth) loaded(element);
      }}
      loading={eager ? 'eager' : 'lazy'}
      fetchPriority={eager ? 'high' : undefined}
      decoding={eager ? 'sync' : undefined}
      draggable={false}
      alt={alt}
      src={source}
      onLoad={({ currentTarget }) => loaded(currentTarget)}
      onError={onError as ((event: SyntheticEvent) => void) | undefined}
      style={{ ...fill, objectFit: FITS[resizeMode as keyof typeof FITS] ?? 'cover' }}
    />
  );
}

export const fill: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%' };
