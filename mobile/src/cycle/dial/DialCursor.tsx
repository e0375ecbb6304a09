/*
 * Draws the cursor and connects three ways of moving it: dragging, tapping the area behind it, and
 * slider steps from assistive technology. All three go through `useCursorAngle`, which supplies
 * the angle and the displayed day as shared values and receives the callback for a selection.
 * Position, border colour and number follow these values in animated styles, so they can change
 * without a React render. The slider's accessible value follows the `selectedDay` prop instead.
 * The tap area is rendered first, so that the cursor lies on top of it.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { AnimatedText } from '@mirvela/ui/src/basics/AnimatedText';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { MaxTextScaleContext } from '@mirvela/ui/src/theme/MaxTextScaleContext';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useElevation } from '@mirvela/ui/src/theme/useElevation';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { PixelRatio, StyleSheet, type ViewStyle } from 'react-native';
import Animated, {
  type CSSAnimationProperties,
  useAnimatedStyle,
  useDerivedValue,
} from 'react-native-reanimated';
import type { CycleRange as PhaseRange } from '../model/ranges';
import { getDayColor } from './arcs';
import { DayTapArea } from './DayTapArea';
import { useDialSize } from './DialLayout';
import { DragHandle } from './DragHandle';
import { DIMENSIONS } from './geometry';
import { getSliderProps } from './getSliderProps';
import { getDialColor } from './Ring';
import { useCursorAngle } from './useCursorAngle';

type Props = {
  dayCount: number;
  phaseRanges: PhaseRange[];
  /**
   * Today's place in the cycle, counted from 1.
   */
  currentCycleDay: number;
  /**
   * Slider steps count from this day and are limited to 1 through `dayCount`: on day 28 of 28, a
   * step forward asks for day 28 again. It isn't passed to `useCursorAngle`.
   */
  selectedDay: number;
  /** When this text changes, the cursor returns to today. */
  selectionResetKey: string;
  onDaySelect: (day: number) => void;
};

/** The round handle on the selected day. The user can drag it along the ring or tap another day. */
export function DialCursor({
  dayCount,
  phaseRanges,
  currentCycleDay,
  selectedDay,
  selectionResetKey,
  onDaySelect,
}: Props) {
  const { pageWidth, dialSize } = useDialSize();
  // The constant is a quotient, so the cursor grows with the page until the page reaches its
  // maximum width.
  const cursorRadius = pageWidth / DIMENSIONS.CURSOR.PAGE_WIDTH_DIVIDED_BY_RADIUS;
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile);
  const elevation = useElevation(3);
  // Converts the radius from SVG units to the size on screen, the unit in which the drag handle
  // reports its offsets.
  const ringRadius = (dialSize * DIMENSIONS.SVG.RADIUS) / DIMENSIONS.SVG.SIZE;
  const { cursorAngle, displayedDay, moveToDay, dragHandlers } = useCursorAngle({
    ringRadius,
    dayCount,
    currentCycleDay,
    selectionResetKey,
    onDaySelect,
  });

  // The colours are worked out during the render, so the animated style below has nothing to do
  // but look one up. Day 1 is at index 0.
  const dayColors = Array.from({ length: dayCount }, (_, index) =>
    getDialColor(tokens, getDayColor(phaseRanges, index + 1)),
  );
  // The animated text takes a shared value of type string, so the number is converted here.
  const dayText = useDerivedValue(() => String(displayedDay.get()));
  const positionStyle = useAnimatedStyle(() => {
    // The cursor starts in the centre of the dial and is shifted from there onto the ring. At 0
    // degrees it moves straight up by the radius, because y grows downwards; at 90 degrees it
    // moves right.
    const radians = (cursorAngle.get() * Math.PI) / 180;
    return {
      transform: [
        { translateX: ringRadius * Math.sin(radians) },
        { translateY: -ringRadius * Math.cos(radians) },
      ],
    };
  });
  // The displayed day must stay within 1 and `dayCount`, or there is no colour at its index.
  const borderStyle = useAnimatedStyle(() => ({ borderColor: dayColors[displayedDay.get() - 1] }));
  // Numbers above 100 are too wide for the cursor, so shrink them.
  const numberScaleStyle = useAnimatedStyle(() => ({
    transform: [{ scale: displayedDay.get() > 100 ? 1.6 / 1.75 : 1 }],
  }));

  // Rounded once and reused for the offsets and the corner radius, so that the cursor stays round
  // and centred. With two pixels per unit, 40.2 becomes 40.
  const cursorSize = PixelRatio.roundToNearestPixel(2 * cursorRadius);
  // A radius of 32 gives a font size of 20. From day 101, the scale above makes it look like 32 /
  // 1.75, about 18.3; day 100 keeps the full size.
  const numberFontSize = cursorRadius / 1.6;
  return (
    <>
      <DayTapArea dayCount={dayCount} onTap={moveToDay} />
      <DragHandle
        dragHandlers={dragHandlers}
        testID="cursor"
        role="slider"
        aria-label={t('STACKS.MAIN_TAB.BOTTOM_TAB_BAR.HOME')}
        aria-valuemin={1}
        aria-valuemax={dayCount}
        aria-valuenow={selectedDay}
        aria-valuetext={`${t('COMPONENTS.HOME.PERIOD_CYCLE.DAY')} ${selectedDay}`}
        {...getSliderProps((dayOffset) =>
          moveToDay(Math.min(dayCount, Math.max(1, selectedDay + dayOffset))),
        )}
        style={[
          styles.cursor,
          fadeIn,
          elevation,
          {
            left: (dialSize - cursorSize) / 2,
            top: (dialSize - cursorSize) / 2,
            width: cursorSize,
            height: cursorSize,
            borderRadius: cursorSize / 2,
            borderWidth: PixelRatio.roundToNearestPixel(cursorRadius / 8),
            backgroundColor: tokens.BACKGROUND.WHITE,
            outlineColor: tokens.PRIMARY.REGULAR,
          },
          positionStyle,
          borderStyle,
        ]}
      >
        {/* The cursor has a fixed size. Texts that the system enlarges wouldn't fit into it. */}
        <MaxTextScaleContext value={1}>
          <Text style={[styles.text, { fontSize: cursorRadius / 2.5, lineHeight: cursorRadius / 1.9 }]}>
            {t('COMPONENTS.HOME.PERIOD_CYCLE.DAY')}
          </Text>
          <Animated.View style={numberScaleStyle}>
            <AnimatedText
              text={dayText}
              style={[
                styles.text,
                styles.number,
                { fontSize: numberFontSize, lineHeight: numberFontSize * 1.15 },
              ]}
            />
          </Animated.View>
        </MaxTextScaleContext>
      </DragHandle>
    </>
  );
}

/**
 * The texts ignore touches, so that a drag can begin on the number too.
 */
const styles = StyleSheet.create({
  cursor: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    outlineOffset: 4,
  },
  text: { textAlign: 'center', pointerEvents: 'none' },
  number: { fontFamily: FONTS.PERSIAN.BOLD },
});

// Not in the style sheet, because React Native Web doesn't accept Reanimated's animations there.
const fadeIn: CSSAnimationProperties<ViewStyle> = {
  animationName: { from: { opacity: 0 } },
  animationDuration: 200,
};
