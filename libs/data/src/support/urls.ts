/**
 * Relative server paths for support requests; `FAQ` and `FAQ_MORE` have the same value.
 */
export const SUPPORT_URLS = {
  FEEDBACK: 'v1/feedback/',
  FAQ: 'v1/feedback/faq/',
  FAQ_MORE: 'v1/feedback/faq/',
  FAQ_PER_CATEGORY: 'v1/feedback/faqs/per-category/',
  SLEEK: 'v1/sleek/',
};
