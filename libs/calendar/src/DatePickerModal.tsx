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
import { type DateRange, monthOf } from './months';

// Most forms with a date are filled in without it.
const Calendar = lazy(async () => ({ default: (await loadWithRetry(() => import('./Calendar'))).Calendar }));

type Props = {
  visible: boolean;
  /** She declined. Which date stays is the caller's to say: what she tapped has been told already. */
  onDismiss: () => void;
  /** She accepted, also by a tap beside the modal or by going back. */
  closeModal: () => void;
  date?: Date;
  /** Unset while `date` only says which month to open. */
  isChosen?: boolean;
  /** Called with each day that she taps. */
  setDate: (day: Date) => void;
  /** Which days may be tapped: none without it. */
  selectableCheck?: (day: Date) => boolean;
  dateRange?: DateRange;
  title?: string;
  maxContainerWidth?: number;
};

/** Asks for one day, in the Jalali calendar. */
export function DatePickerModal({
  visible,
  onDismiss,
  closeModal,
  date,
  isChosen = true,
  setDate,
  selectableCheck,
  dateRange,
  title,
  maxContainerWidth = 0,
}: Props) {
  const { t } = useLanguage(Namespace.Calendar, { keyPrefix: 'DATE_PICKER_MODAL' });
  const { tokens } = useTheme();
  const window = useWindowDimensions();
  const width = Math.min(maxContainerWidth, window.width) || window.width;
  // By value: a caller may create an equal date at each render.
  const day = date?.valueOf();
  const [shownFor, showFor] = useState(day);
  const [month, setMonth] = useState(date && monthOf(date, false));
  if (day !== shownFor) {
    showFor(day);
    if (date) setMonth(monthOf(date, false));
  }
  const name = title ?? t('ENTER_DATE');

  return (
    <Modal
      visible={visible}
      deviceWidth={width}
      onDismiss={closeModal}
      onBackButtonPress={closeModal}
      // As the grid, which would lie in it like a hole in the dark theme.
      containerStyle={{ backgroundColor: tokens.BACKGROUND.CANVAS }}
      aria-label={name}
      footer={
        <>
          <Button type="text" size="large" label={t('DECLINE')} onPress={onDismiss} />
          <Button type="text" size="large" label={t('ACCEPT')} onPress={closeModal} />
        </>
      }
    >
      <Text style={styles.title}>{name}</Text>
      <GestureHandlerRootView style={styles.grid}>
        {/* The form around it stays. */}
        <LocalErrorBoundary
          fallback={(retry, isHeld) => (
            <ErrorState msg={getErrorText(isHeld ? 'UNSENT' : 'SERVER_ERROR')} action={{ handler: retry }} />
          )}
        >
          <Suspense fallback={<Spinner color={tokens.PRIMARY.REGULAR} />}>
            {date && month && (
              <Calendar
                {...month}
                mode="day-select"
                range={dateRange}
                onChange={(year, monthIndex) => setMonth({ year, monthIndex })}
                selectedDays={isChosen ? [date] : []}
                dayProps={{ selectableCheck, onPress: setDate }}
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
