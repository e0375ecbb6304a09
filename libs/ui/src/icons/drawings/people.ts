import IconBook2 from '@tabler/icons-react-native/IconBook2';
import IconCircle from '@tabler/icons-react-native/IconCircle';
import IconHeadset from '@tabler/icons-react-native/IconHeadset';
import IconHeartRateMonitor from '@tabler/icons-react-native/IconHeartRateMonitor';
import IconInfoSquareRounded from '@tabler/icons-react-native/IconInfoSquareRounded';
import IconPrescription from '@tabler/icons-react-native/IconPrescription';
import IconSparkles from '@tabler/icons-react-native/IconSparkles';
import IconStethoscope from '@tabler/icons-react-native/IconStethoscope';
import IconUser from '@tabler/icons-react-native/IconUser';
import IconUserCheck from '@tabler/icons-react-native/IconUserCheck';
import IconUserCircle from '@tabler/icons-react-native/IconUserCircle';
import IconUserHeart from '@tabler/icons-react-native/IconUserHeart';
import IconUserPlus from '@tabler/icons-react-native/IconUserPlus';
import IconUsers from '@tabler/icons-react-native/IconUsers';
import type { Drawings } from '../drawing';
import { line } from '../family';

export const drawings: Drawings<'people'> = {
  Person: line(IconUser),
  PersonAdd: line(IconUserPlus),
  Profile: line(IconUserCircle),
  UserChecked: line(IconUserCheck),
  Partner: line(IconUsers),
  Support: line(IconHeadset),
  Dr: line(IconUserHeart),
  Stethoscope: line(IconStethoscope),
  Prescription: line(IconPrescription),
  TeleHealthPending: line(IconHeartRateMonitor),
  VimoStatic: line(IconSparkles),
  About: line(IconInfoSquareRounded),
  ApplicationGuide: line(IconBook2),
  Logo: line(IconCircle),
};
