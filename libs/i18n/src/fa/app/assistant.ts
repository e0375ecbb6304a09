/**
 * Holds the Persian texts of the chat with the assistant, written in an informal tone. The
 * description of an ended chat has two forms: one offers to continue or start again, the other
 * only a new chat, so it suits a footer that cannot continue. The keys under `SPOKEN` are lower
 * case because they must equal the footer types.
 */
export const appTranslations = {
  SCREENS: { ASSIST: { TITLE: 'ویمو؛ دستیار هوشمند میرولا', OPTIONS: 'گزینه‌های گفتگو' } },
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
      // Screen readers announce one of these texts when the chat's footer changes. The keys are the types of the footer.
      SPOKEN: {
        selection: 'حالا می‌تونی یکی از گزینه‌ها رو انتخاب کنی.',
        chatting: 'حالا می‌تونی بنویسی.',
        rating: 'حالا می‌تونی نظرت رو بگی.',
        ended: 'این گفتگو تموم شده.',
      },
      OPTIONS_SHEET: { OTHER_OPTIONS: 'سایر گزینه‌ها', RESTART_SESSION: 'شروع گفتگوی جدید' },
    },
  },
};
