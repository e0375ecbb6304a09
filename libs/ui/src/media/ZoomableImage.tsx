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
/** More fingers than these don't move a zoomed picture. */
export const MAX_PAN_POINTERS = 2;

type Props = {
  imageUri: ImageSource;
  imageStyle?: StyleProp<ViewStyle>;
  maxScale?: number;
  alt?: string;
  /** A smaller copy, which shows until the picture has come. */
  preview?: ImageSource;
};

/** A picture to look at closely. While it is zoomed, swipes move it and not what it stands in. */
export function ZoomableImage({ imageUri, imageStyle, maxScale = MAX_SCALE, alt, preview }: Props) {
  const [isZoomed, setZoomed] = useState(false);
  const view = useSharedValue({ width: 0, height: 0 });
  const picture = useSharedValue({ width: 0, height: 0 });
  const place = useSharedValue<ZoomTransform>(UNZOOMED);
  const look = useAnimatedStyle(() => {
    const { scale, x, y } = place.get();
    return { transform: [{ translateX: x }, { translateY: y }, { scale }] };
  });

  const zoomed = (factor: number, x: number, y: number) => {
    'worklet';
    const { width, height } = view.get();
    const focus = { x: x - width / 2, y: y - height / 2 };
    return clampToEdges(zoomAt(place.get(), factor, focus, maxScale), picture.get(), view.get());
  };
  const pinch = Gesture.Pinch()
    .onChange(({ scaleChange, focalX, focalY }) => place.set(zoomed(scaleChange, focalX, focalY)))
    .onFinalize(() => scheduleOnRN(setZoomed, place.get().scale > 1));
  const pan = Gesture.Pan()
    .enabled(isZoomed)
    .maxPointers(MAX_PAN_POINTERS)
    .onChange(({ changeX, changeY }) => {
      const { scale, x, y } = place.get();
      place.set(clampToEdges({ scale, x: x + changeX, y: y + changeY }, picture.get(), view.get()));
    });
  // The way in and out for a mouse.
  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .maxDistance(10)
    .onEnd(({ x, y }) => {
      const next = place.get().scale > 1 ? UNZOOMED : zoomed(maxScale, x, y);
      place.set(withTiming(next));
      scheduleOnRN(setZoomed, next.scale > 1);
    });

  return (
    <GestureDetector
      gesture={Gesture.Simultaneous(pinch, pan, doubleTap)}
      touchAction={isZoomed ? 'none' : 'pan-x'}
    >
      <View
        ref={preventTwoFingerScroll}
        collapsable={false}
        style={styles.view}
        onLayout={({ nativeEvent }: LayoutChangeEvent) => view.set(nativeEvent.layout)}
        // No touch reaches what lies beneath.
        onStartShouldSetResponder={() => true}
      >
        <Animated.View style={look} onLayout={({ nativeEvent }) => picture.set(nativeEvent.layout)}>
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
  view: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
});
