import { Namespace, useLanguage } from '@mirvela/i18n';
import { HAIRLINE } from '@mirvela/ui/src/basics';
import { FONTS, Text, themed, useTheme } from '@mirvela/ui/src/theme';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { weekDayKeys } from './names';

type Props = { bordered?: boolean; isGregorian?: boolean };

/** The names of the week days above their columns. */
export const Weeks = memo(function Weeks({ bordered = false, isGregorian = false }: Props) {
  const { t } = useLanguage(Namespace.Calendar);
  const styles = stylesOf(useTheme().tokens);
  return (
    <View testID="weeks" style={[styles.row, !isGregorian && styles.mirrored, bordered && styles.bordered]}>
      {weekDayKeys(isGregorian).map((key) => (
        <Text key={key} style={styles.name}>
          {t(`CALENDAR.${key}`)}
        </Text>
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
    name: {
      width: `${100 / 7}%`,
      textAlign: 'center',
      fontSize: 10,
      fontFamily: FONTS.PERSIAN.REGULAR,
      color: TEXT.LIGHT,
    },
  }),
);
