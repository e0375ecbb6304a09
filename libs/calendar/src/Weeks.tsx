import { Namespace, useLanguage } from '@mirvela/i18n';
import { FitText } from '@mirvela/ui/src/basics/FitText';
import { HAIRLINE } from '@mirvela/ui/src/basics/line';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { weekDayKeys } from './names';

type Props = { bordered?: boolean; isGregorian?: boolean };

/** The names of the week days above their columns. */
export const Weeks = memo(function Weeks({ bordered = false, isGregorian = false }: Props) {
  const { t } = useLanguage(Namespace.Calendar);
  const styles = stylesOf(useTheme().tokens);
  // Within a modal of a small phone the columns are narrower than some names.
  const Name = bordered ? FitText : Text;
  return (
    <View testID="weeks" style={[styles.row, !isGregorian && styles.mirrored, bordered && styles.bordered]}>
      {weekDayKeys(isGregorian).map((key) => (
        <View key={key} style={styles.column}>
          <Name style={styles.name}>{t(`CALENDAR.${key}`)}</Name>
        </View>
      ))}
    </View>
  );
});

const stylesOf = themed(({ DEACTIVE, TEXT }) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', width: '100%', height: 32 },
    mirrored: { flexDirection: 'row-reverse' },
    bordered: {
      borderTopWidth: HAIRLINE,
      borderBottomWidth: HAIRLINE,
      borderColor: DEACTIVE.REGULAR,
    },
    column: {
      flexDirection: 'row',
      justifyContent: 'center',
      width: `${100 / 7}%`,
      paddingHorizontal: 2,
    },
    name: {
      fontSize: 10,
      fontFamily: FONTS.PERSIAN.REGULAR,
      color: TEXT.LIGHT,
    },
  }),
);
