const weakInternet = 'اینترنت شما ضعیف است. لطفا اتصال اینترنت خود را بررسی کنید.';
const systemError = 'خطای سیستم؛ لطفا با پشتیبانی میرولا تماس بگیرید.';

export const fa = {
  /** Error messages by error code. `UNAUTHORIZED` and the codes after it are our own, the others come from Axios. */
  ERRORS: {
    ERR_NETWORK: weakInternet,
    ECONNABORTED: weakInternet,
    ERR_BAD_RESPONSE: systemError,
    ERR_BAD_REQUEST: systemError,
    ERR_CANCELED: '',
    UNAUTHORIZED: 'لطفا دوباره وارد شوید',
    SERVER_ERROR: 'مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.',
    /**
     * Shown when a part of the app couldn't be loaded while the user has unsent text. Reloading the page would help,
     * but would delete that text.
     */
    UNSENT: 'این بخش باز نشد.\nاول نوشته‌ی خود را بفرستید یا ذخیره کنید.',
  },
  COMMUNITY: {
    SORT: {
      NEWEST: 'جدیدترین‌ها',
      OLDEST: 'قدیمی‌ترین‌ها',
      COMMENTS: 'محبوب‌ترین‌ها',
      BEST: 'محبوب‌ترین‌ها',
    },
    FILTER: {
      DOCTOR_COMMENTS: 'پاسخ‌های پزشک',
      MY_COMMENTS: 'نظرات من',
    },
  },
};
