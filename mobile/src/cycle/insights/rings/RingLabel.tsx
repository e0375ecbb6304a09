import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { MaxTextScaleContext } from '@mirvela/ui/src/theme/MaxTextScaleContext';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = { size: 'small' | 'regular' | 'large'; cycleLength: number; unit?: string };

/** Limits how much the system enlarges the text, because the ring has a fixed size. */
const MAX_TEXT_SCALE = 1.3;

export function RingLabel({ size, cycleLength, unit }: Props) {
  const { tokens } = useTheme();
  return (
    <View style={styles.middle}>
      <MaxTextScaleContext value={MAX_TEXT_SCALE}>
        <Text style={[styles.days, fontStyles[size]]}>{cycleLength}</Text>
        {unit ? (
          <Text style={[size === 'large' ? styles.largeUnit : styles.unit, { color: tokens.TEXT.REGULAR }]}>
            {unit}
          </Text>
        ) : null}
      </MaxTextScaleContext>
    </View>
  );
}

const styles = StyleSheet.create({
  middle: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
  },
  days: { fontFamily: FONTS.PERSIAN.BOLD, textAlign: 'center' },
  unit: { fontSize: 11, lineHeight: 15, textAlign: 'center' },
  largeUnit: { fontSize: 12, lineHeight: 18, textAlign: 'center' },
});

const fontStyles = StyleSheet.create({
  small: { fontSize: 13, lineHeight: 22 },
  regular: { fontSize: 16, lineHeight: 22 },
  large: { fontSize: 24, lineHeight: 30 },
});
