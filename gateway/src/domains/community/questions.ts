import type {
  CommunityCategoryItem,
  CommunityQuestion,
  CommunityQuestionCard,
} from '@mirvela/data/src/community/types';
import type { Simulation } from '../../simulation.ts';

/** `category` is the slug of the question's category, by which question lists can be filtered. */
export type Question = CommunityQuestion & { category: string };

type Category = CommunityCategoryItem & { description: string; topics: string[] };

/** The last category has no slug, so the app can't open its page. */
export const CATEGORIES: Category[] = [
  {
    id: 1,
    slug: 'period',
    title: 'پریود',
    activeIcon: 'icon_period',
    primaryColor: '#B3202C',
    secondaryColor: '#FFE4E6',
    description: 'از درد و نامنظمی تا انتخاب نوار و کاپ',
    topics: ['درد پریود', 'پریود نامنظم', 'خون‌ریزی زیاد', 'لکه‌بینی بین دو پریود'],
  },
  {
    id: 2,
    slug: 'pregnancy',
    title: 'بارداری',
    activeIcon: 'icon_pregnant',
    primaryColor: '#7A3BA3',
    secondaryColor: '#F3EDF8',
    description: 'از اقدام تا ماه‌های اول مادری',
    topics: ['تهوع بارداری', 'اقدام به بارداری', 'کمردرد بارداری', 'شیردهی'],
  },
  {
    id: 3,
    slug: 'sexual-health',
    title: 'رابطه',
    activeIcon: 'icon_hearts',
    primaryColor: '#21409A',
    secondaryColor: '#DBEEFE',
    description: 'بدون خجالت و بدون قضاوت',
    topics: ['خشکی واژن', 'عفونت قارچی', 'درد هنگام رابطه'],
  },
  {
    id: 4,
    slug: 'skin-hair',
    title: 'پوست و مو',
    activeIcon: 'icon_skinHair',
    primaryColor: '#8A4B00',
    secondaryColor: '#FFECD0',
    description: 'هورمون‌ها روی پوست و مو هم اثر دارند',
    topics: ['جوش هورمونی', 'ریزش مو', 'موهای زائد'],
  },
  {
    id: 5,
    slug: 'nutrition',
    title: 'تغذیه',
    activeIcon: 'icon_nutritionHealth',
    primaryColor: '#0F6B34',
    secondaryColor: '#DAF4E5',
    description: 'چه بخوریم که حال‌مان بهتر باشد',
    topics: ['کم‌خونی', 'هوس شیرینی پیش از پریود', 'نفخ'],
  },
  {
    id: 6,
    slug: 'mind',
    title: 'حال خوب',
    activeIcon: 'icon_smile',
    primaryColor: '#0F6664',
    secondaryColor: '#DDF5F5',
    description: 'برای روزهایی که حوصله نداریم',
    topics: ['بی‌حوصلگی پیش از پریود', 'اضطراب', 'بی‌خوابی'],
  },
  {
    id: 7,
    slug: null,
    title: 'یائسگی',
    activeIcon: 'icon_dateRange',
    primaryColor: '#635F68',
    secondaryColor: '#EAEAEB',
    description: '',
    topics: [],
  },
];

const TOPICS = CATEGORIES.flatMap((category) => category.topics.map((topic) => ({ category, topic })));

const SUBJECT_PATTERNS: ((topic: string) => string)[] = [
  (topic) => `${topic}؛ شما چه تجربه‌ای دارید؟`,
  (topic) => `چه چیزی برای ${topic} به شما کمک کرد؟`,
  (topic) => `کی باید برای ${topic} به پزشک سر زد؟`,
  (topic) => `با ${topic} در محل کار چه می‌کنید؟`,
  (topic) => `برای ${topic} چه خوراکی‌هایی خوب است؟`,
  (topic) => `تا حالا درباره‌ی ${topic} از پزشک پرسیده‌اید؟`,
];

const DESCRIPTION =
  'چند وقتی است که ذهنم درگیر این موضوع است و هرچه می‌خوانم گیج‌تر می‌شوم. دوست دارم بدانم بقیه چه کرده‌اند و ' +
  'چه چیزی واقعاً جواب داده. اگر دارویی خورده‌اید، لطفاً بگویید با نظر پزشک بوده یا نه. اگر هم فقط با تغییر ' +
  'خواب و خوراک و ورزش بهتر شده‌اید، خوشحال می‌شوم بنویسید از کجا شروع کردید و چقدر طول کشید تا فرقش را حس کنید.';

const FIRST_QUESTION_ID = 101;
const LAST_QUESTION_ID = 220;
const HOUR_MS = 60 * 60 * 1000;

/** Questions whose text or number of comments must not change, because tests rely on them. */
const QUESTION_OVERRIDES: Record<number, Partial<Question>> = {
  101: {
    subject: 'درد پریودم هر ماه بیشتر می‌شود. لازم است آزمایش بدهم؟',
    faq: { id: 7, subject: 'درد پریود تا کجا طبیعی است؟' },
    totalComments: 8,
  },
  102: { subject: 'کاپ قاعدگی را از کجا شروع کردید؟', category: 'period', totalComments: 90 },
  103: { totalComments: 0 },
};

function createQuestion(id: number, createdAt: number): Question {
  const index = id - FIRST_QUESTION_ID;
  const patternOffset = Math.floor(index / TOPICS.length);
  const { category, topic } = TOPICS[index % TOPICS.length] as (typeof TOPICS)[number];
  const createSubject = SUBJECT_PATTERNS[
    (index + 3 * patternOffset) % SUBJECT_PATTERNS.length
  ] as (typeof SUBJECT_PATTERNS)[number];
  const isForExperts = id % 6 === 5;
  const question: Question = {
    id,
    category: category.slug ?? '',
    subject: createSubject(topic),
    totalComments: (id * 7) % 45,
    department: isForExperts
      ? { brief: 'پرسش از متخصص زنان', thumbnailUrl: '/pictures/experts-200x200.png' }
      : null,
    categoryInfo: { title: '', primaryColor: '', secondaryColor: '' },
    description: id % 4 === 3 ? '' : DESCRIPTION,
    banner: id % 10 === 1 ? `/pictures/question-${category.slug}-1170x600.png` : '',
    faq: null,
    registrationDate: new Date(createdAt - (LAST_QUESTION_ID + 1 - id) * 7 * HOUR_MS).toISOString(),
    ruling: 'با احترام بنویسید و نام، شماره و نسخه‌ی کسی را منتشر نکنید.',
    ...QUESTION_OVERRIDES[id],
  };
  const questionCategory = CATEGORIES.find(({ slug }) => slug === question.category) as Category;
  const { title, primaryColor, secondaryColor } = questionCategory;
  return { ...question, categoryInfo: { title, primaryColor, secondaryColor } };
}

/** Creates the questions, oldest first. Higher ids are newer. */
export const createQuestions = (_seed: string, { createdAt }: Simulation): Question[] =>
  Array.from({ length: LAST_QUESTION_ID + 1 - FIRST_QUESTION_ID }, (_, index) =>
    createQuestion(FIRST_QUESTION_ID + index, createdAt),
  );

export const toQuestionCard = ({
  id,
  subject,
  totalComments,
  department,
  categoryInfo,
}: Question): CommunityQuestionCard => ({ id, subject, totalComments, department, categoryInfo });

export const toQuestionDetail = ({ category: _, ...question }: Question): CommunityQuestion => question;
