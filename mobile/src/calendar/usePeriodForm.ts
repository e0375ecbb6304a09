import type { AccountProfile } from '@mirvela/data/src/account/types';
import { updateHomeDataToToday } from '@mirvela/data/src/cycle/overdue';
import type { HomeData } from '@mirvela/data/src/cycle/types';
import type { Date } from '@mirvela/date';
import { useToday } from '@mirvela/date';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useDeferredValue, useState } from 'react';
import { EMPTY_DRAFT } from '../common/form/formDraft';
import { useForm } from '../common/form/useForm';
import { useLatestValueGetter } from '../common/form/useLatestValueGetter';
import {
  createDraftWithNewPeriod,
  type DaySelection,
  getChangesForTap,
  getDaysForTap,
  getLastSelectableDay,
  getSavedBleedingDays,
  getSelectedDays,
  type PeriodEditRules,
  keyOf as toDayKey,
  toDaySelection,
} from './editRules';

const toAnalyticsDayCount = (dayCount: number) => (Number.isFinite(dayCount) ? dayCount : 'infinite');

type Options = {
  /** Whether the form opens with a new period that starts today. */
  startsNewPeriod: boolean;
  /** Closes the screen after saving. */
  close: () => void;
};

/** Provides the form of the period editor. Each day is a field of the form. */
export function usePeriodForm(home: HomeData, profile: AccountProfile, { startsNewPeriod, close }: Options) {
  const today = useToday();
  const { pregnant: isPregnancyMode } = home.homepage;
  const { yearly: calendarDays, information: calendarSettings } = updateHomeDataToToday(home, today).calendar;
  const rules: PeriodEditRules = {
    today,
    cycleGapThreshold: Number(calendarSettings?.cycleGapThreshold ?? 0),
    periodLength: Number(profile.onboardingQuestions?.onboardLastPeriodLength) || 0,
  };
  const savedDays = getSavedBleedingDays(calendarDays, rules);
  const savedValues = toDaySelection(savedDays);
  const [initialFormOptions] = useState(() => ({
    draftKey: `period days ${startsNewPeriod}`,
    suggestedDraft: startsNewPeriod ? createDraftWithNewPeriod(savedDays, rules) : EMPTY_DRAFT,
  }));
  // In pregnancy mode the user saves from a bottom sheet, so the form must close although the sheet covers the screen.
  const form = useForm<DaySelection>({
    ...initialFormOptions,
    savedValues,
    close,
    closesBehindOtherScreens: isPregnancyMode,
  });
  // Rendering the months is slow. Deferring it keeps the rest of the screen responsive.
  const changes = useDeferredValue(form.changes);
  const selectedDays = getSelectedDays({ ...savedValues, ...changes });

  // The handler always stays the same function, because a new one would render all months again.
  const getLatestValues = useLatestValueGetter({ rules, savedValues, selectedDays, changeDays: form.change });
  const [onPress] = useState(() => (date: Date) => {
    const { rules, savedValues, selectedDays, changeDays } = getLatestValues();
    const day = toDayKey(date);
    const { days, singleDayOnly, daysToPreviousSelectedDay, daysToNextSelectedDay, hasIsolatedDayNearby } =
      getDaysForTap(day, selectedDays, rules);
    changeDays((latestChanges) => getChangesForTap({ ...savedValues, ...latestChanges }, days));
    Analytics.logEvent(AnalyticsEvents.SelectPeriodDates, {
      date: date.toISOString(),
      selected: !selectedDays.has(day),
      singleDayOnly,
      threshold: rules.cycleGapThreshold,
      distPrevEnd: toAnalyticsDayCount(daysToPreviousSelectedDay),
      distNextStart: toAnalyticsDayCount(daysToNextSelectedDay),
      distSpotting: hasIsolatedDayNearby ? '≤threshold' : 'infinite',
    });
  });

  const lastSelectableDay = getLastSelectableDay(rules);
  const selectableCheck = (date: Date) => toDayKey(date) <= lastSelectableDay;
  return { form, selectedDays, dayProps: { onPress, selectableCheck } };
}
