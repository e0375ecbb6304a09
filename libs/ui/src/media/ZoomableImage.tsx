import { useState } from 'react';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { Image } from './Image';
import { ImageLoadingType, type ImageSource } from './imageProps';
import { preventTwoFingerScroll } from './preventTwoFingerScroll';
import { clampToEdges, UNZOOMED, type ZoomTransform, zoomAt } from './zoom';

export const MAX_SCALE = 2.75;
/** With more fingers than this, a zoomed image can't be moved. */
export const MAX_PAN_POINTERS = 2;

type Props = {
  imageUri: ImageSource;
  imageStyle?: StyleProp<ViewStyle>;
  maxScale?: number;
  alt?: string;
  /** A smaller image that is shown until the large one has loaded. */
  preview?: ImageSource;
};

/** Zooms by pinch and by double tap. While the image is zoomed, a swipe moves the image and not the gallery around it. */
export function ZoomableImage({ imageUri, imageStyle, maxScale = MAX_SCALE, alt, preview }: Props) {
  const [isZoomed, setZoomed] = useState(false);
  const viewSize = useSharedValue({ width: 0, height: 0 });
  const imageLayout = useSharedValue({ width: 0, height: 0 });
  const transform = useSharedValue<ZoomTransform>(UNZOOMED);
  const transformStyle = useAnimatedStyle(() => {
    const { scale, x, y } = transform.get();
    return { transform: [{ translateX: x }, { translateY: y }, { scale }] };
  });

  const getZoomedTransform = (zoomFactor: number, x: number, y: number) => {
    'worklet';
    const { width, height } = viewSize.get();
    const focalPoint = { x: x - width / 2, y: y - height / 2 };
    return clampToEdges(
      zoomAt(transform.get(), zoomFactor, focalPoint, maxScale),
      imageLayout.get(),
      viewSize.get(),
    );
  };
  const pinch = Gesture.Pinch()
    .onChange(({ scaleChange, focalX, focalY }) =>
      transform.set(getZoomedTransform(scaleChange, focalX, focalY)),
    )
    .onFinalize(() => scheduleOnRN(setZoomed, transform.get().scale > 1));
  const pan = Gesture.Pan()
    .enabled(isZoomed)
    .maxPointers(MAX_PAN_POINTERS)
    .onChange(({ changeX, changeY }) => {
      const { scale, x, y } = transform.get();
      transform.set(
        clampToEdges({ scale, x: x + changeX, y: y + changeY }, imageLayout.get(), viewSize.get()),
      );
    });
  // A mouse can't pinch, so it needs the double click to zoom.
  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .maxDistance(10)
    .onEnd(({ x, y }) => {
      const newTransform = transform.get().scale > 1 ? UNZOOMED : getZoomedTransform(maxScale, x, y);
      transform.set(withTiming(newTransform));
      scheduleOnRN(setZoomed, newTransform.scale > 1);
    });

  return (
    <GestureDetector
      gesture={Gesture.Simultaneous(pinch, pan, doubleTap)}
      touchAction={isZoomed ? 'none' : 'pan-x'}
    >
      <View
        ref={preventTwoFingerScroll}
        collapsable={false}
        style={styles.container}
        onLayout={({ nativeEvent }: LayoutChangeEvent) => viewSize.set(nativeEvent.layout)}
        // Keep touches on the image from reaching a pressable parent.
        onStartShouldSetResponder={() => true}
      >
        <Animated.View
          style={transformStyle}
          onLayout={({ nativeEvent }) => imageLayout.set(nativeEvent.layout)}
        >
          <Image
            source={imageUri}
            alt={alt}
            {...(preview && {
              loadingType: ImageLoadingType.Image,
              loadingSource: preview,
              loadingStyle: StyleSheet.absoluteFill,
            })}
            style={imageStyle}
          />
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
});
