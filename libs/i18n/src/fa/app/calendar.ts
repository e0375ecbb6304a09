/**
 * Holds the Persian texts for the calendar, for editing periods and for recording symptoms. The
 * subtitle of the pregnancy sheet quotes the label of `CANCEL` word for word to tell the user
 * which button to choose, so change both together. `ACTIVE_COUNT` needs two values: with `active`
 * 3 and `total` 10 it reads "3 of 10 symptoms are active". The header for symptoms expects a date
 * that is already formatted as text.
 */
export const appTranslations = {
  SCREENS: {
    CALENDAR: { JALALI: 'تقویم شمسی', GREGORIAN: 'تقویم میلادی', EDIT: 'ویرایش پریود' },
    EDIT_CALENDAR: {
      TITLE: 'ویرایش پریود',
      JALALI: 'تقویم شمسی',
      GREGORIAN: 'تقویم میلادی',
      SUBMIT: 'ثبت',
      CANCEL: 'برگشت به آخرین سیکل',
      PREGNANCY_BOTTOM_SHEET: {
        HEADER: 'ثبت پریود',
        TITLE: 'از ثبت پریود جدید مطمئنی؟',
        SUBTITLE:
          'اگه باردار نبودی و می‌خوای بازه تخمک‌گذاری و PMS رو تو آخرین سیکلت ببینی، «برگشت به آخرین سیکل» رو انتخاب کن.',
        CTA: 'مطمئنم',
      },
    },
    ADD_SYMPTOMS: {
      NOTE: 'یادداشت',
      NEW_NOTE: 'یادداشت جدید',
      EDIT: 'ویرایش',
      UNDERSTOOD: 'متوجه شدم',
      SUBMIT_SYMPTOMS: 'ثبت علائم',
    },
    FREQUENT_SYMPTOMS: { TITLE: 'علائم پرتکرار' },
    SYMPTOM_SETTING: {
      TITLE: 'علائم فعال',
      DESCRIPTION: 'علائمی را که می‌خواهید هنگام ثبت روزانه ببینید، فعال کنید.',
      ACTIVE_COUNT: '{{active}} از {{total}} علامت فعال است',
      TOGGLE_HINT: 'برای تغییر وضعیت علامت لمس کنید',
      EMPTY: 'علامتی برای نمایش وجود ندارد.',
      SUBMIT: 'تایید',
    },
  },
  COMPONENTS: {
    SYMPTOMS: {
      HEADER: { SUBMIT_SYMPTOMS_FOR: 'ثبت علائم برای {{date}}' },
      NOTE_BOTTOM_SHEET: {
        NEW_NOTE: 'یادداشت جدید',
        EDIT_NOTE: 'ویرایش یادداشت',
        INSERT_NOTE: 'یادداشت خود را وارد کنید',
        SUBMIT: 'ثبت',
      },
    },
  },
};
