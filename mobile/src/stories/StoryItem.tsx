/*
 * Draws a story's cover as a pressable tile and marks by its edge whether the story has been seen.
 * An unseen story gets a gradient ring behind the card, and a seen one a plain border instead.
 * While the story opens, the parent sets `loading`, which makes the ring pulse unless the user
 * prefers reduced motion. The pulse is one shared value that drives both opacity and scale.
 */
import { isWeb, useReducedMotion } from '@mirvela/core';
import type { StoryRecord } from '@mirvela/data/src/stories/types';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Image } from '@mirvela/ui/src/media/Image';
import { ImageLoadingType } from '@mirvela/ui/src/media/imageProps';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { useTileSize } from './useTileSize';

type Props = {
  storyData: StoryRecord;
  /** Whether the story is being opened. Meanwhile, its ring pulses. */
  loading: boolean;
  /** The label for screen readers if the story has no title. */
  fallbackLabel: string;
  onPress: () => void;
};

/** The tile of a story. If the user hasn't seen the story yet, the tile has a coloured ring. */
export function StoryItem({
  storyData: { title, cover, seen },
  loading: isOpening,
  fallbackLabel,
  onPress,
}: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // Stops the pulse and the cover's skeleton. `aria-busy` doesn't depend on it, so screen readers
  // still learn that the story is opening.
  const prefersReducedMotion = useReducedMotion();
  // The ring must come before the card: it fills the whole tile, and the card then covers all but
  // the edge. An empty title counts as missing, both for the label and for the caption.
  return (
    <Press
      role="button"
      aria-label={title || fallbackLabel}
      aria-busy={isOpening}
      style={[useTileSize(), styles.tile, seen && styles.seen]}
      onPress={onPress}
    >
      {!seen && <Ring isPulsing={isOpening && !prefersReducedMotion} />}
      <View style={[styles.card, seen ? styles.seenCard : styles.newCard]}>
        <Image
          alt=""
          source={cover}
          loadingType={prefersReducedMotion ? ImageLoadingType.None : ImageLoadingType.Skeleton}
          style={styles.picture}
        />
        {title ? (
          <View style={styles.title}>
            <View style={styles.titleBackground} />
            <Text numberOfLines={1} style={styles.text}>
              {title}
            </Text>
          </View>
        ) : null}
      </View>
    </Press>
  );
}

function Ring({ isPulsing }: { isPulsing: boolean }) {
  const { tokens } = useTheme();
  const pulse = useSharedValue(1);
  // Runs again when `isPulsing` changes. The new animation replaces the running one and starts
  // from the current value, so a pulse that is stopped halfway returns smoothly to 1.
  useEffect(() => {
    const fadeOut = withTiming(0.45, { duration: 700, easing: Easing.inOut(Easing.ease) });
    // -1 repeats without end, and `true` plays every second run backwards, so a full pulse takes 2
    // × 700 = 1400 ms.
    pulse.set(isPulsing ? withRepeat(fadeOut, -1, true) : withTiming(1, { duration: 200 }));
  }, [isPulsing, pulse]);
  // The scale follows the opacity weakly. At the lowest value, 0.45, it is 1 - 0.55 × 0.06 =
  // 0.967, and at 1 the ring has its full size.
  const pulseStyle = useAnimatedStyle(() => ({
    opacity: pulse.get(),
    transform: [{ scale: 1 + (pulse.get() - 1) * 0.06 }],
  }));
  return <Animated.View testID="ring" style={[getStyles(tokens).ring, pulseStyle]} />;
}

const getStyles = themed(({ BACKGROUND, CYCLE, DIVIDER, PRIMARY, TEXT }) => {
  const gradient = `linear-gradient(to left, ${PRIMARY.REGULAR}, ${CYCLE.PERIOD.REGULAR})`;
  // The `margin` of `newCard` is the visible width of the ring, 2. A seen tile has a border of 2
  // and a margin of 1 instead. The cast is needed because the key of the gradient is computed per
  // platform.
  return StyleSheet.create({
    tile: { borderRadius: 8 },
    seen: { borderWidth: 2, borderColor: DIVIDER },
    ring: {
      ...StyleSheet.absoluteFill,
      borderRadius: 8,
      [isWeb ? 'backgroundImage' : 'experimental_backgroundImage']: gradient,
    } as object,
    card: { flex: 1, padding: 2, borderRadius: 6, overflow: 'hidden', backgroundColor: BACKGROUND.WHITE },
    newCard: { margin: 2 },
    seenCard: { margin: 1 },
    picture: { flex: 1, borderRadius: 6 },
    title: { position: 'absolute', right: 2, bottom: 2, left: 2, paddingHorizontal: 4, paddingVertical: 2 },
    // Covers can have any colour. Without this background, some titles would be unreadable.
    titleBackground: {
      ...StyleSheet.absoluteFill,
      borderBottomLeftRadius: 6,
      borderBottomRightRadius: 6,
      backgroundColor: BACKGROUND.WHITE,
      opacity: 0.88,
    },
    text: { color: TEXT.REGULAR, textAlign: 'center' },
  });
});
