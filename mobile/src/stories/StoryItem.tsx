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
import { useTileSize } from './tile';

type Props = {
  storyData: StoryRecord;
  /** It is being prepared: its ring breathes. */
  loading: boolean;
  /** What it is called without a title. */
  name: string;
  onPress: () => void;
};

/** A story in the strip. One that she hasn't seen yet has a coloured ring. */
export function StoryItem({ storyData: { title, cover, seen }, loading, name, onPress }: Props) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const still = useReducedMotion();
  return (
    <Press
      role="button"
      aria-label={title || name}
      aria-busy={loading}
      style={[useTileSize(), styles.tile, seen && styles.seen]}
      onPress={onPress}
    >
      {!seen && <Ring breathes={loading && !still} />}
      <View style={[styles.card, seen ? styles.seenCard : styles.newCard]}>
        <Image
          alt=""
          source={cover}
          loadingType={still ? ImageLoadingType.None : ImageLoadingType.Skeleton}
          style={styles.picture}
        />
        {title ? (
          <View style={styles.title}>
            <View style={styles.ground} />
            <Text numberOfLines={1} style={styles.text}>
              {title}
            </Text>
          </View>
        ) : null}
      </View>
    </Press>
  );
}

function Ring({ breathes }: { breathes: boolean }) {
  const { tokens } = useTheme();
  const pulse = useSharedValue(1);
  useEffect(() => {
    const out = withTiming(0.45, { duration: 700, easing: Easing.inOut(Easing.ease) });
    pulse.set(breathes ? withRepeat(out, -1, true) : withTiming(1, { duration: 200 }));
  }, [breathes, pulse]);
  const breath = useAnimatedStyle(() => ({
    opacity: pulse.get(),
    transform: [{ scale: 1 + (pulse.get() - 1) * 0.06 }],
  }));
  return <Animated.View testID="ring" style={[stylesOf(tokens).ring, breath]} />;
}

const stylesOf = themed(({ BACKGROUND, CYCLE, DIVIDER, PRIMARY, TEXT }) => {
  const colours = `linear-gradient(to left, ${PRIMARY.REGULAR}, ${CYCLE.PERIOD.REGULAR})`;
  return StyleSheet.create({
    tile: { borderRadius: 8 },
    seen: { borderWidth: 2, borderColor: DIVIDER },
    ring: {
      ...StyleSheet.absoluteFill,
      borderRadius: 8,
      [isWeb ? 'backgroundImage' : 'experimental_backgroundImage']: colours,
    } as object,
    card: { flex: 1, padding: 2, borderRadius: 6, overflow: 'hidden', backgroundColor: BACKGROUND.WHITE },
    newCard: { margin: 2 },
    seenCard: { margin: 1 },
    picture: { flex: 1, borderRadius: 6 },
    title: { position: 'absolute', right: 2, bottom: 2, left: 2, paddingHorizontal: 4, paddingVertical: 2 },
    // Covers have any colour.
    ground: {
      ...StyleSheet.absoluteFill,
      borderBottomLeftRadius: 6,
      borderBottomRightRadius: 6,
      backgroundColor: BACKGROUND.WHITE,
      opacity: 0.88,
    },
    text: { color: TEXT.REGULAR, textAlign: 'center' },
  });
});
