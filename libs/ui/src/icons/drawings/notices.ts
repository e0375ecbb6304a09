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
import { filled, line } from '../tablerIcon';

export const drawings: IconSet<'notices'> = {
  Alert: line(IconAlertTriangle),
  OutlineAlert: line(IconAlertCircle),
  Question: line(IconHelpCircle),
  Questionbox: line(IconHelpSquareRounded),
  Notifications: line(IconBell),
  NotificationsActive: line(IconBellRinging),
  Timer: line(IconStopwatch),
  Hourglass: line(IconHourglass),
  HourglassFilled: filled(IconHourglassFilled, IconHourglass),
  CalendarPlus: line(IconCalendarPlus),
  DateRange: line(IconCalendarWeek),
  Reminder: line(IconAlarm),
  RemindMe: line(IconBellPlus),
};
