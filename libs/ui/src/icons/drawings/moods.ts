import type { Drawings } from '../drawing';
import { drawn } from '../drawn';
import { drop, EYES, FACE, HEAD } from '../shapes';

const FROWN = 'M8.8 16.300c1.7-1.9 4.7-1.9 6.4 0';
const BATTERY = 'M5 7h12a2 2 0 0 1 2 2v6a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V9a2 2 0 0 1 2-2zM21.5 11v2';

export const drawings: Drawings<'moods'> = {
  Smile: drawn(`${FACE}${EYES}M8.5 14.500c1.8 2.2 5.2 2.2 7 0`),
  Calm: drawn(`${FACE}M7.3 10.200q1.35 1.5 2.7 0M14 10.200q1.35 1.5 2.7 0M9 15c1.6 1.3 4.4 1.3 6 0`),
  Funny: drawn(
    `${FACE}M7.3 10.200l1.4-1.4 1.4 1.400M13.9 10.200l1.4-1.4 1.4 1.4`,
    'M8 13.500h8a4 4 0 0 1-8 0z',
  ),
  Sad: drawn(`M20.9 13.200a9 9 0 1 0-6.6 7.5${EYES}M8.5 16c1.3-1.7 3.7-2 5.5-.8`, drop(18.7, 16, 0.33)),
  Angry: drawn(`${FACE}M7.5 8.800l3 1.900M16.5 8.800l-3 1.9${FROWN}`),
  Irritable: drawn(`${FACE}M7.5 8.800l2.7.8M16.5 8.800l-2.7.8M7.5 13.200h9v4h-9zM12 13.200v4`),
  // Half a smile, half a frown.
  MoodSwings: drawn(`${FACE}M12 3v18M8 9.500h.01M16 9.500h.01M6.8 13.500q1 2.5 3 2.700M14.2 15q2 .2 3 2.5`),
  Depressed: drawn(
    'M11.5 3a9 9 0 1 0 9.4 10.500M8 11.500h1.500M13 11.500h1.500M8.5 16.500c1.6-1.8 4.4-1.8 6 0',
    'M15.5 8.500a2.2 2.2 0 0 1 0-4.3 2.7 2.7 0 0 1 5-.2 2.3 2.3 0 0 1 .5 4.500z',
  ),
  Disturbed: drawn(`${HEAD}M9.5 11c-.5-3.5 5-5.5 6.5-2.8 1.5 3-3.8 6-5 3.5-1-2.2 2.5-3.5 3-1.7`),
  Energetic: drawn(`${BATTERY}M12 9.500L9.7 12h3.600L11 14.5`),
  Fatigue: drawn(`${BATTERY}M7 11v2`),
  Sleepy: drawn(
    'M13 3.060a9 9 0 1 0 7.94 7.940M7.3 11.500q1.35 1.5 2.7 0M13 11.500q1.35 1.5 2.7 0M10.5 16h3M16.5 3H21l-4.5 5H21',
  ),
};
