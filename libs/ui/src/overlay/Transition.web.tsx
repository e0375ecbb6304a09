import { useReducedMotion } from '@mirvela/core';
import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { type HiddenStyle, TRANSITION_DURATION_MS, type TransitionProps } from './transitionProps';

const VISIBLE_KEYFRAME = { opacity: 1, transform: 'none' };

const toKeyframe = ({ opacity = 1, translateX = '0%', translateY = 0, scale = 1 }: HiddenStyle) => ({
  opacity,
  transform: `translate(${translateX}, ${typeof translateY === 'number' ? `${translateY}px` : translateY}) scale(${scale})`,
});

/** Animates its children in and out. If interrupted, the next animation starts from the current position. */
export function Transition({
  isVisible,
  hiddenStyle,
  duration = TRANSITION_DURATION_MS,
  style,
  children,
}: TransitionProps) {
  const prefersReducedMotion = useReducedMotion();
  const container = useRef<View>(null);
  const currentAnimation = useRef<Animation>(null);
  const { opacity, translateX, translateY, scale } = hiddenStyle;

  useLayoutEffect(() => {
    const element = container.current as unknown as HTMLElement;
    if (prefersReducedMotion || !element.animate) return;
    const hiddenKeyframe = toKeyframe({ opacity, translateX, translateY, scale });
    const currentStyle = getComputedStyle(element);
    const startKeyframe = currentAnimation.current
      ? { opacity: currentStyle.opacity, transform: currentStyle.transform }
      : hiddenKeyframe;
    const nextAnimation = element.animate([startKeyframe, isVisible ? VISIBLE_KEYFRAME : hiddenKeyframe], {
      duration,
      easing: 'cubic-bezier(0.45, 0.05, 0.55, 0.95)',
      fill: isVisible ? 'none' : 'forwards',
    });
    currentAnimation.current?.cancel();
    currentAnimation.current = nextAnimation;
  }, [isVisible, prefersReducedMotion, duration, opacity, translateX, translateY, scale]);

  return (
    <View ref={container} style={[style, prefersReducedMotion && !isVisible && styles.hidden]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ hidden: { display: 'none' } });
