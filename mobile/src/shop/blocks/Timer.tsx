import { Namespace, useLanguage } from '@mirvela/i18n';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useIsFocused } from '@react-navigation/native';
import { Fragment, useEffect, useEffectEvent, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { minutesLeft, splitMinutes, toTimestamp } from './flashSale';

type Props = {
  /** The server's time as the countdown begins. The device's clock may be wrong. */
  current?: string;
  end?: string;
  style?: StyleProp<ViewStyle>;
  /** Called once, when the time has run out. Never by a countdown that has nothing to count. */
  onEnd?: () => void;
};

/** Counts down days, hours and minutes. */
export const Timer = (props: Props) => <Countdown key={`${props.current} ${props.end}`} {...props} />;

const UNITS = ['DAY', 'HOUR', 'MINUTE'] as const;

function Countdown({ current, end, style, onEnd }: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.LAYOUT.BLOCKS.FLASH_SALES_BLOCK.CONTENT.TIMER',
  });
  const styles = stylesOf(useTheme().tokens);
  const minutes = useMinutesLeft(toTimestamp(end) - toTimestamp(current), onEnd);
  const cells = splitMinutes(minutes);
  return (
    <View role="timer" style={[styles.pill, style]}>
      {UNITS.map((unit, index) => (
        <Fragment key={unit}>
          {index > 0 && <Text style={styles.number}>:</Text>}
          <View style={styles.cell}>
            <Text style={styles.number}>{cells[index]}</Text>
            <Text style={styles.unit}>{t(unit)}</Text>
          </View>
        </Fragment>
      ))}
    </View>
  );
}

/** Follows the clock while its screen is in sight, and catches up when she comes back. */
function useMinutesLeft(duration: number, onEnd?: () => void) {
  const [endsAt] = useState(() => globalThis.Date.now() + duration);
  const [minutes, setMinutes] = useState(() => minutesLeft(duration));
  const isRunning = useIsFocused() && minutes > 0;
  const finish = useEffectEvent(() => onEnd?.());
  useEffect(() => {
    if (!isRunning) return;
    const ticking = setInterval(() => {
      const left = minutesLeft(endsAt - globalThis.Date.now());
      setMinutes(left);
      if (left > 0) return;
      clearInterval(ticking);
      finish();
    }, 1000);
    return () => clearInterval(ticking);
  }, [isRunning, endsAt]);
  return minutes;
}

const stylesOf = themed(({ BACKGROUND, PRIMARY }) =>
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
    cell: { alignItems: 'center', minWidth: 40 },
    number: { color: PRIMARY.REGULAR, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
    unit: { color: PRIMARY.REGULAR, fontSize: 10 },
  }),
);
