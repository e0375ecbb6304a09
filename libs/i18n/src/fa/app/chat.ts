/**
 * Holds the Persian texts of medical consultation chats, split into those for the app's own
 * screens and those for components that several features share. The index merges the two exports
 * into separate objects, so moving a text from one to the other changes where it can be found. A
 * consultation title has two forms, because the one with a duration would show an incomplete text
 * if no number of minutes were given.
 */
export const appTranslations = {
  SCREENS: {
    CHAT: {
      GONE: 'این مشاوره دیگر وجود ندارد.',
      DOWNLOAD_ERROR: 'خطا در دانلود فایل',
      UPLOAD_ERROR: 'خطا در آپلود فایل {{filename}}',
      COPY_SUCCESS: 'پیام با موفقیت کپی شد.',
      WITH_DURATION: 'مشاوره {{title}} ({{duration}} دقیقه)',
      WITHOUT_DURATION: 'مشاوره {{title}}',
    },
  },
  COMPONENTS: {
    TELEHEALTH: {
      CHAT_OPTIONS_SHEET: {
        OTHER_OPTIONS: 'سایر گزینه‌ها',
        ORDER_NUMBER: 'شماره سفارش: {{orderNumber}}',
        CONTACT_SUPPORT: 'ارتباط با پشتیبانی',
        DOWNLOAD_BACKUP: 'دانلود مشاوره',
      },
    },
  },
};

/**
 * `MAX_FILES` needs two numbers: `count` is the limit and `selected` is what the user chose, such
 * as 5 and 7. `CANCELED_DESCRIPTION` says that the fee is back in the wallet, so it fits only a
 * refunded consultation, while `SPECIALIST_CANCEL` mentions no money. Both microphone texts say
 * that nothing was recorded, but one sends the user to the settings and the other asks for a new
 * try.
 */
export const sharedTranslations = {
  COMPONENTS: {
    CHAT: {
      INTRO: {
        DOCTOR_ANSWER_TIME: 'زمان تقریبی انتظار برای پاسخ پزشک به شما',
        VOICE_TITLE: 'فایل صوتی قوانین مشاوره پزشکی میرولا:',
        PLEASE_ENTER_INFO: 'لطفا اطلاعات زیر را در اینجا ارسال نمایید:',
        COPY: 'کپی',
      },
      DOWNLOAD_NOTICE_ITEM: {
        TEXT: 'محتوای این مشاوره تا یک هفته قابل دسترس است می‌توانید از منوی بالای صفحه آن را دانلود کنید',
      },
    },
    TELEHEALTH: {
      CHAT: {
        FOOTER: {
          CHAT_INPUT: {
            PLACEHOLDER: 'پیام خود را بنویسید ...',
            ATTACHMENT_OPTIONS: { TITLE: 'ارسال پیوست', CAMERA: 'دوربین', GALLERY: 'گالری', FILE: 'فایل' },
            MAX_FILES: 'حداکثر {{count}} فایل در هر ارسال مجاز است؛ شما {{selected}} فایل انتخاب کردید.',
          },
          START_CHAT: 'شروع مشاوره',
          CANCELED: 'لغو شده',
          CANCELED_DESCRIPTION: 'هزینه مشاوره به کیف پول شما برگردانده شده است.',
          SPECIALIST_CANCEL: 'این مشاوره لغو شده است.',
          EXPIRED: 'پایان یافته',
          EXPIRED_DESCRIPTION: 'این مشاوره پایان یافته است.',
          PATIENT_EXPIRED_DESCRIPTION: 'تجربه شما از مشاوره با این پزشک چطور بود؟',
          ADD_MEDICAL_FEEDBACK: 'ثبت بازخورد',
          FEEDBACK_DONE: 'بازخورد شما ثبت شده است',
        },
        NO_MICROPHONE: 'صدا ضبط نشد. لطفاً دسترسی به میکروفون را در تنظیمات فعال کنید.',
        NOTHING_RECORDED: 'صدا ضبط نشد. لطفاً دوباره تلاش کنید.',
        REPLY: { AUTHOR_YOU: 'شما', AUTHOR_OTHER: 'پزشک', IMAGE: 'تصویر', VOICE: 'پیام صوتی', FILE: 'فایل' },
        CHAT_ITEM_OPTIONS_BOTTOM_SHEET: {
          OTHER_OPTIONS: 'سایر گزینه‌ها',
          REPLY: 'پاسخ',
          COPY: 'کپی',
          COPIED: 'پیام با موفقیت کپی شد.',
          DELETE: {
            TEXT: 'حذف',
            CONFIRM: { TITLE: 'حذف پیام', DESCRIPTION: 'آیا از حذف پیام اطمینان دارید؟' },
            TOAST: { DELETED: 'پیام با موفقیت حذف شد.' },
          },
        },
      },
    },
  },
};
