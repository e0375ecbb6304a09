/** Titles and names of the pictures. */
const SUBJECTS = [
  ['کیست تخمدان', 'ovarian-cyst'],
  ['سندرم پیش از قاعدگی', 'pms'],
  ['تنبلی تخمدان', 'polycystic-ovaries'],
  ['آندومتریوز', 'endometriosis'],
  ['میگرن قاعدگی', 'migraine'],
  ['کم‌خونی', 'anaemia'],
  ['یائسگی', 'menopause'],
  ['عفونت ادراری', 'bladder-infection'],
  ['فیبروم رحم', 'fibroids'],
  ['کم‌کاری تیروئید', 'thyroid'],
  ['درد پریود', 'period-pain'],
  ['تخمک‌گذاری', 'ovulation'],
  ['پوکی استخوان', 'osteoporosis'],
  ['جوش هورمونی', 'acne'],
  ['ریزش مو', 'hair-loss'],
  ['بی‌خوابی', 'insomnia'],
  ['کمبود ویتامین دی', 'vitamin-d'],
  ['اضطراب', 'anxiety'],
];

/** Articles with another title or picture than their subject and aspect would give them. */
const OVERRIDES: Record<number, { title: string; pictureName: string }> = {
  7: { title: 'کیست تخمدان؛ از نخستین نشانه تا درمان', pictureName: 'ovarian-cyst' },
  12: { title: 'چرا پیش از پریود نفخ می‌کنیم؟', pictureName: 'bloating' },
  13: { title: 'کم‌خونی و قاعدگی', pictureName: 'anaemia' },
};

const ASPECTS: { pictureName: string; createTitle: (subject: string) => string }[] = [
  { pictureName: 'symptoms', createTitle: (subject) => `${subject} چیست و چه نشانه‌هایی دارد؟` },
  { pictureName: 'food', createTitle: (subject) => `${subject} و خوراکی‌هایی که کمک می‌کنند` },
  { pictureName: 'myths', createTitle: (subject) => `5 باور نادرست درباره ${subject}` },
  { pictureName: 'doctors', createTitle: (subject) => `چه زمانی برای ${subject} پیش پزشک برویم؟` },
  { pictureName: 'daily-life', createTitle: (subject) => `زندگی روزمره با ${subject}` },
];

/** All 90 articles have different titles, because the numbers of subjects and aspects have no common divisor. */
function getTitleAndPicture(id: number) {
  const [subject = '', subjectPicture] = SUBJECTS[(id - 1) % SUBJECTS.length] ?? [];
  const aspect = ASPECTS[(id - 1) % ASPECTS.length];
  return (
    OVERRIDES[id] ?? {
      title: aspect?.createTitle(subject) ?? '',
      pictureName: `${subjectPicture}_${aspect?.pictureName}`,
    }
  );
}

export const getArticleTitle = (id: number) => getTitleAndPicture(id).title;
export const getArticlePictureName = (id: number) => getTitleAndPicture(id).pictureName;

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
