import type { Date } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { useEffect, useRef, useState } from 'react';
import { type GridDay, isDayDisabled } from '../grid/createGridDays';
import type { CalendarMode } from '../grid/dimensions';
import { DayBottomSheet } from './DayBottomSheet';

export type DayPressOptions = {
  /** Returns true for days that can be selected. Without this function, all are disabled. Not used in "period" mode. */
  selectableCheck?: (date: Date) => boolean;
  onPress?: (date: Date) => void;
  /** Opens the symptom form for a day. Required in "period" mode. */
  navigateToSymptoms?: (date: Date) => void;
};

/** Handles presses on days. In "period" mode, a press opens the day's sheet. In other modes, it calls `onPress`. */
export function useDayPressHandler(mode: CalendarMode, isGregorian: boolean, dayProps: DayPressOptions = {}) {
  const { t } = useLanguage(Namespace.Calendar);
  const sheetRef = useRef<BottomSheetHandle>(null);
  const [dayInSheet, setDayInSheet] = useState<GridDay | null>(null);

  useEffect(() => {
    if (!dayInSheet) return;
    // Wait one frame, because the sheet must be mounted before it can open.
    const frame = requestAnimationFrame(() => sheetRef.current?.present());
    return () => cancelAnimationFrame(frame);
  }, [dayInSheet]);

  const handleDayPress = (day: GridDay) => {
    if (mode !== 'period') {
      if (day.date && !isDayDisabled(day, mode)) dayProps.onPress?.(day.date);
    } else if (isDayDisabled(day, mode)) Toast.show({ text: t('CALENDAR.DAY.ADD_SYMPTOM_REJECT') });
    else setDayInSheet(day);
  };

  return {
    handleDayPress,
    openDayIsoDate: dayInSheet?.iso,
    daySheet: mode === 'period' && dayInSheet?.date && (
      <DayBottomSheet
        ref={sheetRef}
        isGregorian={isGregorian}
        date={dayInSheet.date}
        navigateToSymptoms={dayProps.navigateToSymptoms}
        onDismiss={() => setDayInSheet(null)}
      />
    ),
  };
}
