import { DoctorVisitType } from '@mirvela/data/src/telehealth/enums';
import type {
  DoctorListItem,
  DoctorVisitTypeOption,
  TelehealthDoctorDetail,
} from '@mirvela/data/src/telehealth/types';

/** All that the clinic knows of a doctor. Whatever shows one reads from here. */
export type Doctor = Omit<TelehealthDoctorDetail, 'hasActiveOnlineNotification'> & {
  /** The first one is the doctor's own. */
  categories: number[];
  specialty: number;
  city: number;
};

export const CATEGORIES = [
  { id: 12, departmentId: 1, name: 'سلامت زنان' },
  { id: 13, departmentId: 1, name: 'زیبایی و پوست' },
  { id: 14, departmentId: 1, name: 'مشاوره‌ی ژنتیک' },
];

type Specialty = { name: string; degree: string; tags: string[] };

/** Their numbers count from 1. */
export const SPECIALTIES: Specialty[] = [
  {
    name: 'زنان و زایمان',
    degree: 'متخصص زنان و زایمان',
    tags: ['پریود نامنظم', 'کیست تخمدان', 'مراقبت بارداری'],
  },
  { name: 'نازایی', degree: 'فلوشیپ نازایی', tags: ['ناباروری', 'تنبلی تخمدان'] },
  {
    name: 'مامایی',
    degree: 'کارشناس ارشد مامایی',
    tags: ['مراقبت بارداری', 'عفونت', 'شیردهی', 'پیشگیری از بارداری', 'درد پریود'],
  },
  { name: 'تغذیه', degree: 'متخصص تغذیه و رژیم', tags: ['کاهش وزن', 'تغذیه در بارداری'] },
  { name: 'روان‌شناسی', degree: 'روان‌شناس بالینی', tags: ['اضطراب', 'افسردگی پس از زایمان', 'زوج‌درمانی'] },
  { name: 'غدد و هورمون', degree: 'فوق تخصص غدد', tags: ['کم‌کاری تیروئید', 'تنبلی تخمدان'] },
  { name: 'سلامت جنسی', degree: 'فلوشیپ سلامت جنسی', tags: ['درد هنگام رابطه', 'پیشگیری از بارداری'] },
  { name: 'کف لگن', degree: 'فیزیوتراپیست کف لگن', tags: ['بی‌اختیاری ادرار', 'ورزش بارداری'] },
  { name: 'مو و زیبایی', degree: 'متخصص زیبایی', tags: ['ریزش مو', 'موهای زائد'] },
];

const names = (text: string) => text.split('، ');
const FIRST_NAMES = names('مریم، نرگس، لیلا، زهرا، الهام، شیرین، مینا، فرزانه، سمیرا، نسرین، پریسا');
const LAST_NAMES = names('رضایی، کریمی، احمدی، صادقی، مرادی، حسینی، نوری، جعفری، اکبری');
export const CITIES = names(
  'تهران، مشهد، اصفهان، کرج، شیراز، تبریز، قم، اهواز، کرمانشاه، ارومیه، رشت، زاهدان، همدان، کرمان، یزد، ' +
    'اردبیل، بندرعباس، اراک، اسلامشهر، زنجان، سنندج، قزوین، خرم‌آباد، گرگان، ساری، کاشان، گلستان، دزفول، ' +
    'سبزوار، بجنورد، آمل، نیشابور، بابل، خوی، بوشهر، بیرجند، ورامین، ملارد، شهرکرد، بروجرد، مراغه، سیرجان، ' +
    'ایلام، یاسوج، سمنان، شاهرود، قائم‌شهر، ملایر، ساوه، بناب، کاشمر، فسا، لار، جهرم، میبد، اردکان، نائین، ' +
    'رامسر، نوشهر، لاهیجان',
);

const TITLES = { chat: 'متنی', phone: 'تلفنی', instant: 'فوری' };
const WAITING = {
  chat: 'شروع مشاوره در کمتر از 2 ساعت',
  phone: 'تماس پزشک در همین روز',
  instant: 'شروع مشاوره تا 10 دقیقه‌ی دیگر',
};

type Offer = Pick<DoctorVisitTypeOption, 'id' | 'type' | 'price'> & Partial<DoctorVisitTypeOption>;

const visit = (offer: Offer): DoctorVisitTypeOption => ({
  title: TITLES[offer.type],
  shouldShowDuration: offer.duration !== undefined,
  waitingSla: WAITING[offer.type],
  isActive: true,
  ...offer,
});

const { CHAT, PHONE, INSTANT } = DoctorVisitType;

