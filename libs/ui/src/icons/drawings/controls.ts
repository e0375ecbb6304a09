/*
 * Assigns drawings to the icon names of the group 'controls', such as arrows, menus, editing and
 * status marks. Names and pictures are linked only by this table, and the name of an entry often
 * differs from that of its Tabler component, so check the right-hand side before choosing or
 * replacing an icon. `createOutlineIcon` takes one component, whereas `createSolidOrOutlineIcon`
 * takes the solid one first and the outline one second. `Toman` is the only entry drawn from a
 * path of its own, through `createIcon`.
 */
import IconAdjustmentsHorizontal from '@tabler/icons-react-native/IconAdjustmentsHorizontal';
import IconArrowDown from '@tabler/icons-react-native/IconArrowDown';
import IconArrowDownRight from '@tabler/icons-react-native/IconArrowDownRight';
import IconArrowLeft from '@tabler/icons-react-native/IconArrowLeft';
import IconArrowRight from '@tabler/icons-react-native/IconArrowRight';
import IconArrowsSort from '@tabler/icons-react-native/IconArrowsSort';
import IconArrowUpRight from '@tabler/icons-react-native/IconArrowUpRight';
import IconCalendar from '@tabler/icons-react-native/IconCalendar';
import IconCategory from '@tabler/icons-react-native/IconCategory';
import IconCheck from '@tabler/icons-react-native/IconCheck';
import IconChevronDown from '@tabler/icons-react-native/IconChevronDown';
import IconChevronLeft from '@tabler/icons-react-native/IconChevronLeft';
import IconChevronRight from '@tabler/icons-react-native/IconChevronRight';
import IconChevronUp from '@tabler/icons-react-native/IconChevronUp';
import IconCircleCheck from '@tabler/icons-react-native/IconCircleCheck';
import IconCircleCheckFilled from '@tabler/icons-react-native/IconCircleCheckFilled';
import IconCirclePlus from '@tabler/icons-react-native/IconCirclePlus';
import IconCircleX from '@tabler/icons-react-native/IconCircleX';
import IconCircleXFilled from '@tabler/icons-react-native/IconCircleXFilled';
import IconClock from '@tabler/icons-react-native/IconClock';
import IconCopy from '@tabler/icons-react-native/IconCopy';
import IconDots from '@tabler/icons-react-native/IconDots';
import IconDotsVertical from '@tabler/icons-react-native/IconDotsVertical';
import IconDownload from '@tabler/icons-react-native/IconDownload';
import IconEdit from '@tabler/icons-react-native/IconEdit';
import IconInfoCircle from '@tabler/icons-react-native/IconInfoCircle';
import IconInfoCircleFilled from '@tabler/icons-react-native/IconInfoCircleFilled';
import IconLink from '@tabler/icons-react-native/IconLink';
import IconMinus from '@tabler/icons-react-native/IconMinus';
import IconPencil from '@tabler/icons-react-native/IconPencil';
import IconPlus from '@tabler/icons-react-native/IconPlus';
import IconRefresh from '@tabler/icons-react-native/IconRefresh';
import IconRosetteDiscountCheck from '@tabler/icons-react-native/IconRosetteDiscountCheck';
import IconSearch from '@tabler/icons-react-native/IconSearch';
import IconSettings from '@tabler/icons-react-native/IconSettings';
import IconShare from '@tabler/icons-react-native/IconShare';
import IconSquareRoundedCheck from '@tabler/icons-react-native/IconSquareRoundedCheck';
import IconTrash from '@tabler/icons-react-native/IconTrash';
import IconX from '@tabler/icons-react-native/IconX';
import { createIcon } from '../createIcon';
import type { IconSet } from '../iconTypes';
import { createOutlineIcon, createSolidOrOutlineIcon } from '../tablerIcons';

/**
 * Some pairs are easy to mix up: `Edit` is the pencil, while `EditNote` uses `IconEdit`.
 * `ArrowBack` is tied to the left arrow and `ArrowForward` to the right one, without regard to the
 * reading direction in this table. The outline given to `CloseCircleFilled`, `FilledcheckCircle`
 * and `InfoBlackFilled` is the component that `CloseCircle`, `CheckCircle` and `Info` use. In
 * `Toman`, each `h.01` is a line so short that its round caps make it a dot as wide as the stroke.
 * The upper two dots are 3.2 apart, so the default width of 2 leaves a gap of about 1.2; a stroke
 * wider than 3.2 would join them.
 */
export const drawings: IconSet<'controls'> = {
  ArrowBack: createOutlineIcon(IconArrowLeft),
  ArrowForward: createOutlineIcon(IconArrowRight),
  ArrowDownSimple: createOutlineIcon(IconArrowDown),
  ArrowDownRight: createOutlineIcon(IconArrowDownRight),
  ArrowUpRight: createOutlineIcon(IconArrowUpRight),
  ChevronLeft: createOutlineIcon(IconChevronLeft),
  ChevronRight: createOutlineIcon(IconChevronRight),
  ExpandLess: createOutlineIcon(IconChevronUp),
  ExpandMore: createOutlineIcon(IconChevronDown),
  MoreHoriz: createOutlineIcon(IconDots),
  MoreVert: createOutlineIcon(IconDotsVertical),
  Category: createOutlineIcon(IconCategory),
  Sort: createOutlineIcon(IconArrowsSort),
  Filter: createOutlineIcon(IconAdjustmentsHorizontal),
  Search: createOutlineIcon(IconSearch),
  Settings: createOutlineIcon(IconSettings),
  Link: createOutlineIcon(IconLink),
  Share: createOutlineIcon(IconShare),
  Copy: createOutlineIcon(IconCopy),
  Download: createOutlineIcon(IconDownload),
  Refresh: createOutlineIcon(IconRefresh),
  Plus: createOutlineIcon(IconPlus),
  Minus: createOutlineIcon(IconMinus),
  AddCircle1: createOutlineIcon(IconCirclePlus),
  Edit: createOutlineIcon(IconPencil),
  EditNote: createOutlineIcon(IconEdit),
  Delete: createOutlineIcon(IconTrash),
  Close: createOutlineIcon(IconX),
  CloseCircle: createOutlineIcon(IconCircleX),
  CloseCircleFilled: createSolidOrOutlineIcon(IconCircleXFilled, IconCircleX),
  Done: createOutlineIcon(IconCheck),
  Checked: createOutlineIcon(IconSquareRoundedCheck),
  CheckCircle: createOutlineIcon(IconCircleCheck),
  FilledcheckCircle: createSolidOrOutlineIcon(IconCircleCheckFilled, IconCircleCheck),
  CheckBadge: createOutlineIcon(IconRosetteDiscountCheck),
  Info: createOutlineIcon(IconInfoCircle),
  InfoBlackFilled: createSolidOrOutlineIcon(IconInfoCircleFilled, IconInfoCircle),
  Calendar: createOutlineIcon(IconCalendar),
  Clock: createOutlineIcon(IconClock),
  Toman: createIcon(
    'M21.5 6v2a1.5 1.5 0 0 1-1.5 1.5h-6.5a2.1 2.1 0 1 1 2-2.1v2c0 2.3-2 3.6-5 3.6M18.5 2.5h.01M21.7 2.5h.01M20.3 20a2 2 0 1 0-2-2v2zM20.3 20h-5.8v-6M11 16.5v1a4 4 0 0 1-8 0v-1M7 14.5h.01',
  ),
};
