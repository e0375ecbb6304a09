import { Namespace, useLanguage } from '@mirvela/i18n';
import { type ReactNode, type Ref, useImperativeHandle } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { interpolateColor, type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { hiddenPageRef, visiblePageRef } from '../basics/hiddenPageRef';
import { Press } from '../basics/Press';
import { useTheme } from '../theme/useTheme';
import { getSlideOffset, type SlideSettings } from './slidePositions';
import { useAutoplay } from './useAutoplay';
import { useInteractionTracker } from './useInteractionTracker';
import { useSwiping } from './useSwiping';

export type Slide = {
  id: string | number;
  content: ReactNode;
  /** Called for a tap on the slide. A swipe that ends on the slide doesn't call it. */
  onPress?: () => void;
  /** The URL of what `onPress` opens, so that users can open it in a new tab. */
  href?: string;
};

export type SwiperHandle = {
  showSlide: (index: number) => void;
};

type Props = {
  ref?: Ref<SwiperHandle>;
  slides: readonly Slide[];
  width: number;
  height: number;
  /** Pixels between two slides. */
  gap?: number;
  /**
   * Seconds until the next slide is shown. 0 turns autoplay off. With autoplay, the first slide follows the last one.
   */
  autoPlayTimer?: number;
  /** Pixels from the top of the slides to the dots. By default, the dots are below the slides. */
  dotsOffsetFromTop?: number;
  hasDots?: boolean;
  /** Use `link` if a press on a slide opens another page, and `button` if not. Screen readers announce it. */
  pressRole?: 'link' | 'button';
  initialIndex?: number;
  /** Called when the movement to another slide begins, also for autoplay and for `showSlide`. */
  onChange?: (index: number) => void;
  /** Renders a slide only when it or its neighbour is shown, so that its picture isn't loaded earlier. */
  isLazy?: boolean;
};

/**
 * Shows one slide at a time. The next slide is to the left, because Persian is read from right to left. The container
 * doesn't clip its content, so the neighbouring slides are visible beside it.
 */
export function Swiper({
  ref,
  slides,
  width,
  height,
  gap = 20,
  autoPlayTimer: secondsPerSlide = 0,
  dotsOffsetFromTop = height + 21,
  hasDots = true,
  pressRole = 'link',
  initialIndex = 0,
  onChange,
  isLazy = false,
}: Props) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { tokens } = useTheme();
  const slideCount = slides.length;
  const slideSettings = { slideCount, isEndless: secondsPerSlide > 0 && slideCount > 1 };
  const slideWidthWithGap = width + gap;
  const interactionTracker = useInteractionTracker();
  const {
    currentIndex,
    slidePosition,
    swipe,
    showNextSlide,
    showSlide,
    shouldRenderSlide,
    isPressAfterSwipe,
  } = useSwiping({
    ...slideSettings,
    slideWidthWithGap,
    onTouchChange: interactionTracker.setIsTouching,
    initialIndex,
    onChange,
    isLazy,
  });
  useImperativeHandle(ref, () => ({ showSlide }));
  useAutoplay({
    secondsPerSlide: slideSettings.isEndless ? secondsPerSlide : 0,
    onNextSlide: showNextSlide,
    interactionTracker,
  });

  return (
    <View {...interactionTracker.viewProps} role="group" aria-label={t('SLIDES')} style={{ width, height }}>
      <GestureDetector gesture={swipe} touchAction="pan-y">
        <View collapsable={false} style={StyleSheet.absoluteFill}>
          {slides.map(({ id, content, onPress, href }, index) => (
            <SlideFrame
              key={id}
              {...{ index, slideSettings, slideWidthWithGap, slidePosition }}
              isCurrent={index === currentIndex}
            >
              {onPress ? (
                <Press
                  role={pressRole}
                  aria-label={t('SLIDE', { number: index + 1, all: slideCount })}
                  href={href}
                  onPress={() => {
                    if (!isPressAfterSwipe()) onPress();
                  }}
                  style={StyleSheet.absoluteFill}
                >
                  {shouldRenderSlide(index) && content}
                </Press>
              ) : (
                shouldRenderSlide(index) && content
              )}
            </SlideFrame>
          ))}
        </View>
      </GestureDetector>
      {hasDots && slideCount > 1 && (
        <View style={[styles.dots, { top: dotsOffsetFromTop - DOT_PADDING }]}>
          <View style={styles.row}>
            {dotsOffsetFromTop < height && (
              <View style={[styles.dotsBackground, { backgroundColor: tokens.BACKGROUND.CANVAS }]} />
            )}
            {slides.map(({ id }, index) => (
              <Press
                key={id}
                disableHitSlop
                role="button"
                aria-label={t('SHOW_SLIDE', { number: index + 1 })}
                aria-current={index === currentIndex}
                onPress={() => showSlide(index)}
                style={styles.dotButton}
              >
                <Dot {...{ index, slideSettings, slidePosition }} />
              </Press>
            ))}
          </View>
        </View>
      )}
    </View>
  );
}

type SlidePositionProps = { index: number; slideSettings: SlideSettings; slidePosition: SharedValue<number> };
type SlideFrameProps = SlidePositionProps & {
  slideWidthWithGap: number;
  isCurrent: boolean;
  children: ReactNode;
};

function SlideFrame({
  index,
  slideSettings,
  slidePosition,
  slideWidthWithGap,
  isCurrent,
  children,
}: SlideFrameProps) {
  const positionStyle = useAnimatedStyle(() => ({
    transform: [
      { translateX: -getSlideOffset(index, slidePosition.get(), slideSettings) * slideWidthWithGap },
    ],
  }));
  return (
    <Animated.View style={[StyleSheet.absoluteFill, positionStyle]}>
      <View
        ref={isCurrent ? visiblePageRef : hiddenPageRef}
        aria-hidden={!isCurrent}
        style={StyleSheet.absoluteFill}
      >
        {children}
      </View>
    </Animated.View>
  );
}

/** Shows whether a slide is the current one. During a swipe, the colour of the dot changes gradually. */
function Dot({ index, slideSettings, slidePosition }: SlidePositionProps) {
  const { tokens } = useTheme();
  const [activeColor, inactiveColor] = [tokens.TEXT.REGULAR, tokens.TEXT.LIGHTEST];
  const colorStyle = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(
      Math.abs(getSlideOffset(index, slidePosition.get(), slideSettings)),
      [0, 1],
      [activeColor, inactiveColor],
    ),
  }));
  return <Animated.View style={[styles.dot, colorStyle]} />;
}

const DOT_SIZE = 8;
/** The dots are too small for a finger, so the area around each of them can be pressed too. */
const DOT_PADDING = 8;

const styles = StyleSheet.create({
  dots: { position: 'absolute', right: 0, left: 0, alignItems: 'center', pointerEvents: 'box-none' },
  row: { flexDirection: 'row-reverse' },
  // Without this background, the dots are hard to see on a picture of a similar colour.
  dotsBackground: {
    position: 'absolute',
    top: DOT_PADDING - 4,
    right: -6,
    bottom: DOT_PADDING - 4,
    left: -6,
    borderRadius: 8,
    opacity: 0.8,
  },
  // If the dots don't fit into the width, the space between them shrinks.
  dotButton: {
    flexShrink: 1,
    alignItems: 'center',
    width: DOT_SIZE + 2 * DOT_PADDING,
    paddingVertical: DOT_PADDING,
  },
  dot: { width: DOT_SIZE, height: DOT_SIZE, borderRadius: DOT_SIZE / 2 },
});
