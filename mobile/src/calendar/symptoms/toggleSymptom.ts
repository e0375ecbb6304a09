/*
 * Logs a tap on a symptom, then gives the updater a function that toggles that choice in the
 * newest record.
 */
import type { DaySymptomRecord, SymptomChoice, SymptomGroup } from '@mirvela/data/src/cycle/types';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { isChoiceSelected, toggleChoiceInRecord } from './symptomRecord';

/** Changes a symptom record. `getNewRecord` receives the latest one, including changes that aren't rendered yet. */
export type SymptomRecordUpdater = (getNewRecord: (record?: DaySymptomRecord) => DaySymptomRecord) => void;

export function toggleSymptom(
  group: SymptomGroup,
  choice: SymptomChoice,
  record: DaySymptomRecord,
  updateRecord: SymptomRecordUpdater,
) {
  // `selected` is the state after the tap, so the drawn state is negated.
  Analytics.logEvent(AnalyticsEvents.SelectSymptom, {
    choice,
    selected: !isChoiceSelected(record, group, choice),
  });
  // A day without a record starts from an empty one.
  updateRecord((latestRecord = {}) => toggleChoiceInRecord(latestRecord, group, choice));
}
