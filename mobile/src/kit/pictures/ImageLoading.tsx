import { Button } from '@mirvela/ui/src/basics/Button';
import { Image } from '@mirvela/ui/src/media/Image';
import { ImageLoadingType } from '@mirvela/ui/src/media/imageProps';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Row, Section } from '../basics/Section';

const PRODUCT_IMAGES = ['/pictures/pad.png', '/pictures/soap.png', '/pictures/slow.png?again'];

/** Shows images that load slowly, fail to load, or replace each other in the same `Image`. */
export function ImageLoading() {
  const { tokens } = useTheme();
  const [imageIndex, setImageIndex] = useState(0);
  return (
    <Section title="Image">
      <Image testID="slow" alt="دیر" source="/pictures/slow.png" style={styles.wide} />
      <Text testID="below">زیر تصویر</Text>
      <Row>
        <Image testID="broken" alt="خراب" source="/pictures/broken.png" style={styles.small} />
        <Image
          testID="replaced"
          source="/pictures/broken.png?again"
          errorSource="/pictures/instead.png"
          style={styles.small}
        />
        <Image
          testID="resized"
          alt="کوچک"
          source={resizeImage('/pictures/resized.png', { width: 200 })}
          style={styles.small}
        />
        <Image testID="drawing" alt="نقش" source="/pictures/drawing.svg" style={styles.small} />
        <Image
          testID="filled"
          alt="نقش یک‌رنگ"
          source="/pictures/drawing.svg"
          uriProps={{ color: tokens.PRIMARY.REGULAR }}
          style={styles.small}
        />
      </Row>
      <Row>
        <Image testID="product" source={PRODUCT_IMAGES[imageIndex]} style={styles.small} />
        <Image
          loadingType={ImageLoadingType.None}
          source={PRODUCT_IMAGES[imageIndex]}
          backgroundColor="transparent"
          resizeMode="contain"
          style={styles.small}
        />
        <Button label="بعدی" onPress={() => setImageIndex((imageIndex + 1) % PRODUCT_IMAGES.length)} />
      </Row>
    </Section>
  );
}

const styles = StyleSheet.create({
  wide: { width: '100%', aspectRatio: 1.5, borderRadius: 12 },
  small: { width: 60, height: 60, borderRadius: 8 },
});
