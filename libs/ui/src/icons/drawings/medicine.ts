import IconBottle from '@tabler/icons-react-native/IconBottle';
import IconCapsule from '@tabler/icons-react-native/IconCapsule';
import IconCapsuleHorizontal from '@tabler/icons-react-native/IconCapsuleHorizontal';
import IconCircleHalf2 from '@tabler/icons-react-native/IconCircleHalf2';
import IconPill from '@tabler/icons-react-native/IconPill';
import IconPills from '@tabler/icons-react-native/IconPills';
import IconVaccine from '@tabler/icons-react-native/IconVaccine';
import type { Drawings } from '../drawing';
import { line } from '../family';

export const drawings: Drawings<'medicine'> = {
  Pill: line(IconPill),
  Pill1: line(IconCircleHalf2),
  Pill11: line(IconCircleHalf2),
  Pills: line(IconPills),
  Capsule1: line(IconCapsule),
  Capsule2: line(IconCapsuleHorizontal),
  Syrup: line(IconBottle),
  Syrup1: line(IconBottle),
  NewSyrup: line(IconBottle),
  Ampoule: line(IconVaccine),
  Ampoule1: line(IconVaccine),
  NewAmpoule: line(IconVaccine),
};
