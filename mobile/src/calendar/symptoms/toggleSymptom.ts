import type { DaySymptomRecord, SymptomChoice, SymptomGroup } from '@mirvela/data/src/cycle/types';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { isChosen, withToggledChoice } from './symptomRecord';

/** Changes the record. The callback receives the latest record, including changes that are not rendered yet. */
export type UpdateRecord = (update: (record?: DaySymptomRecord) => DaySymptomRecord) => void;

export function toggleSymptom(
  group: SymptomGroup,
  choice: SymptomChoice,
  record: DaySymptomRecord,
  updateRecord: UpdateRecord,
) {
  Analytics.logEvent(AnalyticsEvents.SelectSymptom, { choice, selected: !isChosen(record, group, choice) });
  updateRecord((latestRecord = {}) => withToggledChoice(latestRecord, group, choice));
}
