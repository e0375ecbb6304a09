export const fa = {
  PAST: {
    MINUTES_AGO: ' {{diffMinutes}} دقیقه پیش',
    HOURS_AGO: '{{diffHours}} ساعت پیش',
    DAYS_AGO: ' {{diffDays}} روز پیش',
    WEEKS_AGO: '{{diffWeeks}} هفته پیش',
    MONTHS_AGO: '{{diffMonths}} ماه پیش',
    MOMENTS_AGO: 'لحظاتی پیش',
  },
};
