import type {
  CommunityCategoryItem,
  CommunityQuestion,
  CommunityQuestionCard,
} from '@mirvela/data/src/community/types';
import type { World } from '../../world.ts';

/** A question, and the category that its lists go by. */
export type Question = CommunityQuestion & { category: string };

type Category = CommunityCategoryItem & { description: string; topics: string[] };

/** The last one has no page yet. */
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

const ASKED: ((topic: string) => string)[] = [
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

const FIRST = 101;
const LAST = 220;
const HOUR = 60 * 60 * 1000;

/** What tests know of single questions. */
const KNOWN: Record<number, Partial<Question>> = {
  101: {
    subject: 'درد پریودم هر ماه بیشتر می‌شود. لازم است آزمایش بدهم؟',
    faq: { id: 7, subject: 'درد پریود تا کجا طبیعی است؟' },
    totalComments: 8,
  },
  102: { subject: 'کاپ قاعدگی را از کجا شروع کردید؟', category: 'period', totalComments: 90 },
  103: { totalComments: 0 },
};

/** One in six is put to the experts. */
function makeQuestion(id: number, begun: number): Question {
  const index = id - FIRST;
  const round = Math.floor(index / TOPICS.length);
  const { category, topic } = TOPICS[index % TOPICS.length] as (typeof TOPICS)[number];
  const ask = ASKED[(index + 3 * round) % ASKED.length] as (typeof ASKED)[number];
  const isForExperts = id % 6 === 5;
  const question: Question = {
    id,
    category: category.slug ?? '',
    subject: ask(topic),
    totalComments: (id * 7) % 45,
    department: isForExperts
      ? { brief: 'پرسش از متخصص زنان', thumbnailUrl: '/pictures/experts-200x200.png' }
      : null,
    categoryInfo: { title: '', primaryColor: '', secondaryColor: '' },
    description: id % 4 === 3 ? '' : DESCRIPTION,
    banner: id % 10 === 1 ? `/pictures/question-${id}-1170x600.png` : '',
    faq: null,
    registrationDate: new Date(begun - (LAST + 1 - id) * 7 * HOUR).toISOString(),
    ruling: 'با احترام بنویسید و نام، شماره و نسخه‌ی کسی را منتشر نکنید.',
    ...KNOWN[id],
  };
  const home = CATEGORIES.find(({ slug }) => slug === question.category) as Category;
  const { title, primaryColor, secondaryColor } = home;
  return { ...question, categoryInfo: { title, primaryColor, secondaryColor } };
}

/** The newest last. */
export const makeQuestions = (_seed: string, { seededAt }: World): Question[] =>
  Array.from({ length: LAST + 1 - FIRST }, (_, index) => makeQuestion(FIRST + index, seededAt));

export const toQuestionCard = ({
  id,
  subject,
  totalComments,
  department,
  categoryInfo,
}: Question): CommunityQuestionCard => ({ id, subject, totalComments, department, categoryInfo });

export const toQuestionDetail = ({ category: _, ...question }: Question): CommunityQuestion => question;
