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

const TITLE_PATTERNS = [
  (subject: string) => `${subject} چیست و چه نشانه‌هایی دارد؟`,
  (subject: string) => `${subject} و خوراکی‌هایی که کمک می‌کنند`,
  (subject: string) => `5 باور نادرست درباره ${subject}`,
  (subject: string) => `چه زمانی برای ${subject} پیش پزشک برویم؟`,
  (subject: string) => `زندگی روزمره با ${subject}`,
];

const TITLE_OVERRIDES: Record<number, string> = {
  7: 'کیست تخمدان؛ از نخستین نشانه تا درمان',
  12: 'چرا پیش از پریود نفخ می‌کنیم؟',
  13: 'کم‌خونی و قاعدگی',
};

/** All 90 articles have different titles, because the numbers of subjects and patterns have no common divisor. */
export function getArticleTitle(id: number): string {
  const subject = SUBJECTS[(id - 1) % SUBJECTS.length] as string;
  const createTitle = TITLE_PATTERNS[(id - 1) % TITLE_PATTERNS.length];
  return TITLE_OVERRIDES[id] ?? createTitle?.(subject) ?? '';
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
