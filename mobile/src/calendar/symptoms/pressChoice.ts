import type { DaySymptomRecord, SymptomChoice, SymptomGroup } from '@mirvela/data/src/cycle/types';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { isChosen, toggled } from './symptomRecord';

/** Changes the record on which the last change left it. */
export type ChangeRecord = (update: (record?: DaySymptomRecord) => DaySymptomRecord) => void;

export function pressChoice(
  group: SymptomGroup,
  choice: SymptomChoice,
  record: DaySymptomRecord,
  change: ChangeRecord,
) {
  Analytics.logEvent(AnalyticsEvents.SelectSymptom, { choice, selected: !isChosen(record, group, choice) });
  change((latest = {}) => toggled(latest, group, choice));
}
