import { foregroundState } from '@mirvela/core';
import { Date } from '@mirvela/date';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { MaxTextScaleContext } from '@mirvela/ui/src/theme/MaxTextScaleContext';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Progress } from '../files/Progress';
import { secondsToFullCounter as formatCountdown } from './secondsToFullCounter';

type Props = {
  /** The time by which the doctor should reply. */
  slaDeadline?: string;
  /** When the visit was booked. The ring is full at this time. */
  creationDate?: string;
};

/** Limits the text size, because the ring around the text doesn't grow with it. */
const MAX_TEXT_SCALE = 1.3;

const getSecondsUntil = (endTime?: string) =>
  (endTime && Math.max(0, Date(endTime).diffFromNow('seconds', false))) || 0;

/** Shows the remaining time until the doctor should reply, as a countdown in a ring that empties. */
export function DeadlineTracker({ slaDeadline: replyDeadline, creationDate: bookingTime }: Props) {
  const { tokens } = useTheme();
  // Calculate the time from the clock at each tick. Counting ticks would be wrong, because timers stop while the phone
  // sleeps.
  const [remainingSeconds, setRemainingSeconds] = useState(() => getSecondsUntil(replyDeadline));
  const isDeadlineOver = remainingSeconds === 0;
  useEffect(() => {
    const updateRemainingSeconds = () => setRemainingSeconds(getSecondsUntil(replyDeadline));
    updateRemainingSeconds();
    if (isDeadlineOver) return;
    const interval = setInterval(updateRemainingSeconds, 1000);
    const unsubscribe = foregroundState.subscribe(updateRemainingSeconds);
    return () => {
      clearInterval(interval);
      unsubscribe();
    };
  }, [replyDeadline, isDeadlineOver]);

  const totalSeconds = replyDeadline && bookingTime ? Date(replyDeadline).diff(bookingTime, 'second') : 0;
  return (
    <Progress
      isReverse
      hasBackdrop
      size={95}
      max={100}
      value={totalSeconds > 0 ? (100 * remainingSeconds) / totalSeconds : 0}
      animationDuration={700}
    >
      <View style={[styles.content, { backgroundColor: tokens.BACKGROUND.WHITE }]}>
        <Icon name="HourglassFilled" size={24} color={tokens.PRIMARY.REGULAR} />
        <MaxTextScaleContext value={MAX_TEXT_SCALE}>
          <Text role="timer" style={styles.time}>
            {formatCountdown(remainingSeconds)}
          </Text>
        </MaxTextScaleContext>
      </View>
    </Progress>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', justifyContent: 'center', width: 85, height: 85, borderRadius: 42.5 },
  time: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14, textAlign: 'center' },
});
