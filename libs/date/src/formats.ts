export const DateFormat = {
  /** The format of dates in requests and responses. */
  Standard: 'YYYY-MM-DD',
  /** The key of a day in the calendar data from the server. */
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
