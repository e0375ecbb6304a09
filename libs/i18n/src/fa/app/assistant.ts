export const mobile = {
  SCREENS: { ASSIST: { TITLE: 'ویمو؛ دستیار هوشمند میرولا' } },
  COMPONENTS: {
    ASSIST: {
      CHAT_INPUT: { PLACEHOLDER: 'از من بپرس ...', REMAINING: '{{count}} پیام باقی‌مانده' },
      FOOTER: {
        ENDED: 'پایان گفتگو',
        ENDED_DESCRIPTION: 'می‌تونی به این گفتگو ادامه بدی یا یه گفتگوی جدید شروع کنی.',
        ENDED_DESCRIPTION_WITHOUT_RATING: 'می‌تونی یه گفتگوی جدید شروع کنی.',
        RESTART_CHAT: 'گفتگوی جدید',
        CONTINUE: 'ادامه گفتگو',
        RATING: 'ثبت نظر',
        RATING_DESCRIPTION: 'بعد از ثبت نظر، می‌تونی به گفتگو با ویمو ادامه بدی.',
        LIKE: 'راضی بودم',
        DISLIKE: 'راضی نبودم',
        COMING_SOON: '(به زودی)',
      },
      MESSAGE_ITEM: { GENERATING_MODE: 'در حال تولید پاسخ' },
      OPTIONS_SHEET: { OTHER_OPTIONS: 'سایر گزینه‌ها', RESTART_SESSION: 'شروع گفتگوی جدید' },
    },
  },
};
