import type { AccountProfile } from '@mirvela/data/src/account/types';
import { homeAsOf } from '@mirvela/data/src/cycle/overdue';
import type { HomeData } from '@mirvela/data/src/cycle/types';
import type { Date } from '@mirvela/date';
import { useToday } from '@mirvela/date';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useDeferredValue, useEffect, useRef, useState } from 'react';
import { useKept } from '../common/form/useKept';
import {
  type Changes,
  changesAfter,
  type DayKey,
  type Facts,
  keyOf,
  lastSelectableDay,
  openChanges,
  savedDays,
  startedPeriod,
  tapOn,
  tickedDays,
} from './editRules';

const toldDistance = (distance: number) => (Number.isFinite(distance) ? distance : 'infinite');

type Ticks = {
  changes: Changes;
  /** Until an answer comes, and when it is lost, the server may or may not hold what a save has sent. */
  doubtful: ReadonlySet<DayKey>;
  /** Something was sent, or taken by a lost session, and isn't known to be saved. */
  isUnsaved: boolean;
  /** They come from an earlier visit: the server may hold some of them by now. */
  isLeft?: boolean;
};
const NONE: ReadonlySet<DayKey> = new Set();

const leftBehind = ({ changes, isUnsaved }: Ticks, isLost: boolean) =>
  changes.size && (isUnsaved || isLost)
    ? { changes, doubtful: NONE, isUnsaved: true, isLeft: true }
    : undefined;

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
  const [proposed] = useState<Ticks>(() => ({
    changes: isStartPeriod ? startedPeriod(saved, facts) : new Map(),
    doubtful: NONE,
    isUnsaved: false,
  }));
  const [name] = useState(`period days ${isStartPeriod}`);
  const [ticks, setTicks] = useKept(
    name,
    proposed,
    leftBehind,
    ({ changes, isUnsaved }) => isUnsaved && openChanges(changes, saved, NONE).size === 0,
  );
  // A tap shows at once, and the months follow.
  const { changes, doubtful, isLeft } = useDeferredValue(ticks);
  const ticked = tickedDays(saved, changes);
  const unsaved = isLeft ? openChanges(changes, saved, doubtful) : changes;
  const noteSent = () =>
    setTicks((latest) => ({
      ...latest,
      doubtful: new Set([...latest.doubtful, ...changes.keys()]),
      isUnsaved: true,
    }));
  // While they were being saved, she couldn't save what she has ticked since.
  const noteSaved = () => setTicks((latest) => ({ ...latest, isUnsaved: latest.changes !== changes }));

  // A tap reads what is drawn, so that the months get the same handler all the time.
  const drawn = useRef({ facts, saved, ticked, doubtful });
  useEffect(() => {
    drawn.current = { facts, saved, ticked, doubtful };
  });
  const [onPress] = useState(() => (date: Date) => {
    const { facts, saved, ticked, doubtful } = drawn.current;
    const day = keyOf(date);
    const { days, singleDayOnly, distPrev, distNext, isIsolated } = tapOn(day, ticked, facts);
    setTicks((latest) => ({ ...latest, changes: changesAfter(latest.changes, saved, days, doubtful) }));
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
  return { changes, unsaved, ticked, noteSent, noteSaved, dayProps: { onPress, selectableCheck } };
}
