import type { DaySymptomRecord, SymptomChoice, SymptomGroup } from '@mirvela/data/src/cycle/types';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { isChosen, withToggledChoice } from './symptomRecord';

/** Changes the record on which the last change left it. */
export type UpdateRecord = (update: (record?: DaySymptomRecord) => DaySymptomRecord) => void;

export function toggleSymptom(
  group: SymptomGroup,
  choice: SymptomChoice,
  record: DaySymptomRecord,
  change: UpdateRecord,
) {
  Analytics.logEvent(AnalyticsEvents.SelectSymptom, { choice, selected: !isChosen(record, group, choice) });
  change((latest = {}) => withToggledChoice(latest, group, choice));
}
