import { isTouchDevice, isWeb, SCROLL_BAR_PADDING, useReducedMotion } from '@mirvela/core';
import { type Ref, useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { HorizontalScroll } from '../basics/HorizontalScroll';
import { HAIRLINE } from '../basics/hairline';
import type { HorizontalScrollHandle } from '../basics/horizontalScrollProps';
import { Press } from '../basics/Press';
import { PAGE } from '../basics/page';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';

const HEIGHT = 48;
// A scroll bar with a place of its own needs no room among the chips.
const ROOM_BELOW = isTouchDevice || SCROLL_BAR_PADDING ? 15 : 4;

type Props<Id> = {
  /** What holds the row. */
  ref?: Ref<View>;
  items: { id: Id; label: string }[];
  activeItem?: Id;
  onItemPress?: (id: Id) => void;
  /** Fades the bar, which keeps its room. */
  show?: boolean;
  /** Whoever holds the bar leaves room under it. */
  hasBottomPadding?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Names the parts of a long page and keeps the present one in the middle. */
export function TagsScroller<Id extends string | number>({
  ref,
  items,
  activeItem,
  onItemPress,
  show = true,
  hasBottomPadding = false,
  style,
}: Props<Id>) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const still = useReducedMotion();
  const strip = useRef<HorizontalScrollHandle>(null);
  const [width, setWidth] = useState(0);
  const active = items.findIndex(({ id }) => id === activeItem);

  useEffect(() => {
    if (width && active >= 0) strip.current?.scrollToChild(active);
  }, [active, width]);

  return (
    <Animated.View
      aria-hidden={!show}
      style={[style, styles.bar, { transitionDuration: still ? 0 : 250 }, !show && styles.hidden]}
    >
      <View ref={ref} style={styles.middle}>
        <HorizontalScroll
          ref={strip}
          role="tablist"
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
          style={styles.strip}
          contentContainerStyle={[styles.row, !hasBottomPadding && styles.roomBelow]}
        >
          {items.map(({ id, label }) => {
            const isActive = id === activeItem;
            return (
              <Press
                key={id}
                fadeOnPress
                role="tab"
                aria-selected={isActive}
                style={[styles.chip, isActive && styles.activeChip]}
                onPress={() => onItemPress?.(id)}
              >
                <Text style={[styles.label, isActive && styles.activeLabel]}>{label}</Text>
              </Press>
            );
          })}
        </HorizontalScroll>
      </View>
    </Animated.View>
  );
}

const stylesOf = themed(({ BACKGROUND, BORDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    bar: { transitionProperty: isWeb ? ['opacity', 'visibility'] : 'opacity' } as object,
    // The keyboard finds nothing in it either.
    hidden: { opacity: 0, pointerEvents: 'none', ...(isWeb && { visibility: 'hidden' }) },
    middle: { justifyContent: 'center', ...(isTouchDevice ? { height: HEIGHT } : { minHeight: HEIGHT }) },
    strip: { flexGrow: 0, flexShrink: 0 },
    row: { gap: 4, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: 8 },
    roomBelow: { paddingBottom: ROOM_BELOW },
    chip: {
      justifyContent: 'center',
      height: 32,
      paddingHorizontal: 16,
      borderWidth: HAIRLINE,
      borderRadius: 32,
      borderColor: BORDER.LIGHTER,
      backgroundColor: BACKGROUND.WHITE,
    },
    activeChip: { borderColor: PRIMARY.REGULAR, backgroundColor: PRIMARY.LIGHT },
    label: { color: TEXT.REGULAR, fontSize: 12, lineHeight: 20 },
    activeLabel: { color: PRIMARY.REGULAR, fontFamily: FONTS.PERSIAN.BOLD },
  }),
);
