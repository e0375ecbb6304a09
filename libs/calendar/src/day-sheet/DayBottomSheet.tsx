import { numberToWords } from '@mirvela/core';
import { getDayInfo } from '@mirvela/data/src/cycle/homeData';
import { CyclePhase } from '@mirvela/data/src/cycle/types';
import { useCycleData } from '@mirvela/data/src/cycle/useCycleData';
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
  /** The caller must convert the date to the calendar that `isGregorian` selects. */
  date: Date;
  isGregorian: boolean;
  /** Opens the form in which the user records the symptoms of this day. */
  navigateToSymptoms?: (date: Date) => void;
};

export function DayBottomSheet({ ref, date, isGregorian, navigateToSymptoms, ...props }: Props) {
  const { t } = useLanguage(Namespace.Calendar);
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const sheetRef = useForwardedSheetRef(ref);
  const home = useCycleData();
  const { type, symptoms, periodDay } = getDayInfo(home, date);
  const isEmpty = !Object.keys(symptoms).length;
  const isFuture = date.isAfter(Date());

  const renderStatus = () => {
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

  const renderSymptoms = () => {
    if (!isEmpty) return <DaySymptoms symptoms={symptoms} />;
    if (isFuture)
      return <Text style={styles.futureDayNotice}>{t('DAY_BOTTOM_SHEET.CANT_ADD_SYMPTOMS')}</Text>;
    return <EmptyState size="small" text={t('DAY_BOTTOM_SHEET.NO_SYMPTOMS')} />;
  };

  const openSymptomForm = () => {
    if (!navigateToSymptoms) throw new Error('The calendar was given no navigateToSymptoms');
    sheetRef.current?.dismiss();
    navigateToSymptoms(date);
  };

  return (
    <BottomSheet
      {...props}
      ref={sheetRef}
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
            onPress={openSymptomForm}
          />
        </View>
      }
    >
      <View style={styles.content}>
        {renderStatus()}
        {renderSymptoms()}
      </View>
    </BottomSheet>
  );
}

const getStyles = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    day: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
    // Without `ltr`, the day number would appear after the month's name.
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
    futureDayNotice: { paddingVertical: 16, textAlign: 'center' },
    footer: {
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
      paddingTop: 8,
      paddingBottom: 24,
      backgroundColor: BACKGROUND.ELEVATED,
    },
  }),
);
