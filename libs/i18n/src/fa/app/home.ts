export const mobile = {
  COMPONENTS: {
    HOME: {
      HORIZONTAL_ARTICLES: {
        RELEVANT: 'مطالب مرتبط',
        SHOW_ALL: 'مشاهده همه',
        RETRY: 'تلاش دوباره',
        ARTICLE_ACCESSIBILITY_HINT: 'مقاله را باز می‌کند',
        READING_TIME: '{{readingTime}} دقیقه مطالعه',
        ERROR_TITLE: 'مطالب بارگذاری نشد',
        ERROR_TEXT: 'بارگذاری مطالب انجام نشد. دوباره تلاش کنید.',
        EMPTY_TITLE: 'هنوز مطلبی برای نمایش نیست',
        EMPTY_TEXT: 'کمی بعد دوباره سر بزنید.',
        ARTICLE_ACCESSIBILITY_LABEL: '{{title}}، {{readingTime}} دقیقه مطالعه',
      },
    },
    LAYOUT: { BLOCKS: { BLOCK_DATA_WRAPPER: { ERROR: { LABEL: 'تلاش مجدد' } } } },
  },
};
