import IconPill from '@tabler/icons-react-native/IconPill';
import type { Drawings } from '../drawing';
import { drawn } from '../drawn';
import { line } from '../family';
import { ring } from '../shapes';

export const drawings: Drawings<'medicine'> = {
  Pill: line(IconPill),
  Pill1: drawn('M3.5 10a8.5 5.5 0 1 0 17 0a8.5 5.5 0 1 0-17 0M3.5 10v4a8.5 5.5 0 0 0 17 0v-4M8 12l8-4'),
  Pills: drawn(
    `${ring(16.5, 16.5, 4.5)}M14 16.500h5M3 6.500a3.5 3.5 0 0 1 7 0v6a3.5 3.5 0 0 1-7 0zM3 9.500h7`,
  ),
  Capsule1: drawn('M8 12v5a4 4 0 0 0 8 0v-5z', 'M8 12V7a4 4 0 0 1 8 0v5z'),
  Capsule2: drawn(
    'M4.5 12.500l7-7a4.95 4.95 0 0 1 7 7l-7 7a4.95 4.95 0 0 1-7-7zM8 9l7 7M7.8 13.500h.01M10.3 16h.01M8 17h.01',
  ),
  Syrup: drawn(
    'M9 6v2c0 1.5-3 1.5-3 4.500V19a2.5 2.5 0 0 0 2.5 2.500h7A2.5 2.5 0 0 0 18 19v-6.500c0-3-3-3-3-4.500V6M12 12.500v5M9.5 15h5',
    'M8.5 2.500h7V6h-7z',
  ),
  Ampoule: drawn(
    'M16.5 3L21 7.500M18.7 5.300l-3.2 3.200M11 5.500l7.5 7.500M13 7.500L5.5 15v3.500H9l7.5-7.500M5.5 18.500L3 21M10.5 10l2 2M8 12.500l2 2',
  ),
};
