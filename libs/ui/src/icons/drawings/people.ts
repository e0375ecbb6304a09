import IconBook2 from '@tabler/icons-react-native/IconBook2';
import IconHeadset from '@tabler/icons-react-native/IconHeadset';
import IconInfoSquareRounded from '@tabler/icons-react-native/IconInfoSquareRounded';
import IconPrescription from '@tabler/icons-react-native/IconPrescription';
import IconStethoscope from '@tabler/icons-react-native/IconStethoscope';
import IconUser from '@tabler/icons-react-native/IconUser';
import IconUserCheck from '@tabler/icons-react-native/IconUserCheck';
import IconUserCircle from '@tabler/icons-react-native/IconUserCircle';
import IconUserPlus from '@tabler/icons-react-native/IconUserPlus';
import { createIcon } from '../createIcon';
import type { IconSet } from '../iconTypes';
import { logoIcon } from '../logoIcon';
import { getCirclePath, getFourPointStarPath, getHeartPath } from '../shapes';
import { createOutlineIcon } from '../tablerIcons';

export const drawings: IconSet<'people'> = {
  Person: createOutlineIcon(IconUser),
  PersonAdd: createOutlineIcon(IconUserPlus),
  Profile: createOutlineIcon(IconUserCircle),
  UserChecked: createOutlineIcon(IconUserCheck),
  Partner: createIcon(
    `${getCirclePath(7, 8, 3)}${getCirclePath(17, 8, 3)}M2.5 20v-1.5A4.5 4.5 0 0 1 7 14M21.5 20v-1.5A4.5 4.5 0 0 0 17 14`,
    getHeartPath(12, 15, 0.4),
  ),
  Support: createOutlineIcon(IconHeadset),
  Dr: createIcon(
    `${getCirclePath(12, 6.5, 3.5)}M4 21v-1.5A5.5 5.5 0 0 1 9.5 14h5a5.5 5.5 0 0 1 5.5 5.5V21M12 16.5v4M10 18.5h4`,
  ),
  Stethoscope: createOutlineIcon(IconStethoscope),
  Prescription: createOutlineIcon(IconPrescription),
  TeleHealthPending: createIcon(
    `M11 21.5H8a2 2 0 0 1-2-2v-15a2 2 0 0 1 2-2h8a2 2 0 0 1 2 2V9M10.5 7v4M8.5 9h4${getCirclePath(17, 17, 4)}M17 15.5V17l1 1`,
  ),
  VimoStatic: createIcon(
    'M12 4.5h-1a7.5 7.5 0 0 0-6.5 11.3l-1 4.7 4.6-1A7.6 7.6 0 0 0 19.5 13v-.5M9 11.5v1M14 11.5v1',
    getFourPointStarPath(18.5, 5.5, 3.5),
  ),
  About: createOutlineIcon(IconInfoSquareRounded),
  ApplicationGuide: createOutlineIcon(IconBook2),
  Logo: logoIcon,
};