/** One in five also answers at once. */
const visitsOf = (id: number) => [
  visit({ id: 1000 + id * 10, type: CHAT, price: 60_000 + (id % 8) * 15_000, duration: 20 }),
  visit({ id: 1001 + id * 10, type: PHONE, price: 90_000 + (id % 6) * 20_000, duration: 15 }),
  ...(id % 5 === 1 ? [visit({ id: 1002 + id * 10, type: INSTANT, price: 190_000, tag: 'سریع‌ترین' })] : []),
];

const HISTORY =
  'بیش از ده سال است که در درمانگاه و بیمارستان کنار زنان ایستاده‌ام. باور دارم هر پرسشی پاسخی روشن و بی‌قضاوت ' +
  'می‌خواهد. در مشاوره‌ی آنلاین نخست نشانه‌ها و آزمایش‌های شما را می‌بینم، بعد با هم برای قدم‌های بعدی تصمیم می‌گیریم.';

/** Who also speaks of the skin. */
const SKIN = [1, 2, 3, 4, 9, 21, 34, 55, 70];

/** What tests and other servers know of single doctors. */
const KNOWN: Record<number, Partial<Doctor>> = {
  3: { categories: [13], specialty: 9 },
  4: { categories: [13], specialty: 9 },
  5: {
    firstName: 'سارا',
    lastName: 'محمدی',
    isOnline: true,
    profilePicture: '/pictures/sara-600x600.png',
    statistics: { averageRating: 4.8, commentCount: 45, visitCount: 1280 },
    visitTypes: [
      visit({ id: 31, type: CHAT, price: 120_000, duration: 20 }),
      visit({ id: 32, type: PHONE, price: 40_000 }),
      visit({ id: 33, type: INSTANT, price: 190_000, isActive: false }),
    ],
  },
  6: { isOnline: false },
  7: { isOnline: true, visitTypes: [visit({ id: 41, type: CHAT, price: 0 })] },
  8: { tagNames: undefined, statistics: { averageRating: undefined, commentCount: 0, visitCount: 0 } },
  9: {
    categories: [12, 13],
    tagNames: ['جوش پوست', 'لک', 'ریزش مو', 'موهای زائد', 'اضطراب', 'جای زخم'],
  },
};

function makeDoctor(id: number): Doctor {
  const specialty = KNOWN[id]?.specialty ?? ((id + 4) % SPECIALTIES.length) + 1;
  const { degree, tags } = SPECIALTIES[specialty - 1] as Specialty;
  const rating = 3.6 + (id % 14) / 10;
  const doctor: Doctor = {
    id,
    firstName: FIRST_NAMES[id % FIRST_NAMES.length] as string,
    lastName: LAST_NAMES[id % LAST_NAMES.length] as string,
    title: '',
    degree,
    isOnline: id % 3 !== 0,
    onlinePrescription: id % 4 !== 2,
    profilePicture: `/pictures/doctor-${id}-600x600.png`,
    // As the server has it: some numbers are texts.
    statistics: {
      averageRating: id % 2 ? Math.round(rating * 10) / 10 : rating.toFixed(2),
      commentCount: (id * 3) % 40,
      visitCount: (id * 37) % 900,
    },
    tagNames: SKIN.includes(id) ? [...tags, 'جوش پوست'] : tags,
    infoTitle: 'درباره‌ی متخصص',
    council: specialty === 5 ? 'نظام روان‌شناسی' : 'نظام پزشکی',
    medicalSystemCode: String(100_000 + id * 731),
    history: HISTORY,
    visitTypes: visitsOf(id),
    responseTimeRange: 'پاسخ‌گویی از 9 تا 21',
    specialistTitle: 'متخصص',
    categories: [12],
    specialty,
    city: ((id * 7) % CITIES.length) + 1,
    ...KNOWN[id],
  };
  return { ...doctor, title: `دکتر ${doctor.firstName} ${doctor.lastName}` };
}

export const makeDoctors = () => Array.from({ length: 87 }, (_, index) => makeDoctor(index + 1));

/** A doctor as lists, search and blocks show her. */
export const toDoctorListItem = (doctor: Doctor): DoctorListItem => ({
  id: doctor.id,
  firstName: doctor.firstName,
  lastName: doctor.lastName,
  isOnline: doctor.isOnline,
  degree: doctor.degree,
  statistics: doctor.statistics,
  availableVisitTypes: doctor.visitTypes
    .filter(({ isActive }) => isActive)
    .map(({ type, title }) => ({ type, title, icon: `/pictures/visit-${type}.svg` })),
  tagNames: doctor.tagNames,
  profilePicture: doctor.profilePicture,
  onlinePrescription: doctor.onlinePrescription,
});
