/**
 * Holds the Persian texts for the row of articles on the home screen and for retrying a failed
 * block. The accessibility label repeats title and reading time, so that a screen reader can
 * announce both in one sentence.
 */
export const appTranslations = {
  COMPONENTS: {
    HOME: {
      HORIZONTAL_ARTICLES: {
        RELEVANT: 'مطالب مرتبط',
        SHOW_ALL: 'مشاهده همه',
        READING_TIME: '{{readingTime}} دقیقه مطالعه',
        ARTICLE_ACCESSIBILITY_LABEL: '{{title}}، {{readingTime}} دقیقه مطالعه',
        ARTICLE_ACCESSIBILITY_HINT: 'مقاله را باز می‌کند',
        EMPTY_TITLE: 'هنوز مطلبی برای نمایش نیست',
        EMPTY_TEXT: 'کمی بعد دوباره سر بزنید.',
        ERROR_TITLE: 'مطالب بارگذاری نشد',
        ERROR_TEXT: 'بارگذاری مطالب انجام نشد. دوباره تلاش کنید.',
        RETRY: 'تلاش دوباره',
      },
    },
    LAYOUT: { BLOCKS: { BLOCK_DATA_WRAPPER: { ERROR: { LABEL: 'تلاش مجدد' } } } },
  },
};
