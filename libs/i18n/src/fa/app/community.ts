/**
 * Holds the Persian texts for community topics, their replies and reports of violations; none of
 * them takes a value. An empty list has three texts: one invites the user to write a reply, one to
 * ask the expert the first question, and one only says that no reply was found. The two `GONE`
 * texts differ as well: one is about a topic, the other about a comment.
 */
export const appTranslations = {
  SCREENS: {
    COMMUNITY: { SEARCH_INPUT_PLACEHOLDER: 'جست‌وجو در موضوعات', NO_RESULTS_FOUND: 'نتیجه‌ای پیدا نشد' },
    COMMUNITY_POST: {
      GONE: 'این موضوع دیگر وجود ندارد.',
      ASK_EXPERT: 'پرسش از متخصص',
      USER_REPLY: 'پاسخ‌های کاربران',
      FILTER: 'فیلتر',
      NO_COMMENTS_REGULAR: 'پاسخ خود را بنویسید.',
      NO_COMMENTS_EXPERT: 'اولین سوال این موضوع را شما بپرسید.',
      NO_COMMENTS_FOUND: 'پاسخی یافت نشد',
    },
    COMMUNITY_FAQ: {
      HEADER: 'سوالات پرتکرار کاربران',
      FAQ_TITLE:
        'با مشاهده توضیحات تیم پزشکی به سوالات پرتکرار کاربران، پاسخ خود را در زمان کوتاه‌تری پیدا کنید.',
    },
  },
  COMPONENTS: {
    MODALS: { COMMUNITY_TERMS: { TITLE: 'قوانین گفتگو', AGREED: 'موافقم' } },
    COMMUNITY: {
      COMMENT: {
        REPLY: 'پاسخ',
        SUPPORT_REPLY: 'پاسخ تیم پشتیبانی میرولا:',
        DOCTOR_REPLY: 'پاسخ تیم پزشکی میرولا:',
      },
      THREAD: { REPLY: 'پاسخ', GONE: 'این نظر دیگر وجود ندارد.' },
      EMOJI_BOTTOMSHEET: { FEEDBACK_TO_COMMENT: 'بازخورد به نظر' },
      REPORT_COMMENT_BOTTOM_SHEET: {
        REPORT_VIOLATION: 'گزارش تخلف',
        DESCRIPTION_PLACEHOLDER: 'متن گزارش خود را بنویسید.',
        SUBMIT_REPORT: 'ثبت گزارش',
        TOAST_MESSAGE: 'تخلف گزارش‌شده با موفقیت ثبت شد.',
      },
      COMMENT_OPTIONS_BOTTOM_SHEET: { OTHER_OPTIONS: 'سایر گزینه‌ها', REPORT_VIOLATION: 'گزارش تخلف' },
      COMMENT_INPUT: { PLACEHOLDER: 'نظر خود در رابطه با این موضوع را بنویسید.' },
      COLLECTION: { SHOW_ALL: 'نمایش همه' },
    },
  },
};

/**
 * These keys share the `COMMUNITY` branch with the app's texts but end up in a different merged
 * object, so the word for "reply" is repeated here.
 */
export const sharedTranslations = {
  COMPONENTS: {
    COMMUNITY: {
      POST_CARD: { REPLY: 'پاسخ' },
      POST_DETAIL: { SHOW_MORE: 'نمایش بیشتر', CLOSE: 'بستن', OPEN_FAQ: 'مشاهده', REPLY: 'پاسخ' },
    },
  },
};
