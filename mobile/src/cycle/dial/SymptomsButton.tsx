/*
 * Turns the selected day into one pressable bar with a label, an icon and any symptoms already
 * logged. The day key looks up the symptoms, and its formatted date is compared with today to
 * choose the wording and what a press does. Past days and today lead to the logging page, while
 * future days only get a toast.
 */
import {
  reconstructSymptoms as getLoggedSymptoms,
  type LoggedSymptom,
} from '@mirvela/data/src/cycle/symptoms';
import { Date, DateFormat } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Press } from '@mirvela/ui/src/basics/Press';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { StyleSheet } from 'react-native';
import { useCycleOverview } from '../useCycleOverview';
import { LoggedSymptoms } from './LoggedSymptoms';

type Props = {
  /** The selected day, such as "20251222". */
  currentDay: string;
};

/** Shows the symptoms of the selected day and opens the page for logging them. */
export function SymptomsButton({ currentDay: selectedDayKey }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.HOME.SYMPTOM_BUTTON' });
  const { today, cycleOverview } = useCycleOverview();
  // Until the overview is loaded, or if the day has no entry, the fallbacks pass empty
  // collections.
  const loggedSymptoms: LoggedSymptom[] = getLoggedSymptoms(
    cycleOverview?.symptoms ?? [],
    cycleOverview?.lastCycle?.dates?.[selectedDayKey]?.symptoms ?? {},
  );
  const hasSymptoms = loggedSymptoms.length > 0;
  const date = Date(selectedDayKey).toFormat(DateFormat.Standard, true);
  // This compares text, so both values need the same zero-padded format with the year first:
  // "2025-12-23" > "2025-12-22".
  const isFuture = date > today;
  const dayText = date === today ? t('TODAY') : Date(date).toFormat(DateFormat.MonthWithDay);
  // For a future day the label ends in a space, which `trim` removes for screen readers.
  const label = `${t(hasSymptoms ? 'EDIT_SYMPTOMS' : 'SUBMIT_SYMPTOMS')} ${isFuture ? '' : dayText}`;
  const primaryColor = tokens.PRIMARY.REGULAR;

  const openSymptoms = () => {
    // Logged before the check below, so presses on future days count too.
    Analytics.logEvent(AnalyticsEvents.AddSymptomStart);
    if (isFuture) Toast.show({ text: t('ADD_SYMPTOM_REJECT') });
    else goTo(PAGES.ADD_SYMPTOMS.COMPONENT, { date });
  };

  // `openSymptoms` is attached to the outer `Press`, not to the inner `Button`. A future day that
  // has symptoms still lists them, but its edit icon is grey.
  return (
    <Press
      fadeOnPress
      role="button"
      aria-label={label.trim()}
      onPress={openSymptoms}
      style={[styles.bar, { backgroundColor: tokens.BACKGROUND.LIGHTER }]}
    >
      {hasSymptoms && <LoggedSymptoms symptoms={loggedSymptoms} />}
      <Button
        type="text"
        label={label}
        disabled={isFuture && !hasSymptoms}
        disabledWithoutStyle
        rightIcon={
          hasSymptoms
            ? { name: 'Edit', size: 16, color: isFuture ? tokens.DEACTIVE.REGULAR : primaryColor }
            : { name: 'AddCircle1', size: 20, color: primaryColor }
        }
      />
    </Press>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    justifyContent: 'center',
    minHeight: 52,
    paddingHorizontal: 16,
    borderRadius: 32,
  },
});
