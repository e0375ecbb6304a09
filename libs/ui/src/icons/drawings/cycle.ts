import type { Drawings } from '../drawing';
import { drawn } from '../drawn';
import { drop, heart } from '../shapes';

const BARS = 'M3.5 13h4v7.500h-4zM10 3.500h4v17h-4zM16.5 8.500h4v12h-4z';

export const drawings: Drawings<'cycle'> = {
  AnalysisBorder: drawn(BARS),
  AnalysisFilled: drawn('', BARS),
  Period: drawn(
    'M12 2.500c2.5 0 4 1.8 4 4V9h1.500a1.5 1.5 0 0 1 1.5 1.500v3a1.5 1.5 0 0 1-1.5 1.500H16v2.500c0 2.2-1.5 4-4 4s-4-1.8-4-4V15H6.500A1.5 1.5 0 0 1 5 13.500v-3A1.5 1.5 0 0 1 6.5 9H8V6.500c0-2.2 1.5-4 4-4z',
    drop(12, 9, 0.3),
  ),
  PeriodCycle1: drawn(
    'M20.5 9.500a9 9 0 0 0-16-2.300M4 3v4.500h4.500M3.5 14.500a9 9 0 0 0 16 2.300M20 21v-4.500h-4.5',
    drop(12, 7.8, 0.48),
  ),
  PeriodTalk: drawn(
    'M8 18H6a3 3 0 0 1-3-3V7a3 3 0 0 1 3-3h12a3 3 0 0 1 3 3v8a3 3 0 0 1-3 3h-5l-5 3z',
    drop(12, 6.5, 0.48),
  ),
  EarlyPeriod: drawn(
    'M6 5h12a2 2 0 0 1 2 2v12a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2zM8 3v4M16 3v4',
    drop(12, 9.5, 0.48),
  ),
  Pregnant: drawn(
    'M13 2.500c-4 1-6 3-6 6 0 2 1 3 1 5 0 2.5-1.5 4-1.5 8M13 7.500c0 2 6.5 3.5 6.5 8 0 3-2.5 4.5-5 6',
    heart(13.5, 13, 0.25),
  ),
  // A wave that leaves its level.
  Deviation: drawn('M3 12h2M9 12h2M15 12h2M21 12h.01M3 17c3.5 0 3.5-11 7-11s3.5 9 6.5 9c2 0 3-3 4-6'),
  Symptoms: drawn(
    'M9 4.500H7a2 2 0 0 0-2 2V19a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2V6.500a2 2 0 0 0-2-2h-2M11 3h2a1.5 1.5 0 0 1 0 3.500h-2A1.5 1.5 0 0 1 11 3zM8 14h1.500l1.5-3.5 2 6 1.5-2.500H16',
  ),
};
