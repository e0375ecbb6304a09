import type { CSSProperties, SyntheticEvent } from 'react';
import type { ImageLoadEvent } from 'react-native';
import type { FillImageProps } from './imageProps';

const FITS = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'scale-down' } as const;

/** The browser's own picture, since that one waits until it comes near the screen. */
export function FillImage({ source, eager, ...props }: FillImageProps) {
  const { alt = '', resizeMode = 'cover', onLoad, onError } = props;
  const loaded = ({ naturalWidth: width, naturalHeight: height }: HTMLImageElement) =>
    onLoad?.({ nativeEvent: { source: { uri: String(source), width, height } } } as ImageLoadEvent);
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
      // A number names no picture here: it fails like any wrong address.
      src={String(source)}
      onLoad={({ currentTarget }) => loaded(currentTarget)}
      onError={onError as ((event: SyntheticEvent) => void) | undefined}
      style={{ ...fillStyle, objectFit: FITS[resizeMode as keyof typeof FITS] ?? 'cover' }}
    />
  );
}

export const fillStyle: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%' };
