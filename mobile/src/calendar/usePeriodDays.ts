import type { AccountProfile } from '@mirvela/data/src/account/types';
import { homeAsOf } from '@mirvela/data/src/cycle/overdue';
import type { HomeData } from '@mirvela/data/src/cycle/types';
import type { Date } from '@mirvela/date';
import { useToday } from '@mirvela/date';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useDeferredValue, useState } from 'react';
import { BLANK } from '../common/form/draft';
import { useForm } from '../common/form/useForm';
import { useNow } from '../common/form/useNow';
import {
  type Facts,
  keyOf,
  lastSelectableDay,
  savedDays,
  startedPeriod,
  type Ticks,
  tapOn,
  tapped,
  tickedDays,
  ticksOn,
} from './editRules';

const toldDistance = (distance: number) => (Number.isFinite(distance) ? distance : 'infinite');

type Options = { isStartPeriod: boolean; close: () => void };

/** The form of her period days: a field each. */
export function usePeriodDays(home: HomeData, profile: AccountProfile, { isStartPeriod, close }: Options) {
  const today = useToday();
  const { yearly, information } = homeAsOf(home, today).calendar;
  const facts: Facts = {
    today,
    threshold: Number(information?.cycleGapThreshold ?? 0),
    periodLength: Number(profile.onboardingQuestions?.onboardLastPeriodLength) || 0,
  };
  const saved = savedDays(yearly, facts);
  const stored = ticksOn(saved);
  const [opened] = useState(() => ({
    name: `period days ${isStartPeriod}`,
    initial: isStartPeriod ? startedPeriod(saved, facts) : BLANK,
  }));
  // While she is pregnant, a sheet asks before it saves.
  const form = useForm<Ticks>({ ...opened, stored, close, isSheet: home.homepage.pregnant });
  // A tap shows at once, and the months follow.
  const changes = useDeferredValue(form.changes);
  const ticked = tickedDays({ ...stored, ...changes });

  // A tap reads what is drawn, so that the months get the same handler all the time.
  const now = useNow({ facts, stored, ticked, change: form.change });
  const [onPress] = useState(() => (date: Date) => {
    const { facts, stored, ticked, change } = now();
    const day = keyOf(date);
    const { days, singleDayOnly, distPrev, distNext, isIsolated } = tapOn(day, ticked, facts);
    change((latest) => tapped({ ...stored, ...latest }, days));
    Analytics.logEvent(AnalyticsEvents.SelectPeriodDates, {
      date: date.toISOString(),
      selected: !ticked.has(day),
      singleDayOnly,
      threshold: facts.threshold,
      distPrevEnd: toldDistance(distPrev),
      distNextStart: toldDistance(distNext),
      distSpotting: isIsolated ? '≤threshold' : 'infinite',
    });
  });

  const last = lastSelectableDay(facts);
  const selectableCheck = (date: Date) => keyOf(date) <= last;
  return { form, ticked, dayProps: { onPress, selectableCheck } };
}
