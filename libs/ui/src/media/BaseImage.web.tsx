import { type CSSProperties, useRef } from 'react';
import type { ImageErrorEvent, ImageLoadEvent } from 'react-native';
import type { BaseImageProps } from './imageProps';

const OBJECT_FIT_BY_RESIZE_MODE = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'scale-down',
} as const;

/** Uses `<img>` instead of React Native's `Image`, because only `<img>` can wait until it is near the screen to load. */
export function BaseImage({ source, loadsImmediately, ...props }: BaseImageProps) {
  const { alt = '', resizeMode = 'cover', onLoadStart, onLoad, onError, onLoadEnd } = props;
  const loadingState = useRef<'notReported' | 'started' | 'ended'>('notReported');
  const reportLoaded = ({ naturalWidth: width, naturalHeight: height }: HTMLImageElement) => {
    if (loadingState.current === 'ended') return;
    loadingState.current = 'ended';
    onLoad?.({ nativeEvent: { source: { uri: String(source), width, height } } } as ImageLoadEvent);
    onLoadEnd?.();
  };
  return (
    <img
      ref={(element) => {
        if (element && loadingState.current === 'notReported') {
          loadingState.current = 'started';
          onLoadStart?.();
        }
        // A cached image is complete before the first paint. Report it now, so that no placeholder flashes up.
        if (element?.complete && element.naturalWidth) reportLoaded(element);
      }}
      loading={loadsImmediately ? 'eager' : 'lazy'}
      fetchPriority={loadsImmediately ? 'high' : undefined}
      decoding={loadsImmediately ? 'sync' : undefined}
      draggable={false}
      alt={alt}
      // Only phones have numbers as image sources. In browsers they fail to load, like any wrong URL.
      src={String(source)}
      onLoad={({ currentTarget }) => reportLoaded(currentTarget)}
      onError={(event) => {
        loadingState.current = 'ended';
        onError?.(event as unknown as ImageErrorEvent);
        onLoadEnd?.();
      }}
      style={{
        ...fillStyle,
        objectFit: OBJECT_FIT_BY_RESIZE_MODE[resizeMode as keyof typeof OBJECT_FIT_BY_RESIZE_MODE] ?? 'cover',
      }}
    />
  );
}

export const fillStyle: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%' };
