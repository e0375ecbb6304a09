import type { AccountProfile } from '@mirvela/data/src/account/types';
import { getHomeAsOfToday } from '@mirvela/data/src/cycle/overdue';
import type { HomeData } from '@mirvela/data/src/cycle/types';
import type { Date } from '@mirvela/date';
import { useToday } from '@mirvela/date';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useDeferredValue, useState } from 'react';
import { EMPTY_DRAFT } from '../common/form/formDraft';
import { useForm } from '../common/form/useForm';
import { useLatest } from '../common/form/useLatest';
import {
  createStartedPeriodDraft,
  type DaySelection,
  type EditContext,
  getDaysForTap,
  getLastSelectableDay,
  getSavedDays,
  getSelectedDays,
  keyOf,
  toDaySelection,
  toggleDays,
} from './editRules';

const toAnalyticsDistance = (distance: number) => (Number.isFinite(distance) ? distance : 'infinite');

type Options = {
  /** Whether the form opens with a new period that starts today. */
  startsNewPeriod: boolean;
  /** Closes the screen after saving. */
  close: () => void;
};

/** Provides the form of the period editor. Each day is a field of the form. */
export function usePeriodForm(home: HomeData, profile: AccountProfile, { startsNewPeriod, close }: Options) {
  const today = useToday();
  const { yearly, information } = getHomeAsOfToday(home, today).calendar;
  const context: EditContext = {
    today,
    cycleGapThreshold: Number(information?.cycleGapThreshold ?? 0),
    periodLength: Number(profile.onboardingQuestions?.onboardLastPeriodLength) || 0,
  };
  const savedDays = getSavedDays(yearly, context);
  const savedValues = toDaySelection(savedDays);
  const [initialFormOptions] = useState(() => ({
    draftKey: `period days ${startsNewPeriod}`,
    initialDraft: startsNewPeriod ? createStartedPeriodDraft(savedDays, context) : EMPTY_DRAFT,
  }));
  // In pregnancy mode the user saves from a bottom sheet, so the form must close although the sheet covers the screen.
  const form = useForm<DaySelection>({
    ...initialFormOptions,
    savedValues,
    close,
    canCloseWhileCovered: home.homepage.pregnant,
  });
  // Rendering the months is slow. Deferring it keeps the rest of the screen responsive.
  const changes = useDeferredValue(form.changes);
  const selectedDays = getSelectedDays({ ...savedValues, ...changes });

  // The handler always stays the same function, because a new one would render all months again.
  const getLatestValues = useLatest({ context, savedValues, selectedDays, changeDays: form.change });
  const [onPress] = useState(() => (date: Date) => {
    const { context, savedValues, selectedDays, changeDays } = getLatestValues();
    const day = keyOf(date);
    const { days, singleDayOnly, distanceToPrevious, distanceToNext, hasIsolatedDayNearby } = getDaysForTap(
      day,
      selectedDays,
      context,
    );
    changeDays((latestChanges) => toggleDays({ ...savedValues, ...latestChanges }, days));
    Analytics.logEvent(AnalyticsEvents.SelectPeriodDates, {
      date: date.toISOString(),
      selected: !selectedDays.has(day),
      singleDayOnly,
      threshold: context.cycleGapThreshold,
      distPrevEnd: toAnalyticsDistance(distanceToPrevious),
      distNextStart: toAnalyticsDistance(distanceToNext),
      distSpotting: hasIsolatedDayNearby ? '≤threshold' : 'infinite',
    });
  });

  const lastSelectableDay = getLastSelectableDay(context);
  const selectableCheck = (date: Date) => keyOf(date) <= lastSelectableDay;
  return { form, selectedDays, dayProps: { onPress, selectableCheck } };
}
