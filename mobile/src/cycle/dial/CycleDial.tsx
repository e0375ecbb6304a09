import type { LastCycle } from '@mirvela/data/src/cycle/types';
import { useEffect, useState } from 'react';
import { generateCycleRange } from '../model/ranges';
import { getCycleArcs, getDotsPath } from './arcs';
import { Cursor } from './Cursor';
import { DialFrame } from './DialFrame';
import type { CycleState } from './dialState';
import { EndLabels } from './EndLabels';
import { DIMENSIONS, dayAngle } from './geometry';
import { PeriodCycleBottom } from './PeriodCycleBottom';
import { PeriodCycleContent } from './PeriodCycleContent';
import { Ring } from './Ring';
import { TodayMarker } from './TodayMarker';

const { MAX_RENDER_DOT_DEGREE, MAX_RENDER_DOT_NUMBER } = DIMENSIONS.CYCLE;
const SETTLED = 200;

/** The drawing comes first, then what moves on it. */
function useSettled() {
  const [isSettled, setSettled] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setSettled, SETTLED, true);
    return () => clearTimeout(timer);
  }, []);
  return isSettled;
}

type Props = CycleState & { cycle: Partial<LastCycle>; date: string };

/** A running cycle, with the day that she has chosen on it. */
export function CycleDial({ cycle, date, days, daysLate, today, isCurrent, version }: Props) {
  const isSettled = useSettled();
  // A choice holds for the cycle and the day on which she made it.
  const [choice, setChoice] = useState({ version, day: today });
  const selected = choice.version === version ? choice.day : today;
  const daysAfterPeriod = selected - 1;

  const ranges = generateCycleRange({ cycle });
  const angle = dayAngle(today, days);
  const isMarked = isCurrent && days < MAX_RENDER_DOT_NUMBER && angle <= MAX_RENDER_DOT_DEGREE;
  return (
    <DialFrame
      endLabels={<EndLabels isVisible={isCurrent} lastDay={daysLate ? undefined : days} />}
      caption={<PeriodCycleContent key={date} extensionDays={daysLate} daysAfterPeriod={daysAfterPeriod} />}
      below={
        <PeriodCycleBottom
          extended={daysLate > 0}
          daysAfterPeriod={daysAfterPeriod}
          periodStart={cycle.period?.start}
        />
      }
    >
      <Ring
        arcs={getCycleArcs({ days, daysLate, ranges, isCurrent })}
        dots={getDotsPath(days, today)}
        arrowAfter={days}
      />
      {isMarked && <TodayMarker angle={angle} />}
      {isCurrent && isSettled && (
        <Cursor
          days={days}
          ranges={ranges}
          today={today}
          selected={selected}
          version={version}
          onSelect={(day) => setChoice({ version, day })}
        />
      )}
    </DialFrame>
  );
}
