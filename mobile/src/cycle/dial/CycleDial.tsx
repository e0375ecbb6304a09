import type { LastCycle } from '@mirvela/data/src/cycle/types';
import { useEffect, useState } from 'react';
import { generateCycleRange } from '../model/ranges';
import { getCycleArcs, getDotsPath } from './arcs';
import { Cursor } from './Cursor';
import { DayRangeLabels } from './DayRangeLabels';
import { DialFrame } from './DialFrame';
import type { CycleState } from './dialState';
import { DIMENSIONS, getDayAngle } from './geometry';
import { PeriodCycleBottom } from './PeriodCycleBottom';
import { PeriodCycleContent } from './PeriodCycleContent';
import { Ring } from './Ring';
import { TodayMarker } from './TodayMarker';

const { MAX_RENDER_DOT_DEGREE: MAX_DOT_ANGLE, MAX_RENDER_DOT_NUMBER: MIN_DAY_COUNT_WITHOUT_DOTS } =
  DIMENSIONS.CYCLE;
const CURSOR_DELAY_MS = 200;

/** Delays the cursor, so that the ring is drawn before the cursor's animation starts. */
function useIsCursorReady() {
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
  todayDayNumber,
  includesToday,
  resetKey,
}: Props) {
  const isCursorReady = useIsCursorReady();
  // A selection is valid until the reset key changes. Then today is selected again.
  const [selection, setSelection] = useState({ resetKey, day: todayDayNumber });
  const selectedDay = selection.resetKey === resetKey ? selection.day : todayDayNumber;
  const daysSincePeriodStart = selectedDay - 1;

  const ranges = generateCycleRange({ cycle });
  const todayAngle = getDayAngle(todayDayNumber, dayCount);
  const hasTodayMarker =
    includesToday && dayCount < MIN_DAY_COUNT_WITHOUT_DOTS && todayAngle <= MAX_DOT_ANGLE;
  return (
    <DialFrame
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
        arcs={getCycleArcs({ dayCount, daysLate, ranges, includesToday })}
        dotsPath={getDotsPath(dayCount, todayDayNumber)}
        dayCount={dayCount}
      />
      {hasTodayMarker && <TodayMarker angle={todayAngle} />}
      {includesToday && isCursorReady && (
        <Cursor
          dayCount={dayCount}
          ranges={ranges}
          todayDayNumber={todayDayNumber}
          selectedDay={selectedDay}
          resetKey={resetKey}
          onDaySelect={(day) => setSelection({ resetKey, day })}
        />
      )}
    </DialFrame>
  );
}
