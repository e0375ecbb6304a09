import { Image } from '@mirvela/ui/src/media/Image';
import { ImageLoadingType } from '@mirvela/ui/src/media/imageProps';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { StyleSheet, View } from 'react-native';
import { SLIDE_IMAGE_WIDTH, THUMBNAIL_WIDTH } from '../imageWidths';
import type { PictureState } from './usePictures';

type Props = PictureState & {
  file: string;
  /** A slide that comes next loads out of sight. */
  isShown: boolean;
  onLoad: () => void;
  onError: () => void;
};

/** A slide's picture over its thumbnail, which shows until it has come. */
export function StoryPicture({ file, isShown, attempt, status, onLoad, onError }: Props) {
  const look = {
    alt: '',
    eager: true,
    loadingType: ImageLoadingType.None,
    backgroundColor: 'transparent',
    style: StyleSheet.absoluteFill,
  };
  const source = (width: number) => file && resizeImage(file, { width });
  const picture = source(SLIDE_IMAGE_WIDTH);
  // Browsers join a second request for an address to the first one, and that may hang.
  const again = attempt && picture && `${picture}${picture.includes('?') ? '&' : '?'}attempt=${attempt}`;
  return (
    <View style={[styles.picture, !isShown && styles.hidden]}>
      <Image {...look} source={source(THUMBNAIL_WIDTH)} />
      <View style={[StyleSheet.absoluteFill, status !== 'loaded' && styles.hidden]}>
        <Image {...look} source={again || picture} onLoad={onLoad} onError={onError} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // No seam shows at the edges of the cube.
  picture: { ...StyleSheet.absoluteFill, transform: [{ scaleX: 1.01 }] },
  hidden: { opacity: 0 },
});
