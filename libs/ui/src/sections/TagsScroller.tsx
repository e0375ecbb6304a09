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
// Some browsers reserve space for the scroll bar. Others draw it over the content, which needs more padding.
const HAS_OVERLAY_SCROLL_BAR = isTouchDevice || SCROLL_BAR_PADDING > 0;
const BOTTOM_PADDING = HAS_OVERLAY_SCROLL_BAR ? 15 : 4;
const TOP_PADDING = 8;

type Props<Id> = {
  /** Refers to the view around the chips. */
  ref?: Ref<View>;
  items: { id: Id; label: string }[];
  /** The `id` of the selected chip. */
  activeItem?: Id;
  onItemPress?: (id: Id) => void;
  /** Pass `false` to fade the bar out. It keeps its space in the layout. */
  show?: boolean;
  /** `true` reduces the padding below the chips, so that it isn't larger than the padding above them. */
  hasBottomPadding?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A row of chips that are the tabs for the sections of a page. It scrolls to keep the active chip in the middle. */
export function TagsScroller<Id extends string | number>({
  ref,
  items,
  activeItem: activeId,
  onItemPress,
  show: isVisible = true,
  hasBottomPadding: hasReducedPadding = false,
  style,
}: Props<Id>) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const prefersReducedMotion = useReducedMotion();
  const scrollView = useRef<HorizontalScrollHandle>(null);
  const [width, setWidth] = useState(0);
  const activeIndex = items.findIndex(({ id }) => id === activeId);

  useEffect(() => {
    if (width && activeIndex >= 0) scrollView.current?.scrollToChild(activeIndex);
  }, [activeIndex, width]);

  return (
    <Animated.View
      aria-hidden={!isVisible}
      style={[
        style,
        styles.container,
        { transitionDuration: prefersReducedMotion ? 0 : 250 },
        !isVisible && styles.hidden,
      ]}
    >
      <View ref={ref} style={styles.content}>
        <HorizontalScroll
          ref={scrollView}
          role="tablist"
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
          style={styles.scrollView}
          contentContainerStyle={[styles.row, hasReducedPadding && styles.reducedPadding]}
        >
          {items.map(({ id, label }) => {
            const isActive = id === activeId;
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

const getStyles = themed(({ BACKGROUND, BORDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    container: { transitionProperty: isWeb ? ['opacity', 'visibility'] : 'opacity' } as object,
    // Without `visibility`, the keyboard could still focus the hidden chips.
    hidden: { opacity: 0, pointerEvents: 'none', ...(isWeb && { visibility: 'hidden' }) },
    content: { justifyContent: 'center', ...(isTouchDevice ? { height: HEIGHT } : { minHeight: HEIGHT }) },
    scrollView: { flexGrow: 0, flexShrink: 0 },
    row: {
      gap: 4,
      paddingTop: TOP_PADDING,
      paddingBottom: BOTTOM_PADDING,
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
    },
    reducedPadding: { paddingBottom: Math.min(TOP_PADDING, BOTTOM_PADDING) },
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
