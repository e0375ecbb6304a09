import { getCirclePath } from '../shapes';

export const FACE = getCirclePath(12, 12, 9);
/** Two open eyes that fit into `FACE`. */
export const EYES = 'M9 10h.01M15 10h.01';
/** A head in profile. Symptoms such as a headache are drawn on it. */
export const HEAD_IN_PROFILE =
  'M9 21v-2.5H7.5a2 2 0 0 1-2-2V14l-1.3-.7q-.5-.3-.2-.9l1.5-2.8C5.8 5.9 8.8 3 12.5 3c4.2 0 7.5 3.3 7.5 7.3 0 2.7-1.2 4.3-2.5 5.7v5';
