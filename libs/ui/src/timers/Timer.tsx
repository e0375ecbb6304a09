import { foregroundState } from '@mirvela/core';
import type { Date } from '@mirvela/date';
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { secondsToCounter } from './secondsToCounter';

export type TimerHandle = {
  /** Starts the countdown, or restarts it with a new end. */
  start: (endTime: Date) => void;
};

type Props = {
  ref?: Ref<TimerHandle>;
  /** Called when the countdown ends. After that, also called each time the app goes to the background or comes back. */
  onTimerFinished?: () => void;
  style?: StyleProp<TextStyle>;
};

const getSecondsUntil = (endTime: Date) => Math.max(0, endTime.diffFromNow('seconds', false));

/**
 * A countdown in minutes and seconds. It reads the clock each second instead of counting seconds, because timers stop
 * while the phone sleeps.
 */
export function Timer({ ref, onTimerFinished, style }: Props) {
  const [endTime, setEndTime] = useState<Date>();
  const [secondsLeft, setSecondsLeft] = useState(0);
  const isFinished = secondsLeft === 0;
  const handleFinished = useEffectEvent(() => onTimerFinished?.());

  useImperativeHandle(
    ref,
    () => ({
      start(newEndTime) {
        setEndTime(newEndTime);
        setSecondsLeft(getSecondsUntil(newEndTime));
      },
    }),
    [],
  );

  useEffect(() => {
    if (!endTime) return;
    if (isFinished) {
      handleFinished();
      return foregroundState.subscribe(() => handleFinished());
    }
    const updateSecondsLeft = () => setSecondsLeft(getSecondsUntil(endTime));
    const interval = setInterval(updateSecondsLeft, 1000);
    const unsubscribe = foregroundState.subscribe(updateSecondsLeft);
    return () => {
      clearInterval(interval);
      unsubscribe();
    };
  }, [endTime, isFinished]);

  return (
    endTime && (
      <Text role="timer" style={[style, styles.text]}>
        {secondsToCounter(secondsLeft)}
      </Text>
    )
  );
}

const styles = StyleSheet.create({ text: { fontFamily: FONTS.PERSIAN.BOLD, letterSpacing: 10 } });
