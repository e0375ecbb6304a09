import type { Date } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { useEffect, useRef, useState } from 'react';
import type { CalendarMode } from '../grid/dimensions';
import { type GridDay, isDayDisabled } from '../grid/gridDays';
import { DayBottomSheet } from './DayBottomSheet';

export type DayProps = {
  /** Which days may be chosen. Without it none may, except that in "period" mode no one is asked. */
  selectableCheck?: (date: Date) => boolean;
  onPress?: (date: Date) => void;
  /** Opens the entry of symptoms. Needed in "period" mode. */
  navigateToSymptoms?: (date: Date) => void;
};

/** What a press on a day does: it tells the day, or opens it to read. */
export function useDayPress(mode: CalendarMode, isGregorian: boolean, dayProps: DayProps = {}) {
  const { t } = useLanguage(Namespace.Calendar);
  const sheet = useRef<BottomSheetHandle>(null);
  const [focused, focus] = useState<GridDay | null>(null);

  useEffect(() => {
    if (!focused) return;
    // The frame after, when it has been mounted.
    const frame = requestAnimationFrame(() => sheet.current?.present());
    return () => cancelAnimationFrame(frame);
  }, [focused]);

  const press = (day: GridDay) => {
    if (mode !== 'period') {
      if (day.date && !isDayDisabled(day, mode)) dayProps.onPress?.(day.date);
    } else if (isDayDisabled(day, mode)) Toast.show({ text: t('CALENDAR.DAY.ADD_SYMPTOM_REJECT') });
    else focus(day);
  };

  return {
    press,
    focusedIso: focused?.iso,
    sheet: mode === 'period' && focused?.date && (
      <DayBottomSheet
        ref={sheet}
        isGregorian={isGregorian}
        date={focused.date}
        navigateToSymptoms={dayProps.navigateToSymptoms}
        onDismiss={() => focus(null)}
      />
    ),
  };
}
