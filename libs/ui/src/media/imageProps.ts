import type { ImageProps as PictureProps, StyleProp, ViewStyle } from 'react-native';

/** What stands in a picture's place while it loads. */
export enum ImageLoadingType {
  Skeleton,
  Image,
  Indicator,
  None,
}

/** The address of a picture, or one of the app's own. */
export type ImageSource = string | number | null;

export type ImageProps = Omit<PictureProps, 'source' | 'style' | 'src' | 'children'> & {
  source?: ImageSource;
  /** Shows in place of a picture that can't be loaded. */
  errorSource?: ImageSource;
  loadingType?: ImageLoadingType;
  /** The placeholder of `ImageLoadingType.Image`. */
  loadingSource?: ImageSource;
  loadingStyle?: StyleProp<ViewStyle>;
  /** Size and shape of the box, which is there before the picture. */
  style?: StyleProp<ViewStyle>;
  /** Takes the place of `style` around `errorSource`. */
  errorStyle?: StyleProp<ViewStyle>;
  /** Behind picture and placeholder. */
  backgroundColor?: string;
  /** For SVG files: a colour fills the shape of the drawing. */
  uriProps?: { color?: string };
  /** Loads at once, also out of sight, and never shows a moment after its box. */
  eager?: boolean;
};

/** A loaded or loading picture that fills its box. */
export type FillImageProps = Pick<
  ImageProps,
  'alt' | 'resizeMode' | 'onLoad' | 'onError' | 'blurRadius' | 'tintColor' | 'eager'
> & { source: string | number };

/** An SVG file that fills its box. */
export type SvgImageProps = { uri: string; color?: string; alt?: string };
