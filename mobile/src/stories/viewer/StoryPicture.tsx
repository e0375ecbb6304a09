import { Image } from '@mirvela/ui/src/media/Image';
import { ImageLoadingType } from '@mirvela/ui/src/media/imageProps';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { StyleSheet, View } from 'react-native';
import { SLIDE_IMAGE_WIDTH, THUMBNAIL_WIDTH } from '../imageWidths';
import type { PictureState } from './usePictureLoadingStates';

type Props = PictureState & {
  originalUrl: string;
  /** `false` for the next slide: its picture loads while it is hidden. */
  isVisible: boolean;
  onLoad: () => void;
  onError: () => void;
};

/** The picture of a slide. Its thumbnail is shown until it has loaded. */
export function StoryPicture({ originalUrl, isVisible, retryCount, status, onLoad, onError }: Props) {
  const sharedImageProps = {
    alt: '',
    loadsImmediately: true,
    loadingType: ImageLoadingType.None,
    backgroundColor: 'transparent',
    style: StyleSheet.absoluteFill,
  };
  const getUrl = (width: number) => originalUrl && resizeImage(originalUrl, { width });
  const pictureUrl = getUrl(SLIDE_IMAGE_WIDTH);
  // Change the URL for each retry. Browsers combine requests for the same URL, so a retry would wait for the request
  // that hangs.
  const retryUrl =
    retryCount && pictureUrl && `${pictureUrl}${pictureUrl.includes('?') ? '&' : '?'}attempt=${retryCount}`;
  return (
    <View style={[styles.picture, !isVisible && styles.hidden]}>
      <Image {...sharedImageProps} source={getUrl(THUMBNAIL_WIDTH)} />
      <View style={[StyleSheet.absoluteFill, status !== 'loaded' && styles.hidden]}>
        <Image {...sharedImageProps} source={retryUrl || pictureUrl} onLoad={onLoad} onError={onError} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // The picture is slightly wider than the face. Otherwise, a gap is visible between two faces of the cube.
  picture: { ...StyleSheet.absoluteFill, transform: [{ scaleX: 1.01 }] },
  hidden: { opacity: 0 },
});
