export const appTranslations = {
  SCREENS: {
    TELEHEALTH: { NEW_MESSAGE: 'پیام جدید' },
    DOCTOR_CATEGORIES: {
      TITLE: 'مشاوره آنلاین',
      NEW_MESSAGE: 'پیام جدید',
      NO_RESULTS: 'دسته‌بندی‌ای یافت نشد.',
    },
    DOCTORS: { NO_RESULTS: 'پزشکی یافت نشد.' },
    DOCTOR_SEARCH: { PLACEHOLDER: 'جستجو', NO_ITEM_FOUND: 'متخصصی یافت نشد' },
    DOCTOR_DETAIL: {
      GONE: 'این پزشک دیگر در کلینیک نیست.',
      SECTIONS: { TAGS: 'تخصص‌ها', VISIT_TYPES: 'نوع مشاوره', REVIEWS: 'دیدگاه کاربران' },
      GUARANTEES: {
        REFUND: {
          TITLE: 'تضمین کیفیت ویزیت',
          DESCRIPTION: 'در صورت نارضایتی، کل مبلغ  ویزیت بازگردانده می‌شود.',
        },
        SECURITY: {
          TITLE: 'مشاوره امن و محرمانه',
          DESCRIPTION: 'مکالمه با متخصص محرمانه است و ذخیره نمی‌شود.',
        },
        VERIFIED: { TITLE: 'متخصصان برگزیده', DESCRIPTION: 'تمام متخصصان، تأییدشده کمیته پزشکی ما هستند.' },
      },
      SELECT_VISIT_TYPE: 'نوع مشاوره‌ات رو انتخاب کن!',
      NOTIFY_REQ_SENT: 'درخواست با موفقیت ثبت شد.',
    },
    CLINIC_CHECKOUT: {
      GONE: 'این مشاوره دیگر وجود ندارد.',
      TITLE: 'مشاوره با {{firstName}} {{lastName}}',
      SELECTED_VISIT_TYPE: 'مشاوره‌ی انتخاب شده',
      NOTICE:
        'هنگامی که پزشک مشاوره را شروع کند از طریق پیامک به شماره‌ی شما <bold>({{phoneNumber}})</bold> اطلاع رسانی می‌شود.',
      PAYMENT_METHOD_LIST_TITLE: 'انتخاب روش پرداخت',
      PAYMENT_DETAIL: { FINAL_PAYMENT: 'مبلغ پرداختی', PAY: 'پرداخت' },
      BOTTOM_SHEET: {
        HEADER: 'کد تخفیف',
        TITLE: 'از کدهای ذخیره‌شده انتخاب کنید، یا یک کد وارد کنید.',
        PLACEHOLDER: 'کد تخفیف خود را وارد کنید',
        YOUR_DISCOUNTS: 'کدهای تخفیف شما',
        NO_VOUCHER_FOUND: 'کد تخفیف فعالی ندارید.',
        SUBMIT: 'اعمال کد',
        CLEAR_CODE: 'پاک کردن کد',
      },
    },
    AFTER_BANK: {
      SUCCESSFUL_TITLE: 'پرداخت موفق',
      SUCCESSFUL_SUBTITLE: 'پرداخت شما از کیف پول با موفقیت انجام شد.',
      CONTINUE: 'تایید و ادامه',
    },
    MY_RESERVATIONS: {
      TITLE: 'مشاوره‌های من',
      ALL_RESERVATIONS: 'همه مشاوره‌ها',
      ACTIVE_RESERVATIONS: 'مشاوره‌های فعال',
      ENDED_RESERVATIONS: 'مشاوره‌های پایان یافته',
      NO_RESERVATIONS: 'در حال حاضر مشاوره‌ای موجود نیست.',
      NO_ACTIVE_RESERVATIONS: 'در حال حاضر مشاوره‌ی فعالی ندارید.',
      NO_ENDED_RESERVATIONS: 'در حال حاضر مشاوره‌ی پایان یافته‌ای ندارید.',
    },
    TRANSACTIONS: {
      TITLE: 'تراکنش‌ها و کیف پول',
      SUBTITLE: 'تاریخچه تراکنش‌ها',
      NO_TRANSACTIONS: 'در حال حاضر تراکنشی ندارید.',
    },
  },
  COMPONENTS: {
    TELEHEALTH: {
      RESERVATION_CARD: {
        NEW_MESSAGE: 'پیام جدید',
        WAITING_FOR_DOCTOR: 'در انتظار شروع مشاوره',
        CHATTING: 'در حال مشاوره',
        FINISHED: 'پایان یافته',
        CANCELED: 'لغو شده',
        ARCHIVED: ' آرشیو شده',
        CONSULTATION_WITH_DOCTOR: 'مشاوره با {{doctor}}',
        WITH_DURATION: 'مشاوره {{title}} ({{duration}} دقیقه)',
        WITHOUT_DURATION: 'مشاوره {{title}}',
        GO_TO_CHAT: 'رفتن به گفتگو',
      },
      DOCTOR_CARD: {
        BADGES: { ONLINE_PRESCRIPTION: 'نسخه الکترونیک' },
        STATS: {
          NEW_DOCTOR: 'جدید',
          ONLINE_PRESCRIPTION: 'نسخه الکترونیک',
          INSTANT: 'فوری',
          NO_SIMILAR_DOCTORS: 'در حال حاضر متخصص مشابهی ثبت نشده است.',
        },
        NEW: 'جدید',
        VISIT_COUNT: 'ویزیت',
      },
      LAYOUT: { HEADER: { PLACEHOLDER: 'جست‌وجوی متخصص' } },
      CHECKOUT: { WALLET: { USE_WALLET: 'استفاده از {{name}}', BALANCE: 'موجودی: ' } },
      COMMON: {
        HAVE_DISCOUNT: 'کد تخفیف داری؟',
        INSERT_DISCOUNT_CODE: 'انتخاب یا وارد کردن کد تخفیف',
        DISCOUNT_APPLIED: '{{amount}} تومان کد تخفیف اعمال شد!',
      },
      BASKET_PRICING: { SUMMARY: 'صورتحساب' },
    },
    DOCTOR_DETAIL: {
      DOCTOR_DETAIL_FOOTER: {
        CHOOSE_RESERVATION: 'از این {{title}}، مشاورۀ آنلاین بگیر!',
        PAYABLE_AMOUNT: 'مبلغ پرداختی',
        CONTINUE: 'تأیید و ادامه',
        NOTIFY_ME: 'متخصص آنلاین شد خبرم کن!',
        CANCEL_NOTIFICATION: 'لازم نیست خبرم کنی',
        MODAL_CAPTION_FOR_VISIT:
          'اطلاع‌رسانی درباره ثبت و شروع مشاوره آنلاین، از طریق شماره موبایل انجام می‌شه. لطفاً شماره‌ات رو وارد کن.',
        MODAL_CAPTION_FOR_NOTIFY_ME:
          'اطلاع‌رسانی درباره آنلاین شدن این متخصص، از طریق شماره موبایل انجام می‌شه. لطفاً شماره‌ات رو وارد کن.',
      },
      DOCTOR_VISIT_TYPE_CARD: { DURATION: '{{duration}} دقیقه' },
      DOCTOR_DETAIL_HERO: {
        ONLINE: 'آنلاین',
        PRESCRIPTION: 'نسخه الکترونیک',
        DOCTOR_NAME: '{{firstName}} {{lastName}}',
      },
      DOCTOR_REVIEW_CARD: { VISIT_TYPES: { CHAT: 'متنی', PHONE: 'تلفنی' } },
      DOCTOR_VISIT_TYPE_SELECTOR: { VISIT_TYPE: 'نوع مشاوره' },
      DOCTOR_DETAIL_REVIEW: {
        RATING: 'امتیاز',
        VISIT: 'مشاوره',
        NEW_DOCTOR: 'جدید',
        COMMENT: '({{commentCount}} نظر)',
      },
      DOCTOR_DETAIL_TAGS: { TITLE: 'برای چه مواردی به این متخصص مراجعه کنیم؟' },
      DOCTOR_DETAIL_ABOUT: {
        SHOW_MORE: 'اطلاعات بیشتر',
        SHOW_LESS: 'بستن',
        MEDICAL_CODE: '{{council}} {{code}}',
      },
    },
  },
};

