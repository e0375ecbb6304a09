/*
 * Places a round handle on the ring and lets three inputs move it: taps and slider steps go
 * through `goTo`, drags through `dragHandlers`. All of them end in `useDialRotation`, which is
 * also given `onSelect`. Its `rotation` and `day` values drive the position, border colour and
 * number through animated styles, so these can follow a drag without a render of this component.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { AnimatedText } from '@mirvela/ui/src/basics/AnimatedText';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { MaxTextScale } from '@mirvela/ui/src/theme/MaxTextScale';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useElevation } from '@mirvela/ui/src/theme/useElevation';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { PixelRatio, StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useDerivedValue } from 'react-native-reanimated';
import type { CycleRange } from '../model/ranges';
import { getDayColor } from './arcs';
import { DayTapArea } from './DayTapArea';
import { useDialSize } from './DialFrame';
import { DragHandle } from './DragHandle';
import { DIMENSIONS } from './geometry';
import { getSliderProps } from './getSliderProps';
import { getDialColor } from './Ring';
import { useDialRotation } from './useDialRotation';

type Props = {
  days: number;
  ranges: CycleRange[];
  today: number;
  /**
   * This only feeds the accessibility value and the start of a slider step. It isn't passed to
   * `useDialRotation`, so changing it alone doesn't move the cursor. The parent must update it
   * after `onSelect`, or the next step starts from the old day.
   */
  selected: number;
  /** Another text sends the cursor back to today. */
  version: string;
  onSelect: (day: number) => void;
};

/** The round cursor on the chosen day, which she turns by hand, and the days that she can tap. */
export function Cursor({ days, ranges, today, selected, version, onSelect }: Props) {
  const { width, side } = useDialSize();
  const radius = width / DIMENSIONS.CURSOR.PER_WIDTH;
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile);
  const elevation = useElevation(3);
  // Scales the ring's radius from SVG units to the drawn size, so that the cursor's centre runs
  // along the drawn line.
  const ring = (side * DIMENSIONS.SVG.RADIUS) / DIMENSIONS.SVG.SIZE;
  const { rotation, day, goTo, dragHandlers } = useDialRotation({
    radius: ring,
    days,
    today,
    version,
    onSelect,
  });

  // The colours are worked out during render, so the animated border style only has to look one
  // up. Index 0 holds day 1.
  const colors = Array.from({ length: days }, (_, index) =>
    getDialColor(tokens, getDayColor(ranges, index + 1)),
  );
  const text = useDerivedValue(() => String(day.get()));
  // The cursor is laid out in the middle of the square and shifted from there. At 0 degrees the
  // shift is (0, -ring), the top; at 90 degrees it is (ring, 0), the right.
  const place = useAnimatedStyle(() => {
    const turn = (rotation.get() * Math.PI) / 180;
    return { transform: [{ translateX: ring * Math.sin(turn) }, { translateY: -ring * Math.cos(turn) }] };
  });
  // `day` must stay between 1 and `days`; outside that range the lookup gives undefined.
  const border = useAnimatedStyle(() => ({ borderColor: colors[day.get() - 1] }));
  // Three digits need the room of two.
  const fit = useAnimatedStyle(() => ({ transform: [{ scale: day.get() > 100 ? 1.6 / 1.75 : 1 }] }));

  const size = PixelRatio.roundToNearestPixel(2 * radius);
  // The 1.6 in `fit` repeats this divisor: scaling by 1.6 / 1.75 turns radius / 1.6 into radius /
  // 1.75. Change both together.
  const number = radius / 1.6;
  return (
    <>
      <DayTapArea days={days} onTap={goTo} />
      <DragHandle
        dragHandlers={dragHandlers}
        testID="cursor"
        role="slider"
        aria-label={t('STACKS.MAIN_TAB.BOTTOM_TAB_BAR.HOME')}
        aria-valuemin={1}
        aria-valuemax={days}
        aria-valuenow={selected}
        aria-valuetext={`${t('COMPONENTS.HOME.PERIOD_CYCLE.DAY')} ${selected}`}
        {...getSliderProps((steps) => goTo(Math.min(days, Math.max(1, selected + steps))))}
        style={[
          styles.cursor,
          elevation,
          {
            left: (side - size) / 2,
            top: (side - size) / 2,
            width: size,
            height: size,
            borderRadius: size / 2,
            borderWidth: PixelRatio.roundToNearestPixel(radius / 8),
            backgroundColor: tokens.BACKGROUND.WHITE,
            outlineColor: tokens.PRIMARY.REGULAR,
          },
          place,
          border,
        ]}
      >
        {/* They fill it as they are. */}
        <MaxTextScale value={1}>
          <Text style={[styles.text, { fontSize: radius / 2.5, lineHeight: radius / 1.9 }]}>
            {t('COMPONENTS.HOME.PERIOD_CYCLE.DAY')}
          </Text>
          <Animated.View style={fit}>
            <AnimatedText
              text={text}
              style={[styles.text, styles.number, { fontSize: number, lineHeight: number * 1.15 }]}
            />
          </Animated.View>
        </MaxTextScale>
      </DragHandle>
    </>
  );
}

/**
 * The fade-in names only its start, so it ends at the cursor's own opacity. The texts ignore
 * pointer events, which leaves touches to the handle around them.
 */
const styles = StyleSheet.create({
  cursor: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    outlineOffset: 4,
    animationName: { from: { opacity: 0 } },
    animationDuration: 200,
  } as object,
  text: { textAlign: 'center', pointerEvents: 'none' },
  number: { fontFamily: FONTS.PERSIAN.BOLD },
});
