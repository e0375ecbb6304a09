export const mobile = {
  SCREENS: {
    CALENDAR: { EDIT: 'ویرایش پریود', GREGORIAN: 'تقویم میلادی', JALALI: 'تقویم شمسی' },
    EDIT_CALENDAR: {
      TITLE: 'ویرایش پریود',
      SUBMIT: 'ثبت',
      CANCEL: 'برگشت به آخرین سیکل',
      PREGNANCY_BOTTOM_SHEET: {
        TITLE: 'از ثبت پریود جدید مطمئنی؟',
        HEADER: 'ثبت پریود',
        SUBTITLE:
          'اگه باردار نبودی و می‌خوای بازه تخمک‌گذاری و PMS رو تو آخرین سیکلت ببینی، «برگشت به آخرین سیکل» رو انتخاب کن.',
        CTA: 'مطمئنم',
      },
      GREGORIAN: 'تقویم میلادی',
      JALALI: 'تقویم شمسی',
    },
    ADD_SYMPTOMS: {
      SUBMIT_SYMPTOMS: 'ثبت علائم',
      EDIT: 'ویرایش',
      NOTE: 'یادداشت',
      NEW_NOTE: 'یادداشت جدید',
      UNDERSTOOD: 'متوجه شدم',
    },
    FREQUENT_SYMPTOMS: { TITLE: 'علائم پرتکرار' },
    SYMPTOM_SETTING: {
      TITLE: 'علائم فعال',
      DESCRIPTION: 'علائمی را که می‌خواهید هنگام ثبت روزانه ببینید، فعال کنید.',
      TOGGLE_HINT: 'برای تغییر وضعیت علامت لمس کنید',
      SUBMIT: 'تایید',
      ACTIVE_COUNT: '{{active}} از {{total}} علامت فعال است',
      EMPTY: 'علامتی برای نمایش وجود ندارد.',
    },
  },
  COMPONENTS: {
    SYMPTOMS: {
      HEADER: { SUBMIT_SYMPTOMS_FOR: 'ثبت علائم برای {{date}}' },
      NOTE_BOTTOM_SHEET: {
        EDIT_NOTE: 'ویرایش یادداشت',
        NEW_NOTE: 'یادداشت جدید',
        INSERT_NOTE: 'یادداشت خود را وارد کنید',
        SUBMIT: 'ثبت',
      },
    },
  },
};
