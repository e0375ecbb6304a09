/*
 * Turns the calendar in the home data into an editable selection of days. Saved days become form
 * values, the form's changes are laid over them, and the result is what the months draw. A tap
 * runs the other way: the drawn days and the edit rules give the affected days, which go into the
 * form as a change and then into an analytics event.
 */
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
  getSavedDays,
  getSelectedDays,
  keyOf,
  lastSelectableDay,
  toDaySelection,
  toggleDays,
} from './editRules';

/**
 * JSON would write Infinity as null, so the event gets a word instead: 3 stays 3, Infinity becomes
 * 'infinite'.
 */
const toldDistance = (distance: number) => (Number.isFinite(distance) ? distance : 'infinite');

type Options = { isStartPeriod: boolean; close: () => void };

/** The form of her period days: a field each. */
export function usePeriodDays(home: HomeData, profile: AccountProfile, { isStartPeriod, close }: Options) {
  const today = useToday();
  const { yearly, information } = getHomeAsOfToday(home, today).calendar;
  // Without an answer in the profile, `Number(undefined)` is NaN, which `|| 0` turns into 0.
  const facts: EditContext = {
    today,
    threshold: Number(information?.cycleGapThreshold ?? 0),
    periodLength: Number(profile.onboardingQuestions?.onboardLastPeriodLength) || 0,
  };
  const saved = getSavedDays(yearly, facts);
  const savedValues = toDaySelection(saved);
  // The initializer runs on the first render only, so the draft key and the initial draft stay
  // fixed when the saved days change later.
  const [opened] = useState(() => ({
    draftKey: `period days ${isStartPeriod}`,
    initialDraft: isStartPeriod ? createStartedPeriodDraft(saved, facts) : EMPTY_DRAFT,
  }));
  // While she is pregnant, a sheet asks before it saves.
  const form = useForm<DaySelection>({ ...opened, savedValues, close, isSheet: home.homepage.pregnant });
  // A tap shows at once, and the months follow.
  const changes = useDeferredValue(form.changes);
  // Changes are spread last, so they win over the saved value of the same day.
  const selectedDays = getSelectedDays({ ...savedValues, ...changes });

  // A tap reads what is drawn, so that the months get the same handler all the time.
  const now = useLatest({ facts, stored: savedValues, selectedDays, change: form.change });
  const [onPress] = useState(() => (date: Date) => {
    const { facts, stored, selectedDays, change } = now();
    const day = keyOf(date);
    const { days, singleDayOnly, distPrev, distNext, isIsolated } = getDaysForTap(day, selectedDays, facts);
    // `latest` can be ahead of the drawn days, so a quick second tap keeps the change of the
    // first.
    change((latest) => toggleDays({ ...stored, ...latest }, days));
    Analytics.logEvent(AnalyticsEvents.SelectPeriodDates, {
      date: date.toISOString(),
      selected: !selectedDays.has(day),
      singleDayOnly,
      threshold: facts.threshold,
      distPrevEnd: toldDistance(distPrev),
      distNextStart: toldDistance(distNext),
      distSpotting: isIsolated ? '≤threshold' : 'infinite',
    });
  });

  const last = lastSelectableDay(facts);
  const selectableCheck = (date: Date) => keyOf(date) <= last;
  return { form, selectedDays, dayProps: { onPress, selectableCheck } };
}
