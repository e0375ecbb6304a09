import IconAlarm from '@tabler/icons-react-native/IconAlarm';
import IconAlertCircle from '@tabler/icons-react-native/IconAlertCircle';
import IconAlertSquareRounded from '@tabler/icons-react-native/IconAlertSquareRounded';
import IconAlertTriangle from '@tabler/icons-react-native/IconAlertTriangle';
import IconBell from '@tabler/icons-react-native/IconBell';
import IconBellPlus from '@tabler/icons-react-native/IconBellPlus';
import IconBellRinging from '@tabler/icons-react-native/IconBellRinging';
import IconBellRinging2 from '@tabler/icons-react-native/IconBellRinging2';
import IconCalendar from '@tabler/icons-react-native/IconCalendar';
import IconCalendarPlus from '@tabler/icons-react-native/IconCalendarPlus';
import IconCalendarWeek from '@tabler/icons-react-native/IconCalendarWeek';
import IconClock from '@tabler/icons-react-native/IconClock';
import IconClockHour4 from '@tabler/icons-react-native/IconClockHour4';
import IconHelpSquareRounded from '@tabler/icons-react-native/IconHelpSquareRounded';
import IconHourglass from '@tabler/icons-react-native/IconHourglass';
import IconHourglassFilled from '@tabler/icons-react-native/IconHourglassFilled';
import IconInfoCircle from '@tabler/icons-react-native/IconInfoCircle';
import IconInfoCircleFilled from '@tabler/icons-react-native/IconInfoCircleFilled';
import IconQuestionMark from '@tabler/icons-react-native/IconQuestionMark';
import IconStopwatch from '@tabler/icons-react-native/IconStopwatch';
import type { Drawings } from '../drawing';
import { filled, line } from '../family';

export const drawings: Drawings<'notices'> = {
  Alert: line(IconAlertTriangle),
  Alert1: line(IconAlertSquareRounded),
  OutlineAlert: line(IconAlertCircle),
  Info: line(IconInfoCircle),
  InfoBlackFilled: filled(IconInfoCircleFilled, IconInfoCircle),
  Question: line(IconQuestionMark),
  Questionbox: line(IconHelpSquareRounded),
  Notifications: line(IconBell),
  NotificationsActive: line(IconBellRinging),
  NotificationStatic: line(IconBellRinging2),
  Clock: line(IconClock),
  Timer: line(IconClockHour4),
  Stopwatch: line(IconStopwatch),
  Hourglass: line(IconHourglass),
  HourglassFilled: filled(IconHourglassFilled, IconHourglass),
  Calendar: line(IconCalendar),
  CalendarPlus: line(IconCalendarPlus),
  DateRange: line(IconCalendarWeek),
  Reminder: line(IconAlarm),
  RemindMe: line(IconBellPlus),
};
