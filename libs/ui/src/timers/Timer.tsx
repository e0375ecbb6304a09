import { appState } from '@mirvela/core';
import type { Date } from '@mirvela/date';
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { secondsToCounter } from './secondsToCounter';

export type TimerHandle = {
  /** Counts down to `end`, also when it has counted before. */
  start: (end: Date) => void;
};

type Props = {
  ref?: Ref<TimerHandle>;
  /** May come more than once for one countdown. */
  onTimerFinished?: () => void;
  style?: StyleProp<TextStyle>;
};

const secondsTo = (end: Date) => Math.max(0, end.diffFromNow('seconds', false));

/** A countdown of minutes and seconds. It reads the clock at each tick, so that no sleep of the phone counts. */
export function Timer({ ref, onTimerFinished, style }: Props) {
  const [end, setEnd] = useState<Date>();
  const [left, setLeft] = useState(0);
  const isOver = left === 0;
  const onFinished = useEffectEvent(() => onTimerFinished?.());

  useImperativeHandle(
    ref,
    () => ({
      start(to) {
        setEnd(to);
        setLeft(secondsTo(to));
      },
    }),
    [],
  );

  useEffect(() => {
    if (!end) return;
    if (isOver) {
      onFinished();
      return appState.subscribe(() => onFinished());
    }
    const tick = () => setLeft(secondsTo(end));
    const ticking = setInterval(tick, 1000);
    const unsubscribe = appState.subscribe(tick);
    return () => {
      clearInterval(ticking);
      unsubscribe();
    };
  }, [end, isOver]);

  return (
    end && (
      <Text role="timer" style={[style, styles.text]}>
        {secondsToCounter(left)}
      </Text>
    )
  );
}

const styles = StyleSheet.create({ text: { fontFamily: FONTS.PERSIAN.BOLD, letterSpacing: 10 } });
