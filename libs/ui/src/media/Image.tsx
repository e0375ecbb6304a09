import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Skeleton, SkeletonContainer } from '../basics/Skeleton';
import { useTheme } from '../theme/useTheme';
import { BaseImage } from './BaseImage';
import { ImageLoadingType, type ImageProps, type PhoneImageProps } from './imageProps';
import { SvgImage } from './SvgImage';

/** Shows a placeholder while the image loads. The box has its final size from the start, so the page doesn't move. */
export function Image({ source, ...props }: ImageProps) {
  // Lists reuse their rows. The key resets the state for a new source, so that the old image is never shown.
  return typeof source === 'string' && /\.svg\s*$/i.test(source) ? (
    <VectorImage key={source} {...props} uri={source} />
  ) : (
    <BitmapImage key={source} {...props} source={source} />
  );
}

function VectorImage({
  uri,
  uriProps: svgOptions,
  alt,
  width,
  height,
  borderRadius,
  backgroundColor = 'transparent',
  style,
  testID,
}: ImageProps & { uri: string }) {
  return (
    <View testID={testID} style={[styles.box, { width, height, borderRadius, backgroundColor }, style]}>
      <SvgImage uri={uri} alt={alt} color={svgOptions?.color} />
    </View>
  );
}

type LoadingState = 'loading' | 'loaded' | 'failed' | 'replacedByErrorSource';

function BitmapImage({
  source,
  errorSource,
  loadingType = ImageLoadingType.Skeleton,
  loadingSource,
  loadingStyle,
  width,
  height,
  borderRadius,
  backgroundColor,
  style,
  errorStyle,
  alt,
  resizeMode,
  blurRadius,
  tintColor,
  onLoad,
  onError,
  onLoadStart,
  onLoadEnd,
  onProgress,
  onPartialLoad,
  fadeDuration,
  progressiveRenderingEnabled,
  resizeMethod,
  loadsImmediately,
  uriProps: _,
  ...props
}: ImageProps) {
  const { tokens } = useTheme();
  const phoneImageProps: PhoneImageProps = {
    onLoadStart,
    onLoadEnd,
    onProgress,
    onPartialLoad,
    fadeDuration,
    progressiveRenderingEnabled,
    resizeMethod,
  };
  const [state, setState] = useState<LoadingState>('loading');
  const isLoading = state === 'loading' && !!source;
  const showsErrorSource = state === 'replacedByErrorSource' && !!errorSource;
  const visibleSource = showsErrorSource ? errorSource : source;
  // The skeleton appears after a short delay. Keep the background transparent until then. Otherwise a grey area would
  // flash up before a cached image.
  const placeholderColor =
    isLoading && loadingType === ImageLoadingType.Skeleton ? 'transparent' : tokens.DEACTIVE.LIGHT;

  return (
    <View
      {...props}
      style={[
        styles.box,
        { width, height, borderRadius, backgroundColor: backgroundColor ?? placeholderColor },
        showsErrorSource && errorStyle ? errorStyle : style,
      ]}
    >
      {!!visibleSource && (
        <View style={[StyleSheet.absoluteFill, state === 'failed' && styles.invisible]}>
          <BaseImage
            {...phoneImageProps}
            key={visibleSource}
            source={visibleSource}
            alt={alt}
            resizeMode={resizeMode}
            blurRadius={blurRadius}
            tintColor={tintColor}
            loadsImmediately={loadsImmediately}
            onLoad={(event) => {
              if (state !== 'loading') return;
              setState('loaded');
              onLoad?.(event);
            }}
            onError={(event) => {
              setState(errorSource && state === 'loading' ? 'replacedByErrorSource' : 'failed');
              onError?.(event);
            }}
          />
        </View>
      )}
      {isLoading && (
        <View style={[StyleSheet.absoluteFill, styles.placeholder, { borderRadius, backgroundColor }]}>
          {loadingType === ImageLoadingType.Skeleton && (
            <Delayed>
              <SkeletonContainer animation="pulse" speed={1000} style={StyleSheet.absoluteFill}>
                <Skeleton style={StyleSheet.absoluteFill} />
              </SkeletonContainer>
            </Delayed>
          )}
          {loadingType === ImageLoadingType.Image && !!loadingSource && (
            <View style={[styles.loadingImage, loadingStyle]}>
              <BaseImage source={loadingSource} resizeMode="contain" />
            </View>
          )}
        </View>
      )}
    </View>
  );
}

const SKELETON_DELAY_MS = 100;

function Delayed({ children }: { children: ReactNode }) {
  const [isVisible, setVisible] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setVisible, SKELETON_DELAY_MS, true);
    return () => clearTimeout(timer);
  }, []);
  return isVisible && children;
}

const styles = StyleSheet.create({
  box: { position: 'relative', overflow: 'hidden' },
  invisible: { opacity: 0 },
  placeholder: { alignItems: 'center', justifyContent: 'center' },
  loadingImage: { width: 100, height: 100 },
});
