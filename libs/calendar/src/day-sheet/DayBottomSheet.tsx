import { numberToWords } from '@mirvela/core';
import { getDayInfo } from '@mirvela/data/src/cycle/homeData';
import { CyclePhase } from '@mirvela/data/src/cycle/types';
import { useHome } from '@mirvela/data/src/cycle/useHome';
import { Date } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { PAGE } from '@mirvela/ui/src/basics/page';
import {
  BottomSheet,
  type BottomSheetHandle,
  type BottomSheetProps,
} from '@mirvela/ui/src/overlay/BottomSheet';
import { useForwardedSheetRef } from '@mirvela/ui/src/sheets/useForwardedSheetRef';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { getMonthNameKey } from '../nameKeys';
import { DaySymptoms } from './DaySymptoms';

type Props = Omit<BottomSheetProps, 'ref'> & {
  ref?: Ref<BottomSheetHandle>;
  /** In the calendar of the grid. */
  date: Date;
  isGregorian: boolean;
  navigateToSymptoms?: (date: Date) => void;
};

/** What a day was or is expected to be, and the way to log its symptoms. */
export function DayBottomSheet({ ref, date, isGregorian, navigateToSymptoms, ...props }: Props) {
  const { t } = useLanguage(Namespace.Calendar);
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const sheet = useForwardedSheetRef(ref);
  const home = useHome();
  const { type, symptoms, periodDay } = getDayInfo(home, date);
  const isEmpty = !Object.keys(symptoms).length;
  const isFuture = date.isAfter(Date());

  const status = () => {
    if (!type || type === CyclePhase.Regular) return null;
    const periodDayNo = periodDay && numberToWords(periodDay, { ordinal: true });
    const value =
      type === CyclePhase.Period && periodDayNo
        ? t('DAY_BOTTOM_SHEET.PERIOD_DAY_NO', { periodDayNo })
        : t(`DAY_BOTTOM_SHEET.TYPES.${type}`);
    return (
      <>
        <View style={styles.status}>
          <View style={[styles.dot, { backgroundColor: tokens.CYCLE[type].REGULAR }]} />
          <Text>{`${t('DAY_BOTTOM_SHEET.STATUS')}: ${value}`}</Text>
        </View>
        <Divider />
      </>
    );
  };

  const logged = () => {
    if (!isEmpty) return <DaySymptoms symptoms={symptoms} />;
    if (isFuture) return <Text style={styles.refusal}>{t('DAY_BOTTOM_SHEET.CANT_ADD_SYMPTOMS')}</Text>;
    return <EmptyState size="small" text={t('DAY_BOTTOM_SHEET.NO_SYMPTOMS')} />;
  };

  const enter = () => {
    if (!navigateToSymptoms) throw new Error('The calendar was given no navigateToSymptoms');
    sheet.current?.dismiss();
    navigateToSymptoms(date);
  };

  return (
    <BottomSheet
      {...props}
      ref={sheet}
      closeable
      header={
        <Text role="heading" style={isGregorian ? styles.gregorianDay : styles.day}>
          {`${date.date()} ${t(`CALENDAR.${getMonthNameKey(date.month(), isGregorian)}`)}`}
        </Text>
      }
      footer={
        <View style={styles.footer}>
          <Button
            fullWidth
            type="outlined"
            label={t(isEmpty ? 'DAY_BOTTOM_SHEET.SUBMIT' : 'DAY_BOTTOM_SHEET.EDIT')}
            disabled={isFuture}
            onPress={enter}
          />
        </View>
      }
    >
      <View style={styles.content}>
        {status()}
        {logged()}
      </View>
    </BottomSheet>
  );
}

const stylesOf = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    day: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
    // From the left, or the day would come to stand after the month.
    gregorianDay: {
      fontFamily: 'System',
      fontWeight: '600',
      fontSize: 16,
      textAlign: 'right',
      writingDirection: 'ltr',
    },
    content: { width: '100%', gap: 16, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 16 },
    status: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
    dot: { width: 10, height: 10, borderRadius: 5 },
    refusal: { paddingVertical: 16, textAlign: 'center' },
    footer: {
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
      paddingTop: 8,
      paddingBottom: 24,
      backgroundColor: BACKGROUND.ELEVATED,
    },
  }),
);
