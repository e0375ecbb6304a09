import IconPill from '@tabler/icons-react-native/IconPill';
import { createIcon } from '../createIcon';
import type { IconSet } from '../iconTypes';
import { getCirclePath } from '../shapes';
import { createOutlineIcon } from '../tablerIcons';

export const drawings: IconSet<'medicine'> = {
  Pill: createOutlineIcon(IconPill),
  Pill1: createIcon('M3.5 10a8.5 5.5 0 1 0 17 0a8.5 5.5 0 1 0-17 0M3.5 10v4a8.5 5.5 0 0 0 17 0v-4M8 12l8-4'),
  Pills: createIcon(
    `${getCirclePath(16.5, 16.5, 4.5)}M14 16.5h5M3 6.5a3.5 3.5 0 0 1 7 0v6a3.5 3.5 0 0 1-7 0zM3 9.5h7`,
  ),
  Capsule1: createIcon('M8 12v5a4 4 0 0 0 8 0v-5z', 'M8 12V7a4 4 0 0 1 8 0v5z'),
  Capsule2: createIcon(
    'M4.5 12.5l7-7a4.95 4.95 0 0 1 7 7l-7 7a4.95 4.95 0 0 1-7-7zM8 9l7 7M7.8 13.5h.01M10.3 16h.01M8 17h.01',
  ),
  Syrup: createIcon(
    'M9 6v2c0 1.5-3 1.5-3 4.5V19a2.5 2.5 0 0 0 2.5 2.5h7A2.5 2.5 0 0 0 18 19v-6.5c0-3-3-3-3-4.5V6M12 12.5v5M9.5 15h5',
    'M8.5 2.5h7V6h-7z',
  ),
  Ampoule: createIcon(
    'M16.5 3L21 7.5M18.7 5.3l-3.2 3.2M11 5.5l7.5 7.5M13 7.5L5.5 15v3.5H9l7.5-7.5M5.5 18.5L3 21M10.5 10l2 2M8 12.5l2 2',
  ),
};
