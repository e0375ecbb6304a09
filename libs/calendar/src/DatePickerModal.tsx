import { loadWithRetry } from '@mirvela/core';
import { getErrorText } from '@mirvela/data/src/errors/getErrorText';
import type { Date } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { LocalErrorBoundary } from '@mirvela/ui/src/error-boundary/LocalErrorBoundary';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { ErrorState } from '@mirvela/ui/src/page/ErrorState';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { lazy, Suspense, useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { type DateRange, getMonthOfDate } from './months';

// Load the calendar only when the picker opens, because most users fill in these forms without opening it.
const Calendar = lazy(async () => ({ default: (await loadWithRetry(() => import('./Calendar'))).Calendar }));

type Props = {
  visible: boolean;
  /**
   * Called only when the user presses the decline button. `setDate` has already received each tapped day, so the caller
   * must restore the previous date.
   */
  onDismiss: () => void;
  /** Called when the user accepts the date. Closing the modal without a button also counts as accepting. */
  closeModal: () => void;
  date?: Date;
  /** If false, `date` only decides which month is shown, and no day is marked as selected. */
  shouldMarkDate?: boolean;
  /** Called for each day that the user taps, before the user accepts or declines. */
  setDate: (day: Date) => void;
  /** Returns true for days that can be selected. Without this function, all days are disabled. */
  selectableCheck?: (day: Date) => boolean;
  dateRange?: DateRange;
  title?: string;
  maxContainerWidth?: number;
};

export function DatePickerModal({
  visible,
  onDismiss: cancelDateSelection,
  closeModal: acceptDate,
  date,
  shouldMarkDate = true,
  setDate: onDayPress,
  selectableCheck: isDaySelectable,
  dateRange,
  title,
  maxContainerWidth = 0,
}: Props) {
  const { t } = useLanguage(Namespace.Calendar, { keyPrefix: 'DATE_PICKER_MODAL' });
  const { tokens } = useTheme();
  const window = useWindowDimensions();
  const width = Math.min(maxContainerWidth, window.width) || window.width;
  // Compare timestamps, not objects: callers may create a new `Date` object for the same day in each render.
  const timestamp = date?.valueOf();
  const [previousTimestamp, setPreviousTimestamp] = useState(timestamp);
  const [month, setMonth] = useState(date && getMonthOfDate(date, false));
  if (timestamp !== previousTimestamp) {
    setPreviousTimestamp(timestamp);
    if (date) setMonth(getMonthOfDate(date, false));
  }
  const modalTitle = title ?? t('ENTER_DATE');

  return (
    <Modal
      visible={visible}
      deviceWidth={width}
      onDismiss={acceptDate}
      onBackButtonPress={acceptDate}
      // Use the grid's background colour. Otherwise the grid is a visible rectangle in the dark theme.
      containerStyle={{ backgroundColor: tokens.BACKGROUND.CANVAS }}
      aria-label={modalTitle}
      footer={
        <>
          <Button type="text" size="large" label={t('DECLINE')} onPress={cancelDateSelection} />
          <Button type="text" size="large" label={t('ACCEPT')} onPress={acceptDate} />
        </>
      }
    >
      <Text style={styles.title}>{modalTitle}</Text>
      <GestureHandlerRootView style={styles.grid}>
        {/* If the calendar can't be loaded, show the error here, so that the form behind the modal keeps working. */}
        <LocalErrorBoundary
          fallback={(retry, needsManualReload) => (
            <ErrorState
              msg={getErrorText(needsManualReload ? 'UNSENT' : 'SERVER_ERROR')}
              action={{ handler: retry }}
            />
          )}
        >
          <Suspense fallback={<Spinner color={tokens.PRIMARY.REGULAR} />}>
            {date && month && (
              <Calendar
                {...month}
                mode="day-select"
                range={dateRange}
                onChange={(year, monthIndex) => setMonth({ year, monthIndex })}
                selectedDays={shouldMarkDate ? [date] : []}
                dayProps={{ selectableCheck: isDaySelectable, onPress: onDayPress }}
                defaultWidth={width * 0.8}
              />
            )}
          </Suspense>
        </LocalErrorBoundary>
      </GestureHandlerRootView>
    </Modal>
  );
}

const styles = StyleSheet.create({
  title: { padding: 16, textAlign: 'center' },
  grid: { flex: 0, minHeight: 460 },
});
