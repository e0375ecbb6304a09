const JALALI_MONTHS = {
  FARVARDIN: 'فروردین',
  ORDIBEHESHT: 'اردیبهشت',
  KHORDAD: 'خرداد',
  TIR: 'تیر',
  MORDAD: 'مرداد',
  SHAHRIVAR: 'شهریور',
  MEHR: 'مهر',
  ABAN: 'آبان',
  AZAR: 'آذر',
  DEY: 'دی',
  BAHMAN: 'بهمن',
  ESFAND: 'اسفند',
};

const GREGORIAN_MONTHS = {
  JANUARY: 'January',
  FEBRUARY: 'February',
  MARCH: 'March',
  APRIL: 'April',
  MAY: 'May',
  JUNE: 'June',
  JULY: 'July',
  AUGUST: 'August',
  SEPTEMBER: 'September',
  OCTOBER: 'October',
  NOVEMBER: 'November',
  DECEMBER: 'December',
};

export const fa = {
  DATE_PICKER_MODAL: {
    ENTER_DATE: 'تاریخ را وارد کنید',
    DECLINE: 'انصراف',
    ACCEPT: 'ذخیره',
  },
  DAY_BOTTOM_SHEET: {
    SUBMIT: 'ثبت علائم',
    EDIT: 'ویرایش علائم',
    STATUS: 'وضعیت',
    TYPES: {
      PERIOD: 'پریود',
      OVULATION: 'تخمک‌گذاری',
      PMS: 'PMS',
    },
    PERIOD_DAY_NO: 'روز {{periodDayNo}} پریود',
    CANT_ADD_SYMPTOMS: 'امکان ثبت علائم برای روزهای آینده وجود ندارد',
    NO_SYMPTOMS: 'هنوز علائمی برای این روز ثبت نکرده‌اید',
  },
  CALENDAR: {
    DAY: {
      TODAY: 'امروز',
      ADD_SYMPTOM_REJECT: 'امکان انتخاب روزهای آینده وجود ندارد',
    },
    JALALI_WEEK_DAYS: {
      SHANBE: 'شنبه',
      YEKSHANBE: 'یک‌شنبه',
      DOSHANBE: 'دوشنبه',
      SESHANBE: 'سه‌شنبه',
      CHAHARSHANBE: 'چهارشنبه',
      PANJSHANBE: 'پنج‌شنبه',
      JOME: 'جمعه',
    },
    JALALI_MONTHS,
    GREGORIAN_WEEK_DAYS: {
      SUNDAY: 'Sun',
      MONDAY: 'Mon',
      TUESDAY: 'Tue',
      WEDNESDAY: 'Wed',
      THURSDAY: 'Thu',
      FRIDAY: 'Fri',
      SATURDAY: 'Sat',
    },
    GREGORIAN_MONTHS,
  },
  PICKER_BOTTOM_SHEET: {
    TITLE: 'انتخاب سال و ماه',
    ACTIONS: {
      SAVE: 'تایید',
      CANCEL: 'انصراف',
    },
    YEAR: 'سال',
    MONTH: 'ماه',
    JALALI_MONTHS,
    GREGORIAN_MONTHS,
  },
  // Texts for screen readers. They aren't visible.
  SPOKEN: {
    NEXT_MONTH: 'ماه بعد',
    PREVIOUS_MONTH: 'ماه قبل',
    EXPECTED: 'پیش‌بینی',
    SPOTTING: 'لکه‌بینی',
    WITH_SYMPTOMS: 'علائم ثبت شده',
  },
};
