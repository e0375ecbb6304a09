import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Skeleton, SkeletonContainer } from '../basics/Skeleton';
import { useTheme } from '../theme/useTheme';
import { FillImage } from './FillImage';
import { ImageLoadingType, type ImageProps } from './imageProps';
import { SvgImage } from './SvgImage';

/** A picture in a box of its own size, behind a placeholder until it has loaded. */
export function Image({ source, ...props }: ImageProps) {
  if (typeof source === 'string' && /\.svg\s*$/i.test(source)) return <Vector {...props} uri={source} />;
  // Another picture starts anew: a row that is used again never shows what stood there before.
  return <Bitmap key={source} {...props} source={source} />;
}

function Vector({
  uri,
  uriProps,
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
      <SvgImage uri={uri} alt={alt} color={uriProps?.color} />
    </View>
  );
}

type State = 'loading' | 'loaded' | 'failed' | 'replaced';

function Bitmap({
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
  eager,
  uriProps: _,
  ...props
}: ImageProps) {
  const { tokens } = useTheme();
  const [state, setState] = useState<State>('loading');
  const isLoading = state === 'loading' && !!source;
  const isReplaced = state === 'replaced' && !!errorSource;
  const shown = isReplaced ? errorSource : source;
  // What is stored comes before the skeleton does, and nothing may flash in between.
  const ground =
    isLoading && loadingType === ImageLoadingType.Skeleton ? 'transparent' : tokens.DEACTIVE.LIGHT;

  return (
    <View
      {...props}
      style={[
        styles.box,
        { width, height, borderRadius, backgroundColor: backgroundColor ?? ground },
        isReplaced && errorStyle ? errorStyle : style,
      ]}
    >
      {!!shown && (
        <View style={[StyleSheet.absoluteFill, state === 'failed' && styles.failed]}>
          <FillImage
            key={shown}
            source={shown}
            alt={alt}
            resizeMode={resizeMode}
            blurRadius={blurRadius}
            tintColor={tintColor}
            eager={eager}
            onLoad={(event) => {
              if (state !== 'loading') return;
              setState('loaded');
              onLoad?.(event);
            }}
            onError={(event) => {
              setState(errorSource && !onError && state === 'loading' ? 'replaced' : 'failed');
              onError?.(event);
            }}
          />
        </View>
      )}
      {isLoading && (
        <View style={[StyleSheet.absoluteFill, styles.placeholder, { borderRadius, backgroundColor }]}>
          {loadingType === ImageLoadingType.Skeleton && (
            <Late>
              <SkeletonContainer animation="pulse" speed={1000} style={StyleSheet.absoluteFill}>
                <Skeleton style={StyleSheet.absoluteFill} />
              </SkeletonContainer>
            </Late>
          )}
          {loadingType === ImageLoadingType.Image && !!loadingSource && (
            <View style={[styles.loading, loadingStyle]}>
              <FillImage source={loadingSource} resizeMode="contain" />
            </View>
          )}
        </View>
      )}
    </View>
  );
}

const PLACEHOLDER_DELAY = 100;

function Late({ children }: { children: ReactNode }) {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setLate, PLACEHOLDER_DELAY, true);
    return () => clearTimeout(timer);
  }, []);
  return isLate && children;
}

const styles = StyleSheet.create({
  box: { position: 'relative', overflow: 'hidden' },
  failed: { opacity: 0 },
  placeholder: { alignItems: 'center', justifyContent: 'center' },
  loading: { width: 100, height: 100 },
});
