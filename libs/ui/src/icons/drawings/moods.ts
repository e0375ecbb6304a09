import { createIcon } from '../createIcon';
import type { IconComponent } from '../iconTypes';
import { getCirclePath, getDropPath } from '../shapes';
import { EYES, FACE, HEAD_IN_PROFILE } from './faces';

const FROWN = 'M8.8 16.3c1.7-1.9 4.7-1.9 6.4 0';
const BATTERY = 'M5 7h12a2 2 0 0 1 2 2v6a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V9a2 2 0 0 1 2-2zM21.5 11v2';

export const moods = {
  Smile: createIcon(`${FACE}${EYES}M8.5 14.5c1.8 2.2 5.2 2.2 7 0`),
  Calm: createIcon(`${FACE}M7.3 10.2q1.35 1.5 2.7 0M14 10.2q1.35 1.5 2.7 0M9 15c1.6 1.3 4.4 1.3 6 0`),
  Funny: createIcon(`${FACE}M7.3 10.2l1.4-1.4 1.4 1.4M13.9 10.2l1.4-1.4 1.4 1.4`, 'M8 13.5h8a4 4 0 0 1-8 0z'),
  Sad: createIcon(
    `M20.9 13.2a9 9 0 1 0-6.6 7.5${EYES}M8.5 16c1.3-1.7 3.7-2 5.5-.8`,
    getDropPath(18.7, 16, 0.33),
  ),
  Angry: createIcon(`${FACE}M7.5 8.8l3 1.9M16.5 8.8l-3 1.9${FROWN}`),
  Irritable: createIcon(`${FACE}M7.5 8.8l2.7.8M16.5 8.8l-2.7.8M7.5 13.2h9v4h-9zM12 13.2v4`),
  MoodSwings: createIcon(
    `${getCirclePath(8.5, 8.5, 6)}M6.7 7.5h.01M10.3 7.5h.01M6.5 10.3q2 1.7 4 0M17.2 9.8a6 6 0 1 1-7.3 7.4M14 15h.01M17.8 15h.01M14 18.5q2-1.7 4 0`,
  ),
  Depressed: createIcon(
    'M11.5 3a9 9 0 1 0 9.4 10.5M8 11.5h1.5M13 11.5h1.5M8.5 16.5c1.6-1.8 4.4-1.8 6 0',
    'M15.5 8.5a2.2 2.2 0 0 1 0-4.3 2.7 2.7 0 0 1 5-.2 2.3 2.3 0 0 1 .5 4.5z',
  ),
  Disturbed: createIcon(
    `${HEAD_IN_PROFILE}M9.5 11c-.5-3.5 5-5.5 6.5-2.8 1.5 3-3.8 6-5 3.5-1-2.2 2.5-3.5 3-1.7`,
  ),
  Energetic: createIcon(`${BATTERY}M12 9.5L9.7 12h3.6L11 14.5`),
  Fatigue: createIcon(`${BATTERY}M7 11v2`),
  Sleepy: createIcon(
    'M13 3.06a9 9 0 1 0 7.94 7.94M7.3 11.5q1.35 1.5 2.7 0M13 11.5q1.35 1.5 2.7 0M10.5 16h3M16.5 3H21l-4.5 5H21',
  ),
} satisfies Record<string, IconComponent>;
