import type { ImageProps as NativeImageProps, StyleProp, ViewStyle } from 'react-native';

/** The placeholder of an image that is still loading. */
export enum ImageLoadingType {
  Skeleton,
  Image,
  Indicator,
  None,
}

/** A URL, or the number that the bundler gives to an image file of the app. */
export type ImageSource = string | number | null;

export type ImageProps = Omit<NativeImageProps, 'source' | 'style' | 'src' | 'children'> & {
  source?: ImageSource;
  /** Shown if `source` can't be loaded. */
  errorSource?: ImageSource;
  loadingType?: ImageLoadingType;
  /** The placeholder image. It is only used with `ImageLoadingType.Image`. */
  loadingSource?: ImageSource;
  loadingStyle?: StyleProp<ViewStyle>;
  /** Must contain the size, unless `width` and `height` are set. Otherwise the page moves when the image has loaded. */
  style?: StyleProp<ViewStyle>;
  /** Replaces `style` while `errorSource` is shown. */
  errorStyle?: StyleProp<ViewStyle>;
  /** Visible while the image loads, and through its transparent parts. */
  backgroundColor?: string;
  /** Options for SVG files, not for the URL: `color` replaces all colours of the drawing. */
  uriProps?: { color?: string };
  /** For images at the top of a page: loads them first. By default, browsers wait until an image is near the screen. */
  loadsImmediately?: boolean;
};

/** Browsers ignore these props, except for `onLoadStart` and `onLoadEnd`. */
export type PhoneImageProps = Pick<
  ImageProps,
  | 'onLoadStart'
  | 'onLoadEnd'
  | 'onProgress'
  | 'onPartialLoad'
  | 'fadeDuration'
  | 'progressiveRenderingEnabled'
  | 'resizeMethod'
>;

export type BaseImageProps = PhoneImageProps &
  Pick<
    ImageProps,
    'alt' | 'resizeMode' | 'onLoad' | 'onError' | 'blurRadius' | 'tintColor' | 'loadsImmediately'
  > & { source: string | number };

export type SvgImageProps = { uri: string; color?: string; alt?: string };
