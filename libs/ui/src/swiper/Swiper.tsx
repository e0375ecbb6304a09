import { Namespace, useLanguage } from '@mirvela/i18n';
import { type ReactNode, type Ref, useImperativeHandle } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { interpolateColor, type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { inert, interactive } from '../basics/inert';
import { Press } from '../basics/Press';
import { useTheme } from '../theme/useTheme';
import { getSlideOffset, type SlideSequence } from './slidePositions';
import { useAutoplay } from './useAutoplay';
import { useInteraction } from './useInteraction';
import { useSwiping } from './useSwiping';

export type Slide = {
  id: string | number;
  content: ReactNode;
  /** Answers a tap, never a swipe. */
  onPress?: () => void;
};

export type SwiperHandle = {
  /** Brings a slide into sight. */
  show: (slide: number) => void;
};

type Props = {
  ref?: Ref<SwiperHandle>;
  slides: readonly Slide[];
  width: number;
  height: number;
  /** Between two slides. */
  gap?: number;
  /** Seconds for which a slide stands. Slides that play by themselves go round. */
  autoPlayTimer?: number;
  /** From the top of the slides to the dots; below the slides unless given. */
  dotsTop?: number;
  hasDots?: boolean;
  /** What a press on a slide does: it follows a link or opens something here. */
  pressRole?: 'link' | 'button';
  /** The slide that is in sight at first. */
  initialSlide?: number;
  /** Told of each slide that comes into sight, as soon as it is sure to, whoever has called for it. */
  onChange?: (slide: number) => void;
  /** Draws a slide, and so fetches its picture, only when it may come into sight. */
  isLazy?: boolean;
};

/** One slide at a time, from right to left, with a dot for each. Neighbours show beyond its edges. */
export function Swiper({
  ref,
  slides,
  width,
  height,
  gap = 20,
  autoPlayTimer = 0,
  dotsTop = height + 21,
  hasDots = true,
  pressRole = 'link',
  initialSlide = 0,
  onChange,
  isLazy = false,
}: Props) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { tokens } = useTheme();
  const count = slides.length;
  const round = { count, loops: autoPlayTimer > 0 && count > 1 };
  const step = width + gap;
  const attention = useInteraction();
  const { current, position, swipe, next, show, isDrawn, isSwipe } = useSwiping({
    ...round,
    step,
    onTouch: attention.setTouched,
    start: initialSlide,
    onChange,
    isLazy,
  });
  useImperativeHandle(ref, () => ({ show }));
  useAutoplay({ seconds: round.loops ? autoPlayTimer : 0, onNext: next, attention });

  return (
    <View {...attention.props} role="group" aria-label={t('SLIDES')} style={{ width, height }}>
      <GestureDetector gesture={swipe} touchAction="pan-y">
        <View collapsable={false} style={StyleSheet.absoluteFill}>
          {slides.map(({ id, content, onPress }, index) => (
            <Place key={id} {...{ index, round, step, position }} isCurrent={index === current}>
              {onPress ? (
                <Press
                  role={pressRole}
                  aria-label={t('SLIDE', { number: index + 1, all: count })}
                  onPress={() => {
                    if (!isSwipe()) onPress();
                  }}
                  style={StyleSheet.absoluteFill}
                >
                  {isDrawn(index) && content}
                </Press>
              ) : (
                isDrawn(index) && content
              )}
            </Place>
          ))}
        </View>
      </GestureDetector>
      {hasDots && count > 1 && (
        <View style={[styles.dots, { top: dotsTop - DOT_ROOM }]}>
          <View style={styles.row}>
            {dotsTop < height && (
              <View style={[styles.ground, { backgroundColor: tokens.BACKGROUND.CANVAS }]} />
            )}
            {slides.map(({ id }, index) => (
              <Press
                key={id}
                disableHitSlop
                role="button"
                aria-label={t('SHOW_SLIDE', { number: index + 1 })}
                aria-current={index === current}
                onPress={() => show(index)}
                style={styles.dotRoom}
              >
                <Dot {...{ index, round, position }} />
              </Press>
            ))}
          </View>
        </View>
      )}
    </View>
  );
}

type Placed = { index: number; round: SlideSequence; position: SharedValue<number> };
type PlaceProps = Placed & { step: number; isCurrent: boolean; children: ReactNode };

function Place({ index, round, position, step, isCurrent, children }: PlaceProps) {
  const place = useAnimatedStyle(() => ({
    transform: [{ translateX: -getSlideOffset(index, position.get(), round) * step }],
  }));
  return (
    <Animated.View style={[StyleSheet.absoluteFill, place]}>
      <View ref={isCurrent ? interactive : inert} aria-hidden={!isCurrent} style={StyleSheet.absoluteFill}>
        {children}
      </View>
    </Animated.View>
  );
}

/** Darkens as its slide comes into sight. */
function Dot({ index, round, position }: Placed) {
  const { tokens } = useTheme();
  const [dark, pale] = [tokens.TEXT.REGULAR, tokens.TEXT.LIGHTEST];
  const look = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(
      Math.abs(getSlideOffset(index, position.get(), round)),
      [0, 1],
      [dark, pale],
    ),
  }));
  return <Animated.View style={[styles.dot, look]} />;
}

const DOT = 8;
/** Around a dot its press counts too, as far as the next one's room. */
const DOT_ROOM = 8;

const styles = StyleSheet.create({
  dots: { position: 'absolute', right: 0, left: 0, alignItems: 'center', pointerEvents: 'box-none' },
  row: { flexDirection: 'row-reverse' },
  // Pictures have any colour.
  ground: {
    position: 'absolute',
    top: DOT_ROOM - 4,
    right: -6,
    bottom: DOT_ROOM - 4,
    left: -6,
    borderRadius: 8,
    opacity: 0.8,
  },
  // Where they are many, they move closer.
  dotRoom: { flexShrink: 1, alignItems: 'center', width: DOT + 2 * DOT_ROOM, paddingVertical: DOT_ROOM },
  dot: { width: DOT, height: DOT, borderRadius: DOT / 2 },
});
