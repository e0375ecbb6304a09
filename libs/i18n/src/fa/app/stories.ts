export const mobile = {
  SCREENS: { STORY: { RETRY: 'تلاش مجدد' } },
  COMPONENTS: { HOME: { STORY: { STORY_LIST: { TODAYS_TIPS: 'نکات امروز' } } } },
};
