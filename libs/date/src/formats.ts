export const DateFormat = {
  /** Dates in requests and responses, such as "2025-12-22". */
  Standard: 'YYYY-MM-DD',
  /** Only for the keys of days in the calendar data of the API, such as "20251222". */
  API: 'YYYYMMDD',
  HourMinuteSecond: 'HH:mm:ss',
  HourMinutes: 'HH:mm',
  Hour: 'H',
  FullDate: 'D MMMM YYYY',
  MonthWithDay: 'D MMMM',
  MonthWithYear: 'MMMM YYYY',
  MonthName: 'MMMM',
  WeekDay: 'dddd',
  DayOfWeek: 'dddd',
  DayOfMonth: 'D',
  WeekDayAndDate: 'dddd D MMMM',
} as const;

export const DateLocale = { FA: 'fa', EN: 'en' } as const;
export type DateLocale = (typeof DateLocale)[keyof typeof DateLocale];
