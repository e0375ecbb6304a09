import { type LoggedSymptom, reconstructSymptoms } from '@mirvela/data/src/cycle/symptoms';
import { Date, DateFormat } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Press } from '@mirvela/ui/src/basics/Press';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { StyleSheet } from 'react-native';
import { useHomepage } from '../useHomepage';
import { LoggedSymptoms } from './LoggedSymptoms';

/** What she logged on the chosen day, and the way to log it. `currentDay` is a key of the home payload. */
export function SymptomsButton({ currentDay }: { currentDay: string }) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.HOME.SYMPTOM_BUTTON' });
  const { today, homepage } = useHomepage();
  const logged: LoggedSymptom[] = reconstructSymptoms(
    homepage?.symptoms ?? [],
    homepage?.lastCycle?.dates?.[currentDay]?.symptoms ?? {},
  );
  const isLogged = logged.length > 0;
  const date = Date(currentDay).toFormat(DateFormat.Standard, true);
  const isFuture = date > today;
  const day = date === today ? t('TODAY') : Date(date).toFormat(DateFormat.MonthWithDay);
  const label = `${t(isLogged ? 'EDIT_SYMPTOMS' : 'SUBMIT_SYMPTOMS')} ${isFuture ? '' : day}`;
  const primary = tokens.PRIMARY.REGULAR;

  const open = () => {
    Analytics.logEvent(AnalyticsEvents.AddSymptomStart);
    if (isFuture) Toast.show({ text: t('ADD_SYMPTOM_REJECT') });
    else goTo(PAGES.ADD_SYMPTOMS.COMPONENT, { date });
  };

  return (
    <Press
      fadeOnPress
      role="button"
      aria-label={label.trim()}
      onPress={open}
      style={[styles.bar, { backgroundColor: tokens.BACKGROUND.LIGHTER }]}
    >
      {isLogged && <LoggedSymptoms symptoms={logged} />}
      <Button
        type="text"
        label={label}
        disabled={isFuture && !isLogged}
        disabledWithoutStyle
        rightIcon={
          isLogged
            ? { name: 'Edit', size: 16, color: isFuture ? tokens.DEACTIVE.REGULAR : primary }
            : { name: 'AddCircle1', size: 20, color: primary }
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
