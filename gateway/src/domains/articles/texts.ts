const SUBJECTS = [
  'کیست تخمدان',
  'سندرم پیش از قاعدگی',
  'تنبلی تخمدان',
  'آندومتریوز',
  'میگرن قاعدگی',
  'کم‌خونی',
  'یائسگی',
  'عفونت ادراری',
  'فیبروم رحم',
  'کم‌کاری تیروئید',
  'درد پریود',
  'تخمک‌گذاری',
  'پوکی استخوان',
  'جوش هورمونی',
  'ریزش مو',
  'بی‌خوابی',
  'کمبود ویتامین دی',
  'اضطراب',
];

const QUESTIONS = [
  (subject: string) => `${subject} چیست و چه نشانه‌هایی دارد؟`,
  (subject: string) => `${subject} و خوراکی‌هایی که کمک می‌کنند`,
  (subject: string) => `5 باور نادرست درباره ${subject}`,
  (subject: string) => `چه زمانی برای ${subject} پیش پزشک برویم؟`,
  (subject: string) => `زندگی روزمره با ${subject}`,
];

const OWN_TITLES: Record<number, string> = {
  7: 'کیست تخمدان؛ از نخستین نشانه تا درمان',
  12: 'چرا پیش از پریود نفخ می‌کنیم؟',
  13: 'کم‌خونی و قاعدگی',
};

/** What an article is called, in lists and on its own page: each subject meets each question once. */
export function getArticleTitle(id: number): string {
  const subject = SUBJECTS[(id - 1) % SUBJECTS.length] as string;
  const write = QUESTIONS[(id - 1) % QUESTIONS.length];
  return OWN_TITLES[id] ?? write?.(subject) ?? '';
}

export const COMMENTS = [
  'خیلی ساده و روشن توضیح داده بودید. ممنون.',
  'کاش زودتر این مقاله را خوانده بودم. دو سال با همین نشانه‌ها زندگی کردم و فکر می‌کردم طبیعی است، تا اینکه بالاخره پیش پزشک رفتم و با یک سونوگرافی ساده همه چیز معلوم شد.',
  'برای خواهرم هم فرستادم.',
  'درباره ورزش هم بنویسید لطفاً.',
  'بخش خوراکی‌ها خیلی به کارم آمد. یک ماه است که رعایت می‌کنم و حالم بهتر است.',
  'من هم همین تجربه را داشتم و خواندنش آرامم کرد.',
  'اگر منبع‌ها را هم بگذارید عالی می‌شود.',
];

export const READER_NAMES = ['سارا', 'مریم', 'نگار', 'الهام', 'زهرا', 'پریسا', 'شیرین'];
