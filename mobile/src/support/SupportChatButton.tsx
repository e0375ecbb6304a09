/*
 * Draws the floating support button and runs its two independent animations. The outer component
 * moves the button up from below the screen when the store's position gets a bottom margin, and it
 * measures the column that the button sits in. That measured width goes down to the inner button,
 * where it starts the animation that opens the label and closes it again. With reduced motion the
 * button jumps to its place and the label stays closed.
 */
import { isWeb, MAX_CONTAINER_WIDTH, useReducedMotion } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { useIsScreenModalOpen } from '@mirvela/ui/src/overlay/layers';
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
import type { SupportButtonPosition } from '../common/support/supportChat';

type Props = {
  isVisible: boolean;
  position: SupportButtonPosition;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
};

/** The button starts below the screen. It slides in as soon as `position.marginBottom` is set. */
const OFFSCREEN_BOTTOM = -200;
const SLIDE_ANIMATION = { duration: 500, easing: Easing.out(Easing.ease) };
const EXPAND_ANIMATION = { duration: 1000, easing: Easing.out(Easing.cubic) };
const EXPANDED_DURATION_MS = 3000;

/**
 * The button that opens the support chat. It floats above all screens, and is hidden while a modal covers the screen.
 */
export function SupportChatButton({ isVisible, position, style, onPress }: Props) {
  const prefersReducedMotion = useReducedMotion();
  const bottomInset = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  const isModalOpen = useIsScreenModalOpen();
  // Stays 0 until the first layout. The label animation waits for a width other than 0, so it
  // can't start before the column is measured.
  const [availableWidth, setAvailableWidth] = useState(0);

  // The two widths are only tested for being set. Until both are non-zero, the button sits at the
  // right edge without the page padding.
  const { marginBottom, containerWidth: maxAppWidth, bodyWidth: windowWidth } = position;
  // A margin of 0 counts as not set and keeps the button off the screen. With a margin of 80 and a
  // bottom inset of 34, the target is 114.
  const targetBottom = marginBottom ? marginBottom + bottomInset : OFFSCREEN_BOTTOM;
  const bottom = useSharedValue(OFFSCREEN_BOTTOM);
  useEffect(() => {
    // The slide starts from the current value, so a later change of the margin or inset moves the
    // button from where it is, not from below the screen.
    bottom.set(prefersReducedMotion ? targetBottom : withTiming(targetBottom, SLIDE_ANIMATION));
  }, [targetBottom, prefersReducedMotion, bottom]);
  // The container is fixed at `bottom: 0` and only moved by the transform. A positive `translateY`
  // points down, hence the minus sign: -200 puts the button 200 below its place, and 114 lifts it
  // by 114.
  const slideStyle = useAnimatedStyle(() => ({ transform: [{ translateY: -bottom.get() }] }));

  return (
    <View style={[styles.layer, isModalOpen && styles.hidden, style]}>
      <View style={styles.column} onLayout={({ nativeEvent }) => setAvailableWidth(nativeEvent.layout.width)}>
        {isVisible && (
          <Animated.View
            style={[
              styles.buttonContainer,
              { right: maxAppWidth && windowWidth ? PAGE.PADDING.HORIZONTAL : 0 },
              slideStyle,
            ]}
          >
            <ExpandingButton expandedWidth={prefersReducedMotion ? 0 : availableWidth} onPress={onPress} />
          </Animated.View>
        )}
      </View>
    </View>
  );
}

/** A round button that shows its label for three seconds and then shrinks to its icon. */
function ExpandingButton({ expandedWidth, onPress }: { expandedWidth: number; onPress: () => void }) {
  const { t } = useLanguage(Namespace.Gapify);
  const { tokens } = useTheme();
  const themedStyles = getThemedStyles(tokens);
  const elevationStyle = useElevation(3);

  const labelWidth = useSharedValue(0);
  useEffect(() => {
    // The whole run takes 5 seconds: 1 to open, 3 open and 1 to close. A width of 0 means either
    // not measured yet or reduced motion, and keeps the label closed. The effect runs again when
    // the width changes, and also when the button is mounted again after `isVisible` was false, so
    // the label then opens once more.
    labelWidth.set(
      expandedWidth
        ? withSequence(
            withTiming(expandedWidth, EXPAND_ANIMATION),
            withDelay(EXPANDED_DURATION_MS, withTiming(0, EXPAND_ANIMATION)),
          )
        : 0,
    );
  }, [expandedWidth, labelWidth]);
  // This is an upper limit and not the width itself. The label stops growing at the width of its
  // text, even while the limit goes on towards the full column, so the text needs no measuring.
  const labelWidthStyle = useAnimatedStyle(() => ({ maxWidth: labelWidth.get() }));

  return (
    <Press
      fadeOnPress
      role="button"
      aria-label={t('BUTTON')}
      style={[styles.button, themedStyles.button, elevationStyle]}
      onPress={onPress}
    >
      <Icon name="Support" size={32} color={tokens.PRIMARY.REGULAR} />
      <Animated.View style={[styles.label, labelWidthStyle]}>
        <Text numberOfLines={1} ellipsizeMode="clip" style={styles.text}>
          {t('BUTTON')}
        </Text>
      </Animated.View>
    </Press>
  );
}

/**
 * The layer covers the whole screen. With `box-none`, it and the column let touches through to the
 * screens below, and only the button takes them.
 */
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', pointerEvents: 'box-none' },
  column: { flex: 1, width: '100%', maxWidth: MAX_CONTAINER_WIDTH, pointerEvents: 'box-none' },
  hidden: { display: 'none' },
  buttonContainer: { position: 'absolute', bottom: 0 },
  button: {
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

const getThemedStyles = themed(({ PRIMARY }) =>
  StyleSheet.create({ button: { backgroundColor: PRIMARY.LIGHT } }),
);
