import { useReducedMotion } from '@mirvela/core';
import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Away, MOVEMENT, type MovementProps } from './layerProps';

const HERE = { opacity: 1, transform: 'none' };

const frame = ({ opacity = 1, translateY = 0, scale = 1 }: Away) => ({
  opacity,
  transform: `translateY(${typeof translateY === 'number' ? `${translateY}px` : translateY}) scale(${scale})`,
});

/** Moves its content in and out, from wherever it stands at the moment. The browser moves it by itself. */
export function Movement({ shown, away, duration = MOVEMENT, style, children }: MovementProps) {
  const still = useReducedMotion();
  const box = useRef<View>(null);
  const last = useRef<Animation>(null);
  const { opacity, translateY, scale } = away;

  useLayoutEffect(() => {
    const element = box.current as unknown as HTMLElement;
    if (still || !element.animate) return;
    const gone = frame({ opacity, translateY, scale });
    const now = getComputedStyle(element);
    const from = last.current ? { opacity: now.opacity, transform: now.transform } : gone;
    const next = element.animate([from, shown ? HERE : gone], {
      duration,
      easing: 'cubic-bezier(0.45, 0.05, 0.55, 0.95)',
      fill: shown ? 'none' : 'forwards',
    });
    last.current?.cancel();
    last.current = next;
  }, [shown, still, duration, opacity, translateY, scale]);

  return (
    <View ref={box} style={[style, still && !shown && styles.gone]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ gone: { display: 'none' } });
