/*
 * Assigns a drawing to each icon name of the group 'actions'. Nearly all are Tabler icons wrapped
 * by `createOutlineIcon`; the rest are a solid icon with an outline counterpart and two icons
 * drawn from SVG paths on the grid of 24 by 24. Each Tabler icon is imported from its own path, so
 * this module doesn't pull in the library's whole index.
 */
import IconCirclePlus from '@tabler/icons-react-native/IconCirclePlus';
import IconCirclePlusFilled from '@tabler/icons-react-native/IconCirclePlusFilled';
import IconDeviceFloppy from '@tabler/icons-react-native/IconDeviceFloppy';
import IconDoorExit from '@tabler/icons-react-native/IconDoorExit';
import IconEditCircle from '@tabler/icons-react-native/IconEditCircle';
import IconEye from '@tabler/icons-react-native/IconEye';
import IconLoader from '@tabler/icons-react-native/IconLoader';
import IconLoader2 from '@tabler/icons-react-native/IconLoader2';
import IconLock from '@tabler/icons-react-native/IconLock';
import IconLogin from '@tabler/icons-react-native/IconLogin';
import IconLogout from '@tabler/icons-react-native/IconLogout';
import IconMapPinPlus from '@tabler/icons-react-native/IconMapPinPlus';
import IconMenu2 from '@tabler/icons-react-native/IconMenu2';
import IconMoon from '@tabler/icons-react-native/IconMoon';
import IconNotes from '@tabler/icons-react-native/IconNotes';
import IconPin from '@tabler/icons-react-native/IconPin';
import IconShield from '@tabler/icons-react-native/IconShield';
import IconShieldCheck from '@tabler/icons-react-native/IconShieldCheck';
import IconShieldLock from '@tabler/icons-react-native/IconShieldLock';
import IconSquareRoundedPlus from '@tabler/icons-react-native/IconSquareRoundedPlus';
import IconSun from '@tabler/icons-react-native/IconSun';
import IconTextPlus from '@tabler/icons-react-native/IconTextPlus';
import IconUpload from '@tabler/icons-react-native/IconUpload';
import IconUserShare from '@tabler/icons-react-native/IconUserShare';
import { createIcon } from '../createIcon';
import type { IconSet } from '../iconTypes';
import { getCirclePath } from '../shapes';
import { createOutlineIcon, createSolidOrOutlineIcon } from '../tablerIcons';

/**
 * The two paths are easiest to change with their coordinates in mind. `ViewTimeline` has three
 * lines of length 9 at heights 6, 12 and 18, which start at 4, 8 and 11, so they step to the
 * right. In `Auto`, the filled path starts at the top (12, 3), follows an arc of radius 9
 * clockwise to the bottom (12, 21) and closes straight up, which paints the right half. With a
 * transparent fill, the straight edge of that half is still drawn. Several names look alike but
 * have different pictures: `Loading` uses `IconLoader2` and `Waiting` uses `IconLoader`.
 */
export const drawings: IconSet<'actions'> = {
  HamburgerMenu: createOutlineIcon(IconMenu2),
  ViewTimeline: createIcon('M4 6h9M8 12h9M11 18h9'),
  Exit: createOutlineIcon(IconDoorExit),
  Login: createOutlineIcon(IconLogin),
  LoginUser: createOutlineIcon(IconUserShare),
  Logout: createOutlineIcon(IconLogout),
  Upload: createOutlineIcon(IconUpload),
  Loading: createOutlineIcon(IconLoader2),
  Waiting: createOutlineIcon(IconLoader),
  Auto: createIcon(getCirclePath(12, 12, 9), 'M12 3a9 9 0 0 1 0 18z'),
  Light: createOutlineIcon(IconSun),
  Dark: createOutlineIcon(IconMoon),
  AddCircle: createSolidOrOutlineIcon(IconCirclePlusFilled, IconCirclePlus),
  BoxPlus: createOutlineIcon(IconSquareRoundedPlus),
  TextAdd: createOutlineIcon(IconTextPlus),
  EditCircul: createOutlineIcon(IconEditCircle),
  Notepad: createOutlineIcon(IconNotes),
  ShieldDone: createOutlineIcon(IconShieldCheck),
  Lock: createOutlineIcon(IconLock),
  Secure: createOutlineIcon(IconShieldLock),
  Protected: createOutlineIcon(IconShield),
  Visibility: createOutlineIcon(IconEye),
  Pin: createOutlineIcon(IconPin),
  PinAdd: createOutlineIcon(IconMapPinPlus),
  SaveMini: createOutlineIcon(IconDeviceFloppy),
};
