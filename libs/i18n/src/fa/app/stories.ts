export const appTranslations = {
  SCREENS: { STORY: { RETRY: 'تلاش مجدد', NEXT: 'بعدی', PREVIOUS: 'قبلی' } },
  COMPONENTS: { HOME: { STORY: { STORY_LIST: { TODAYS_TIPS: 'نکات امروز' } } } },
};
