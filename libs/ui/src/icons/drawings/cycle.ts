/*
 * Draws the icons of the group 'cycle' from SVG paths, with shared helpers for drops, hearts and
 * bolts. Where `createIcon` gets a second path, that one is painted with the fill, below the
 * outline.
 */
import { createIcon } from '../createIcon';
import type { IconSet } from '../iconTypes';
import { getCirclePath, getDropPath, getHeartPath, getLightningBoltPath } from '../shapes';

/**
 * Three closed bars on a common baseline: 13 + 7.5, 3.5 + 17 and 8.5 + 12 all give 20.5. Change a
 * top and its height together to keep it.
 */
const BARS = 'M3.5 13h4v7.5h-4zM10 3.5h4v17h-4zM16.5 8.5h4v12h-4z';

/**
 * `BARS` serves as lines in one icon and as a painted area in the other.
 */
export const drawings: IconSet<'cycle'> = {
  AnalysisBorder: createIcon(BARS),
  AnalysisFilled: createIcon('', BARS),
  Period: createIcon(
    'M12 2.5c2.5 0 4 1.8 4 4V9h1.5a1.5 1.5 0 0 1 1.5 1.5v3a1.5 1.5 0 0 1-1.5 1.5H16v2.5c0 2.2-1.5 4-4 4s-4-1.8-4-4V15H6.5A1.5 1.5 0 0 1 5 13.5v-3A1.5 1.5 0 0 1 6.5 9H8V6.5c0-2.2 1.5-4 4-4z',
    getDropPath(12, 9, 0.3),
  ),
  PeriodCycle1: createIcon(
    'M20.5 9.5a9 9 0 0 0-16-2.3M4 3v4.5h4.5M3.5 14.5a9 9 0 0 0 16 2.3M20 21v-4.5h-4.5',
    getDropPath(12, 7.8, 0.48),
  ),
  PeriodTalk: createIcon(
    'M8 18H6a3 3 0 0 1-3-3V7a3 3 0 0 1 3-3h12a3 3 0 0 1 3 3v8a3 3 0 0 1-3 3h-5l-5 3z',
    getDropPath(12, 6.5, 0.48),
  ),
  EarlyPeriod: createIcon(
    'M6 5h12a2 2 0 0 1 2 2v12a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2zM8 3v4M16 3v4',
    getDropPath(12, 9.5, 0.48),
  ),
  Pregnant: createIcon(
    'M13 2.5c-4 1-6 3-6 6 0 2 1 3 1 5 0 2.5-1.5 4-1.5 8M13 7.5c0 2 6.5 3.5 6.5 8 0 3-2.5 4.5-5 6',
    getHeartPath(13.5, 13, 0.25),
  ),
  // A curve that moves away from a dashed line, which represents the normal cycle.
  Deviation: createIcon('M3 12h2M9 12h2M15 12h2M21 12h.01M3 17c3.5 0 3.5-11 7-11s3.5 9 6.5 9c2 0 3-3 4-6'),
  Symptoms: createIcon(
    `${getCirclePath(12, 4.5, 2)}M9.5 21.5v-6.5H8V11a2 2 0 0 1 2-2h4a2 2 0 0 1 2 2v4h-1.5v6.5z${getLightningBoltPath(4, 5, 0.8)}${getLightningBoltPath(20.5, 12, 0.8)}`,
  ),
};
