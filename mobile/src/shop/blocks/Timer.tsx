import { Namespace, useLanguage } from '@mirvela/i18n';
import { useIsScreenFocused } from '@mirvela/navigation';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Fragment, useEffect, useEffectEvent, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { toDaysHoursMinutes, toRemainingMinutes, toTimestamp } from './flashSale';

type Props = {
  /** The server's time when the countdown starts. The device's clock may be wrong, so don't use its time here. */
  current?: string;
  /** The time at which the countdown reaches zero. */
  end?: string;
  style?: StyleProp<ViewStyle>;
  /** Called once, when the countdown reaches zero. Not called if no time was left at the start. */
  onEnd?: () => void;
};

/** Shows the remaining days, hours and minutes. The `key` restarts the countdown when `current` or `end` changes. */
export const Timer = (props: Props) => <Countdown key={`${props.current} ${props.end}`} {...props} />;

const UNITS = ['DAY', 'HOUR', 'MINUTE'] as const;

function Countdown({ current: serverTime, end: endTime, style, onEnd }: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.LAYOUT.BLOCKS.FLASH_SALES_BLOCK.CONTENT.TIMER',
  });
  const styles = getStyles(useTheme().tokens);
  const remainingMinutes = useRemainingMinutes(toTimestamp(endTime) - toTimestamp(serverTime), onEnd);
  const unitValues = toDaysHoursMinutes(remainingMinutes);
  return (
    <View role="timer" style={[styles.pill, style]}>
      {UNITS.map((unit, index) => (
        <Fragment key={unit}>
          {index > 0 && <Text style={styles.number}>:</Text>}
          <View style={styles.unitColumn}>
            <Text style={styles.number}>{unitValues[index]}</Text>
            <Text style={styles.unit}>{t(unit)}</Text>
          </View>
        </Fragment>
      ))}
    </View>
  );
}

/**
 * Counts down only while the screen is focused. The end time is fixed, so the countdown is correct again when the user
 * returns.
 */
function useRemainingMinutes(durationMs: number, onEnd?: () => void) {
  const [endTime] = useState(() => globalThis.Date.now() + durationMs);
  const [minutes, setMinutes] = useState(() => toRemainingMinutes(durationMs));
  const isRunning = minutes > 0;
  const isScreenFocused = useEffectEvent(useIsScreenFocused());
  const callOnEnd = useEffectEvent(() => onEnd?.());
  useEffect(() => {
    if (!isRunning) return;
    const interval = setInterval(() => {
      if (!isScreenFocused()) return;
      const newMinutes = toRemainingMinutes(endTime - globalThis.Date.now());
      setMinutes(newMinutes);
      if (newMinutes > 0) return;
      clearInterval(interval);
      callOnEnd();
    }, 1000);
    return () => clearInterval(interval);
  }, [isRunning, endTime]);
  return minutes;
}

const getStyles = themed(({ BACKGROUND, PRIMARY }) =>
  StyleSheet.create({
    pill: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-evenly',
      width: 229,
      paddingVertical: 8,
      borderRadius: 56,
      backgroundColor: BACKGROUND.WHITE,
    },
    unitColumn: { alignItems: 'center', minWidth: 40 },
    number: { color: PRIMARY.REGULAR, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
    unit: { color: PRIMARY.REGULAR, fontSize: 10 },
  }),
);
