/*
 * Draws the support button that floats over the screens. The given dimensions decide its height,
 * and a shared value slides it there from below the screen. The width of the column is measured
 * and passed to the pill, which unfolds its label up to that width and folds it again. With
 * reduced motion, the button takes its place at once and the label stays folded.
 */
import { isWeb, MAX_CONTAINER_WIDTH, useReducedMotion } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { useIsScreenLayerOpen } from '@mirvela/ui/src/overlay/layers';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useElevation } from '@mirvela/ui/src/theme/useElevation';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useContext, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import type { SupportChatDimensions } from '../common/support/supportChat';

type Props = {
  isShown: boolean;
  dimensions: SupportChatDimensions;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
};

/** Until it has a place it waits below the screen. */
const AWAY = -200;
const SLIDE = { duration: 500, easing: Easing.out(Easing.ease) };
const FOLD = { duration: 1000, easing: Easing.out(Easing.cubic) };
const STAYS_OPEN = 3000;

/** Stands over every screen, and beneath all that lies over one. What is beside it can be pressed as ever. */
export function FloatingButton({ isShown, dimensions, style, onPress }: Props) {
  const still = useReducedMotion();
  // Read from the context directly, because `useSafeAreaInsets` throws without a provider. Here
  // the inset is then 0.
  const edge = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  const isCovered = useIsScreenLayerOpen();
  // Stays 0 until the first layout. The pill takes 0 as "stay folded", so it can't unfold before
  // the width is known.
  const [width, setWidth] = useState(0);

  const { marginBottom, containerWidth, bodyWidth } = dimensions;
  // A margin of 0 counts as no place. A margin of 90 with an inset of 34 gives 124.
  const place = marginBottom ? marginBottom + edge : AWAY;
  // Lives outside the `isShown` condition. A button that is shown again stands at its last height,
  // while its pill is mounted anew and unfolds again.
  const bottom = useSharedValue(AWAY);
  useEffect(() => {
    bottom.set(still ? place : withTiming(place, SLIDE));
  }, [place, still, bottom]);
  // `bottom` is a height above the lower edge, but `translateY` grows downwards, hence the minus.
  // A height of 124 moves the button up by 124, and `AWAY` moves it down by 200.
  const moving = useAnimatedStyle(() => ({ transform: [{ translateY: -bottom.get() }] }));

  return (
    <View style={[styles.layer, isCovered && styles.covered, style]}>
      <View style={styles.column} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
        {isShown && (
          <Animated.View
            style={[
              styles.place,
              { right: containerWidth && bodyWidth ? PAGE.PADDING.HORIZONTAL : 0 },
              moving,
            ]}
          >
            <Pill width={still ? 0 : width} onPress={onPress} />
          </Animated.View>
        )}
      </View>
    </View>
  );
}

/** Opens out to say that someone is there, and folds to a circle again. */
function Pill({ width, onPress }: { width: number; onPress: () => void }) {
  const { t } = useLanguage(Namespace.Gapify);
  const { tokens } = useTheme();
  const looks = stylesOf(tokens);
  const lifted = useElevation(3);

  const open = useSharedValue(0);
  useEffect(() => {
    // Unfolds in one second, stays for three and folds in one. A new width starts the sequence
    // again.
    open.set(width ? withSequence(withTiming(width, FOLD), withDelay(STAYS_OPEN, withTiming(0, FOLD))) : 0);
  }, [width, open]);
  // An upper limit instead of a width, so the text needn't be measured. The label stops growing at
  // its own width even if the limit rises further.
  const opening = useAnimatedStyle(() => ({ maxWidth: open.get() }));

  return (
    <Press
      fadeOnPress
      role="button"
      aria-label={t('BUTTON')}
      style={[styles.pill, looks.pill, lifted]}
      onPress={onPress}
    >
      <Icon name="Support" size={32} color={tokens.PRIMARY.REGULAR} />
      <Animated.View style={[styles.label, opening]}>
        <Text numberOfLines={1} ellipsizeMode="clip" style={styles.text}>
          {t('BUTTON')}
        </Text>
      </Animated.View>
    </Press>
  );
}

/**
 * Folded, the pill is a circle: the icon's 32 plus twice the padding of 12 gives 56, the same as
 * the minimum height. `box-none` lets presses beside the button reach the screen below.
 */
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', pointerEvents: 'box-none' },
  column: { flex: 1, width: '100%', maxWidth: MAX_CONTAINER_WIDTH, pointerEvents: 'box-none' },
  covered: { display: 'none' },
  place: { position: 'absolute', bottom: 0 },
  pill: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 56,
    minHeight: 56,
    paddingHorizontal: 12,
    borderRadius: 56,
  },
  label: { overflow: 'hidden' },
  text: {
    paddingHorizontal: 8,
    fontFamily: FONTS.PERSIAN.BOLD,
    fontSize: 16,
    lineHeight: 25,
    ...(isWeb && ({ textOverflow: 'clip' } as object)),
  },
});

const stylesOf = themed(({ PRIMARY }) => StyleSheet.create({ pill: { backgroundColor: PRIMARY.LIGHT } }));
