/*
 * Renders the row of weekday names above a month. The keys come from `getWeekDayNameKeys` in the
 * order of the chosen calendar, and each name is translated and placed in a column of equal width.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { HAIRLINE } from '@mirvela/ui/src/basics/hairline';
import { ShrinkToFitText } from '@mirvela/ui/src/basics/ShrinkToFitText';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { MaxTextScaleContext } from '@mirvela/ui/src/theme/MaxTextScaleContext';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { MAX_TEXT_SCALE } from './grid/dimensions';
import { getWeekDayNameKeys } from './nameKeys';

type Props = { bordered?: boolean; isGregorian?: boolean };

/**
 * Both props are booleans, so `memo` can skip the row when a parent re-renders for another reason,
 * such as a new width.
 */
export const Weeks = memo(function Weeks({ bordered = false, isGregorian = false }: Props) {
  const { t } = useLanguage(Namespace.Calendar);
  const styles = getStyles(useTheme().tokens);
  return (
    <View testID="weeks" style={[styles.row, !isGregorian && styles.mirrored, bordered && styles.bordered]}>
      {getWeekDayNameKeys(isGregorian).map((key) => (
        <View key={key} style={styles.column}>
          {/* On small phones or with a large system font, some names are wider than their column and must shrink. */}
          <MaxTextScaleContext value={MAX_TEXT_SCALE}>
            <ShrinkToFitText style={styles.name}>{t(`CALENDAR.${key}`)}</ShrinkToFitText>
          </MaxTextScaleContext>
        </View>
      ))}
    </View>
  );
});

/**
 * Each column takes a seventh of the width, as the day cells do, so names and days line up. For
 * Jalali months, `mirrored` reverses the row without changing the order of the keys.
 */
const getStyles = themed(({ DEACTIVE, TEXT }) =>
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
      color: TEXT.REGULAR,
    },
  }),
);
