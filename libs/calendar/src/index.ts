export { reconstructRepetitiveSymptoms, reconstructSymptoms } from '@mirvela/data';
export { Calendar, type CalendarProps, type DayProps } from './Calendar';
export { DatePickerModal } from './DatePickerModal';
export type { FillMode } from './grid/cells';
export type { CalendarMode } from './grid/dimensions';
export type { CalendarId, DateRange, Month } from './months';
export { Pager, type PagerHandle, type PagerProps } from './Pager';
export { Weeks } from './Weeks';
