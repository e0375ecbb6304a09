/*
 * Combines the ring, today's marker and the cursor with a caption and a footer, and owns the
 * selected day. A day chosen on the cursor is stored here, and the next render passes it back to
 * the cursor and, as days since the period start, to the caption and the footer. The ring and the
 * marker depend on the current day instead, so they stay put while the selection moves.
 */
import type { LastCycle } from '@mirvela/data/src/cycle/types';
import { useEffect, useState } from 'react';
import { generateCycleRange as getPhaseRanges } from '../model/ranges';
import { getCycleArcs, getDotsPath } from './arcs';
import { DayRangeLabels } from './DayRangeLabels';
import { DialCursor } from './DialCursor';
import { DialLayout } from './DialLayout';
import type { CycleState } from './dialState';
import { DIMENSIONS, getDayAngle } from './geometry';
import { PeriodCycleBottom } from './PeriodCycleBottom';
import { PeriodCycleContent } from './PeriodCycleContent';
import { Ring } from './Ring';
import { TodayMarker } from './TodayMarker';

/**
 * The day count is an exclusive limit: a cycle with exactly this many days already has no today
 * marker. The angle limit is inclusive.
 */
const { MAX_RENDER_DOT_DEGREE: MAX_DOT_ANGLE, MAX_RENDER_DOT_NUMBER: MIN_DAY_COUNT_WITHOUT_DOTS } =
  DIMENSIONS.CYCLE;
const CURSOR_DELAY_MS = 200;

/** Delays the cursor, so that the ring is drawn before the cursor's animation starts. */
function useIsCursorReady() {
  // The flag is set once per mount and never reset, so later changes of the cycle don't delay the
  // cursor again. `setTimeout` hands its third argument, true, to the setter, and the cleanup
  // cancels the timer on unmount.
  const [isCursorReady, setIsCursorReady] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setIsCursorReady, CURSOR_DELAY_MS, true);
    return () => clearTimeout(timer);
  }, []);
  return isCursorReady;
}

type Props = CycleState & { cycle: Partial<LastCycle>; todayDate: string };

/** Shows the days of a cycle on a ring. The caption and the buttons below refer to the selected day. */
export function CycleDial({
  cycle,
  todayDate,
  dayCount,
  daysLate,
  currentCycleDay,
  includesToday,
  selectionResetKey,
}: Props) {
  const isCursorReady = useIsCursorReady();
  // The selection is valid until the cycle or the date changes. Then today is selected again.
  const [selection, setSelection] = useState({ selectionResetKey, day: currentCycleDay });
  // Comparing keys during render drops an outdated selection at once, without an effect or a frame
  // that shows the old day. With day 20 stored under another key and today on day 3, this gives 3.
  // The stored day isn't erased, so it would count again if its key came back.
  const selectedDay = selection.selectionResetKey === selectionResetKey ? selection.day : currentCycleDay;
  const daysSincePeriodStart = selectedDay - 1;

  // The ring and the cursor share these ranges, which keeps their colours based on the same
  // phases.
  const phaseRanges = getPhaseRanges({ cycle });
  const todayAngle = getDayAngle(currentCycleDay, dayCount);
  const hasTodayMarker =
    includesToday && dayCount < MIN_DAY_COUNT_WITHOUT_DOTS && todayAngle <= MAX_DOT_ANGLE;
  return (
    <DialLayout
      dayRangeLabels={<DayRangeLabels isVisible={includesToday} lastDay={daysLate ? undefined : dayCount} />}
      caption={
        <PeriodCycleContent key={todayDate} extensionDays={daysLate} daysAfterPeriod={daysSincePeriodStart} />
      }
      footer={
        <PeriodCycleBottom
          extended={daysLate > 0}
          daysAfterPeriod={daysSincePeriodStart}
          periodStart={cycle.period?.start}
        />
      }
    >
      <Ring
        arcs={getCycleArcs({ dayCount, daysLate, phaseRanges, includesToday })}
        dotsPath={getDotsPath(dayCount, currentCycleDay)}
        dayCount={dayCount}
      />
      {hasTodayMarker && <TodayMarker angle={todayAngle} />}
      {includesToday && isCursorReady && (
        <DialCursor
          dayCount={dayCount}
          phaseRanges={phaseRanges}
          currentCycleDay={currentCycleDay}
          selectedDay={selectedDay}
          selectionResetKey={selectionResetKey}
          onDaySelect={(day) => setSelection({ selectionResetKey, day })}
        />
      )}
    </DialLayout>
  );
}