export const sharedTranslations = {
  COMPONENTS: {
    TRANSACTIONS: {
      TRANSACTION_INFO_BOTTOM_SHEET: {
        TITLE: 'اطلاعات تراکنش',
        TRACKING_CODE: 'شماره پیگیری:',
        ORDER_ID: 'شماره سفارش:',
      },
    },
    TELEHEALTH: {
      DOCTOR_CATEGORY_CARD: { SEE_DOCTORS: 'مشاهده پزشکان', IS_ONLINE: 'آماده مشاوره' },
      TAG_CHIPS: { ETC: 'و ...' },
    },
    FILTERS_MODAL: {
      TITLE: 'فیلترها',
      SEARCH_PLACEHOLDER: '...جستجو',
      SEARCH_NOT_FOUND: 'هیچ آیتمی یافت نشد',
      SHOW_DOCTORS: 'مشاهده متخصص‌ها',
      REMOVE_ALL_FILTERS: 'حذف تمام فیلترها',
    },
    PLP_FILTER_SORT: {
      SORT_FILTER_BAR: { FILTER: 'فیلترها', SORT: 'ترتیب' },
      BOTTOM_SHEET_BUTTONS: { REMOVE: 'حذف فیلتر', APPLY: 'مشاهده متخصص‌ها' },
      SORT_BOTTOM_SHEET: { POPUP_HEADER: 'مرتب سازی بر اساس:' },
    },
    RATE_REVIEW: {
      MODAL_TITLE: 'نظرت چی بود؟',
      // The scores are in quotes so that TypeScript accepts `t('5')`. Without quotes, these keys would be numbers.
      RATES_VALUE: {
        '0': 'امتیازی ندادی',
        '1': '«اصلا راضی نبودم»',
        '2': '«ناراضی بودم»',
        '3': '«نظری ندارم»',
        '4': '«راضی بودم»',
        '5': '«خیلی راضی بودم»',
      },
      RATE_RANGE_ERROR: 'امتیاز بده',
      NEXT: 'بعدی',
      PREV: 'قبلی',
      CLOSE: 'بستن',
      MAX_SELECTION_ERROR: 'حداکثر {{value}} گزینه انتخاب کنید.',
      MIN_SELECTION_ERROR: 'حداقل {{value}} گزینه انتخاب کنید.',
    },
  },
};
