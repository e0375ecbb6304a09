export const fa = {
  ERROR: {
    MESSAGES: {
      NO_INTERNET: 'به نظر می‌رسد اینترنت شما قطع شده است.',
      UNDER_CONSTRUCTION: 'صفحه در حال توسعه است.',
    },
    RETRY: 'تلاش مجدد',
  },
  SEARCH_INPUT: {
    CANCEL: 'انصراف',
  },
  PRICE: {
    CURRENCY: 'تومان',
    FREE: 'رایگان',
  },
  INSTALL_BANNER: {
    TITLE: 'اپلیکیشن میرولا',
    DESCRIPTION: 'وب‌اپلیکیشن میرولا را به تلفن‌همراهتان اضافه کنید.',
    ACTION_TEXT: 'نصب',
  },
  // Said by screen readers alone.
  SPOKEN: {
    ADD: 'افزودن',
    BACK: 'بازگشت',
    SAVE: 'ذخیره',
    FORGET: 'حذف از ذخیره‌شده‌ها',
    PROFILE: 'پروفایل',
    PROFILE_WITH_NEWS: 'پروفایل، {{news}} مورد تازه',
    CLOSE: 'بستن',
    LOADING: 'در حال بارگذاری',
    PROGRESS: 'پیشرفت',
    PRICE: '{{amount}} تومان',
    PRICE_BEFORE: 'قیمت قبلی {{amount}} تومان، {{percent}} درصد تخفیف',
    RATING: 'امتیاز {{rating}} از {{max}}',
    RATE: 'امتیاز شما',
    AVATARS: 'آواتارها',
    AVATAR: 'آواتار {{number}}',
    ONLINE: 'آنلاین',
    OFFLINE: 'آفلاین',
    ADD_ONE: 'یکی بیشتر',
    REMOVE_ONE: 'یکی کمتر',
    REMOVE: 'حذف',
    CLEAR: 'پاک کردن',
    WHEEL: 'انتخاب از فهرست',
    ABOUT: 'درباره‌ی {{name}}',
    OFFER: 'پیشنهاد میرولا',
  },
};
