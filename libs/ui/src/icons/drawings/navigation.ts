import IconAdjustmentsHorizontal from '@tabler/icons-react-native/IconAdjustmentsHorizontal';
import IconArrowDown from '@tabler/icons-react-native/IconArrowDown';
import IconArrowDownRight from '@tabler/icons-react-native/IconArrowDownRight';
import IconArrowLeft from '@tabler/icons-react-native/IconArrowLeft';
import IconArrowRight from '@tabler/icons-react-native/IconArrowRight';
import IconArrowsSort from '@tabler/icons-react-native/IconArrowsSort';
import IconArrowUpRight from '@tabler/icons-react-native/IconArrowUpRight';
import IconBrightnessAuto from '@tabler/icons-react-native/IconBrightnessAuto';
import IconCategory from '@tabler/icons-react-native/IconCategory';
import IconChevronDown from '@tabler/icons-react-native/IconChevronDown';
import IconChevronLeft from '@tabler/icons-react-native/IconChevronLeft';
import IconChevronRight from '@tabler/icons-react-native/IconChevronRight';
import IconChevronUp from '@tabler/icons-react-native/IconChevronUp';
import IconCopy from '@tabler/icons-react-native/IconCopy';
import IconDoorExit from '@tabler/icons-react-native/IconDoorExit';
import IconDots from '@tabler/icons-react-native/IconDots';
import IconDotsVertical from '@tabler/icons-react-native/IconDotsVertical';
import IconDownload from '@tabler/icons-react-native/IconDownload';
import IconLink from '@tabler/icons-react-native/IconLink';
import IconLoader from '@tabler/icons-react-native/IconLoader';
import IconLoader2 from '@tabler/icons-react-native/IconLoader2';
import IconLogin from '@tabler/icons-react-native/IconLogin';
import IconLogout from '@tabler/icons-react-native/IconLogout';
import IconMenu2 from '@tabler/icons-react-native/IconMenu2';
import IconMoon from '@tabler/icons-react-native/IconMoon';
import IconRefresh from '@tabler/icons-react-native/IconRefresh';
import IconSearch from '@tabler/icons-react-native/IconSearch';
import IconSettings from '@tabler/icons-react-native/IconSettings';
import IconShare from '@tabler/icons-react-native/IconShare';
import IconSun from '@tabler/icons-react-native/IconSun';
import IconTimeline from '@tabler/icons-react-native/IconTimeline';
import IconUpload from '@tabler/icons-react-native/IconUpload';
import IconUserShare from '@tabler/icons-react-native/IconUserShare';
import type { Drawings } from '../drawing';
import { line } from '../family';

export const drawings: Drawings<'navigation'> = {
  ArrowBack: line(IconArrowLeft),
  ArrowForward: line(IconArrowRight),
  ArrowDownRight: line(IconArrowDownRight),
  ArrowDownSimple: line(IconArrowDown),
  ArrowUpRight: line(IconArrowUpRight),
  ChevronLeft: line(IconChevronLeft),
  ChevronRight: line(IconChevronRight),
  ExpandLess: line(IconChevronUp),
  ExpandMore: line(IconChevronDown),
  HamburgerMenu: line(IconMenu2),
  MoreHoriz: line(IconDots),
  MoreVert: line(IconDotsVertical),
  Category: line(IconCategory),
  ViewTimeline: line(IconTimeline),
  Sort: line(IconArrowsSort),
  Filter: line(IconAdjustmentsHorizontal),
  Search: line(IconSearch),
  Settings: line(IconSettings),
  Exit: line(IconDoorExit),
  Login: line(IconLogin),
  LoginUser: line(IconUserShare),
  Logout: line(IconLogout),
  Link: line(IconLink),
  Share: line(IconShare),
  Copy: line(IconCopy),
  Download: line(IconDownload),
  Upload: line(IconUpload),
  Refresh: line(IconRefresh),
  Loading: line(IconLoader2),
  Waiting: line(IconLoader),
  Auto: line(IconBrightnessAuto),
  Light: line(IconSun),
  Dark: line(IconMoon),
};
