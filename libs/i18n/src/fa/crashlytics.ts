/** The texts of the error page that replaces the app after a crash. */
export const fa = {
  TITLE: 'خطا',
  SUBTITLE: 'اگر این صفحه را می‌بینید، به این معنی است که اتفاق غیرمنتظره‌ای رخ داده است.',
  DESCRIPTION: 'تیم ما از این مشکل مطلع شده و در اسرع وقت آن را برطرف خواهد کرد.',
  RESTART: 'راه اندازی مجدد',
};
