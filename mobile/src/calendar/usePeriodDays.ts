import type { AccountProfile } from '@mirvela/data/src/account/types';
import { homeAsOf } from '@mirvela/data/src/cycle/overdue';
import type { HomeData } from '@mirvela/data/src/cycle/types';
import type { Date } from '@mirvela/date';
import { useToday } from '@mirvela/date';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { startTransition, useEffect, useRef, useState } from 'react';
import {
  type Changes,
  changesAfter,
  type DayKey,
  type Facts,
  keyOf,
  lastSelectableDay,
  savedDays,
  startedPeriod,
  tapOn,
  tickedDays,
} from './editRules';

const toldDistance = (distance: number) => (Number.isFinite(distance) ? distance : 'infinite');

/** Her period days as she ticks them. */
export function usePeriodDays(home: HomeData, profile: AccountProfile, isStartPeriod: boolean) {
  const today = useToday();
  const { yearly, information } = homeAsOf(home, today).calendar;
  const facts: Facts = {
    today,
    threshold: Number(information?.cycleGapThreshold ?? 0),
    periodLength: Number(profile.onboardingQuestions?.onboardLastPeriodLength) || 0,
  };
  const saved = savedDays(yearly, facts);
  const [changes, setChanges] = useState<Changes>(() =>
    isStartPeriod ? startedPeriod(saved, facts) : new Map(),
  );
  const ticked = tickedDays(saved, changes);
  // Until an answer comes, and when it is lost, the server may or may not hold what a save has sent.
  const [doubtful, setDoubtful] = useState<ReadonlySet<DayKey>>(new Set());
  const noteSent = () => setDoubtful((before) => new Set([...before, ...changes.keys()]));

  // A tap reads what is drawn, so that the months get the same handler all the time.
  const drawn = useRef({ facts, saved, ticked, doubtful });
  useEffect(() => {
    drawn.current = { facts, saved, ticked, doubtful };
  });
  const [onPress] = useState(() => (date: Date) => {
    const { facts, saved, ticked, doubtful } = drawn.current;
    const day = keyOf(date);
    const { days, singleDayOnly, distPrev, distNext, isIsolated } = tapOn(day, ticked, facts);
    startTransition(() => setChanges((latest) => changesAfter(latest, saved, days, doubtful)));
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
  return { changes, ticked, noteSent, dayProps: { onPress, selectableCheck } };
}
