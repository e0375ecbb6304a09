/** The page that stands in for the app when a part of it breaks. */
export const fa = {
  TITLE: 'خطا',
  SUBTITLE: 'اگر این صفحه را می‌بینید، به این معنی است که اتفاق غیرمنتظره‌ای رخ داده است.',
  DESCRIPTION: 'تیم ما از این مشکل مطلع شده و در اسرع وقت آن را برطرف خواهد کرد.',
  RESTART: 'راه اندازی مجدد',
};
