import IconAlarm from '@tabler/icons-react-native/IconAlarm';
import IconAlertCircle from '@tabler/icons-react-native/IconAlertCircle';
import IconAlertTriangle from '@tabler/icons-react-native/IconAlertTriangle';
import IconBell from '@tabler/icons-react-native/IconBell';
import IconBellPlus from '@tabler/icons-react-native/IconBellPlus';
import IconBellRinging from '@tabler/icons-react-native/IconBellRinging';
import IconCalendarPlus from '@tabler/icons-react-native/IconCalendarPlus';
import IconCalendarWeek from '@tabler/icons-react-native/IconCalendarWeek';
import IconHelpCircle from '@tabler/icons-react-native/IconHelpCircle';
import IconHelpSquareRounded from '@tabler/icons-react-native/IconHelpSquareRounded';
import IconHourglass from '@tabler/icons-react-native/IconHourglass';
import IconHourglassFilled from '@tabler/icons-react-native/IconHourglassFilled';
import IconStopwatch from '@tabler/icons-react-native/IconStopwatch';
import type { IconSet } from '../iconTypes';
import { createOutlineIcon, createSolidOrOutlineIcon } from '../tablerIcons';

export const drawings: IconSet<'notices'> = {
  Alert: createOutlineIcon(IconAlertTriangle),
  OutlineAlert: createOutlineIcon(IconAlertCircle),
  Question: createOutlineIcon(IconHelpCircle),
  Questionbox: createOutlineIcon(IconHelpSquareRounded),
  Notifications: createOutlineIcon(IconBell),
  NotificationsActive: createOutlineIcon(IconBellRinging),
  Timer: createOutlineIcon(IconStopwatch),
  Hourglass: createOutlineIcon(IconHourglass),
  HourglassFilled: createSolidOrOutlineIcon(IconHourglassFilled, IconHourglass),
  CalendarPlus: createOutlineIcon(IconCalendarPlus),
  DateRange: createOutlineIcon(IconCalendarWeek),
  Reminder: createOutlineIcon(IconAlarm),
  RemindMe: createOutlineIcon(IconBellPlus),
};
