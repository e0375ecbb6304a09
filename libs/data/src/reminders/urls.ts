export const REMINDER_URLS = {
  REMINDER: 'v2/period/non-oc-reminder/',
};
