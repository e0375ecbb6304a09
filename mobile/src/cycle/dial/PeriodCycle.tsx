/*
 * Chooses one of four views from the cycle overview and today's date. `getDialState` makes the
 * decision, and the switch only maps its mode to components. Two of the views put an empty ring
 * into the shared layout. The component takes no props, so with `memo` it renders again when its
 * hooks report a change, not when its parent renders.
 */
import { memo } from 'react';
import { useCycleOverview } from '../useCycleOverview';
import { EMPTY_RING_ARCS } from './arcs';
import { CycleDial } from './CycleDial';
import { DayRangeLabels } from './DayRangeLabels';
import { DialLayout } from './DialLayout';
import { getDialState } from './dialState';
import { PeriodCycleBottom } from './PeriodCycleBottom';
import { PeriodCycleContent } from './PeriodCycleContent';
import { PregnancyPanel } from './PregnancyPanel';
import { Ring } from './Ring';
import { UnreliablePredictionsActions, UnreliablePredictionsText } from './UnreliablePredictions';

/** The cycle dial of the home page. Its content depends on whether the user has a recent cycle or is pregnant. */
export const PeriodCycle = memo(function PeriodCycle() {
  const { today, cycleOverview } = useCycleOverview();
  const state = getDialState(cycleOverview, today);
  switch (state.mode) {
    case 'pregnant':
      return <PregnancyPanel />;
    // The text takes the place of the ring on a dial smaller than 190 or with enlarged texts.
    case 'predictionsUnreliable':
      return (
        <DialLayout
          captionFillsRing
          caption={<UnreliablePredictionsText daysLate={state.daysLate} />}
          footer={<UnreliablePredictionsActions />}
        >
          <Ring arcs={EMPTY_RING_ARCS} />
        </DialLayout>
      );
    // The content has today's date as its key, so it is mounted anew, with fresh state, when the
    // day changes.
    case 'noCycle':
      return (
        <DialLayout
          dayRangeLabels={<DayRangeLabels />}
          caption={<PeriodCycleContent key={today} extensionDays={0} daysAfterPeriod={0} />}
          footer={<PeriodCycleBottom noCycle extended={false} daysAfterPeriod={0} />}
        >
          <Ring arcs={EMPTY_RING_ARCS} />
        </DialLayout>
      );
    default:
      // The whole state is spread into the props, so a field added to it reaches the dial as well.
      // Without a last cycle, the dial gets an empty object.
      return <CycleDial {...state} cycle={cycleOverview?.lastCycle ?? {}} todayDate={today} />;
  }
});
