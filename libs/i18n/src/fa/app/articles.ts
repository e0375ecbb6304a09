/**
 * Holds the Persian texts for searching, reading, saving and commenting on articles, which the
 * index merges with those of the other features. Names in double braces, such as `{{term}}`, are
 * filled in by the caller and must stay as they are when a text is reworded. The `<nameLink>` pair
 * marks the words that a component wraps, so keep both tags around them. The bookmark texts report
 * a finished action ("was added to the saved items") and appear twice, for the detail screen and
 * for a list item, so change both together. The comments title ends with a space that must stay.
 */
export const appTranslations = {
  SCREENS: {
    ARTICLES: { SEARCH_ARTICLES: 'جست‌وجو در مقالات', NO_RESULTS_FOUND: 'نتیجه‌ای پیدا نشد' },
    ARTICLE_DETAIL: {
      GONE: 'این مقاله دیگر وجود ندارد.',
      ADD_BOOKMARK: 'به مطالب ذخیره شده اضافه شد',
      REMOVE_BOOKMARK: 'از مطالب ذخیره شده پاک شد',
    },
    ARTICLE_COMMENTS: { TITLE: 'نظرات کاربران ({{count}} نظر) ' },
    ADD_ARTICLE_COMMENTS: {
      YOUR_COMMENT_ON_THIS_ARTICLE: 'نظر شما راجع به این مقاله',
      COMPOSER_SUBTITLE: 'تجربه و دیدگاهتان را با دیگران به اشتراک بگذارید',
      ADD_COMMENT_LABEL: 'متن پیام*',
      ADD_YOUR_COMMENT: 'نظر خود را بنویسید',
      ANONYMOUS_NAME_NOTICE:
        'چون هنوز <nameLink>نامی وارد نکرده‌اید</nameLink>، نظر شما با نام «ناشناس» نمایش داده می‌شود.',
      SEND_AS_ANONYMOUS: 'ارسال نظر به صورت ناشناس',
      PUBLISH_COMMENT: 'نظر شما پس از بررسی و تایید منتشر خواهد شد',
      SUBMIT_COMMENT: 'ثبت نظر',
      LEAVE_COMMENT_WITH_YOUR_NAME: 'ارسال نظر با نام خودتان',
      YOUR_COMMENT_WILL_BE_SUBMITTED_AS_ANONYMOUS:
        'در حال حاضر نظرات شما به صورت ناشناس ثبت می‌شود، درصورت تمایل به ارسال نظر با نام خودتان اطلاعات حساب کاربری را کامل کنید ',
      COMPLETE_PROFILE: 'تکمیل اطلاعات کاربری',
      FULL_NAME: 'نام و نام خانوادگی',
      EDIT: 'ویرایش',
    },
  },
  COMPONENTS: {
    ARTICLES: {
      SEARCH_HISTORY: {
        LATEST_SEARCH: 'جستجوهای اخیر',
        HINT: 'برای جستجوی دوباره، یکی را انتخاب کنید',
        CLEAR_ALL: 'پاک کردن',
        REMOVE_SEARCH: 'حذف جستجوی {{term}}',
      },
      ITEM: {
        MINUTES_READ: '{{readingTime}} دقیقه مطالعه',
        ADD_BOOKMARK: 'به مطالب ذخیره شده اضافه شد',
        REMOVE_BOOKMARK: 'از مطالب ذخیره شده پاک شد',
      },
      COMMENTS: {
        HORIZONTAL_COMMENTS: {
          USERS_COMMENTS_TITLE: 'نظرات کاربران',
          LEAVE_YOUR_COMMENT: 'نظرتان را درباره‌ی این مقاله بنویسید',
          SHOW_ALL_COMMENTS: 'مشاهده همه ({{commentsLength}})',
        },
        ITEM: {
          ANONYMOUS: 'ناشناس',
          ANONYMOUS_MEMBER: 'بدون نام',
          // The label of an icon button, for screen readers.
          REPORT: 'گزارش این نظر',
          REPORT_COMMENT_SUCCESS: 'گزارش پیام انتخاب شده ارسال شد.',
        },
      },
      DETAILS: {
        VOTE: { DO_YOU_FIND_THIS_USEFUL: 'آیا مطالعه این مقاله برایتان مفید بود؟', YUP: 'بله', NO: 'خیر' },
      },
    },
  },
};
