import { DoctorVisitType } from '@mirvela/data/src/telehealth/enums';
import type {
  DoctorListItem,
  DoctorVisitTypeOption,
  TelehealthDoctorDetail,
} from '@mirvela/data/src/telehealth/types';

/** The clinic's full record of a doctor. Lists, search results and details pages are all built from it. */
export type Doctor = Omit<TelehealthDoctorDetail, 'hasActiveOnlineNotification'> & {
  /** Category ids. The first one is the main category, which links from search results use. */
  categoryIds: number[];
  /** Position in `SPECIALTIES`, counted from 1. */
  specialtyNumber: number;
  /** Position in `CITIES`, counted from 1. */
  cityNumber: number;
};

export const CATEGORIES = [
  { id: 12, departmentId: 1, name: 'سلامت زنان' },
  { id: 13, departmentId: 1, name: 'زیبایی و پوست' },
  { id: 14, departmentId: 1, name: 'مشاوره‌ی ژنتیک' },
];

type Specialty = { name: string; degree: string; tags: string[] };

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

const splitNames = (text: string) => text.split('، ');
const FIRST_NAMES = splitNames('مریم، نرگس، لیلا، زهرا، الهام، شیرین، مینا، فرزانه، سمیرا، نسرین، پریسا');
const LAST_NAMES = splitNames('رضایی، کریمی، احمدی، صادقی، مرادی، حسینی، نوری، جعفری، اکبری');
export const CITIES = splitNames(
  'تهران، مشهد، اصفهان، کرج، شیراز، تبریز، قم، اهواز، کرمانشاه، ارومیه، رشت، زاهدان، همدان، کرمان، یزد، ' +
    'اردبیل، بندرعباس، اراک، اسلامشهر، زنجان، سنندج، قزوین، خرم‌آباد، گرگان، ساری، کاشان، گلستان، دزفول، ' +
    'سبزوار، بجنورد، آمل، نیشابور، بابل، خوی، بوشهر، بیرجند، ورامین، ملارد، شهرکرد، بروجرد، مراغه، سیرجان، ' +
    'ایلام، یاسوج، سمنان، شاهرود، قائم‌شهر، ملایر، ساوه، بناب، کاشمر، فسا، لار، جهرم، میبد، اردکان، نائین، ' +
    'رامسر، نوشهر، لاهیجان',
);

const VISIT_TYPE_TITLES = { chat: 'متنی', phone: 'تلفنی', instant: 'فوری' };
const WAITING_TIME_TEXTS = {
  chat: 'شروع مشاوره در کمتر از 2 ساعت',
  phone: 'تماس پزشک در همین روز',
  instant: 'شروع مشاوره تا 10 دقیقه‌ی دیگر',
};

type VisitTypeOptions = Pick<DoctorVisitTypeOption, 'id' | 'type' | 'price'> & Partial<DoctorVisitTypeOption>;

const createVisitType = (options: VisitTypeOptions): DoctorVisitTypeOption => ({
  title: VISIT_TYPE_TITLES[options.type],
  shouldShowDuration: options.duration !== undefined,
  waitingSla: WAITING_TIME_TEXTS[options.type],
  isActive: true,
  ...options,
});

const { CHAT, PHONE, INSTANT } = DoctorVisitType;

/** By default, every doctor offers chats and phone calls. Every fifth doctor also offers instant visits. */
const createVisitTypes = (doctorId: number) => [
  createVisitType({
    id: 1000 + doctorId * 10,
    type: CHAT,
    price: 60_000 + (doctorId % 8) * 15_000,
    duration: 20,
  }),
  createVisitType({
    id: 1001 + doctorId * 10,
    type: PHONE,
    price: 90_000 + (doctorId % 6) * 20_000,
    duration: 15,
  }),
  ...(doctorId % 5 === 1
    ? [createVisitType({ id: 1002 + doctorId * 10, type: INSTANT, price: 190_000, tag: 'سریع‌ترین' })]
    : []),
];

const DOCTOR_BIOGRAPHY =
  'بیش از ده سال است که در درمانگاه و بیمارستان کنار زنان ایستاده‌ام. باور دارم هر پرسشی پاسخی روشن و بی‌قضاوت ' +
  'می‌خواهد. در مشاوره‌ی آنلاین نخست نشانه‌ها و آزمایش‌های شما را می‌بینم، بعد با هم برای قدم‌های بعدی تصمیم می‌گیریم.';

/** These doctors also get the tag for acne, in addition to the tags of their specialty. Tests search for it. */
const DOCTOR_IDS_WITH_ACNE_TAG = [1, 2, 3, 4, 9, 21, 34, 55, 70];

/** Fixed values by doctor id. Tests and other domains of the gateway rely on them. */
const DOCTOR_OVERRIDES: Record<number, Partial<Doctor>> = {
  3: { categoryIds: [13], specialtyNumber: 9 },
  4: { categoryIds: [13], specialtyNumber: 9 },
  5: {
    firstName: 'سارا',
    lastName: 'محمدی',
    isOnline: true,
    profilePicture: '/pictures/sara-600x600.png',
    statistics: { averageRating: 4.8, commentCount: 45, visitCount: 1280 },
    visitTypes: [
      createVisitType({ id: 31, type: CHAT, price: 120_000, duration: 20 }),
      createVisitType({ id: 32, type: PHONE, price: 40_000 }),
      createVisitType({ id: 33, type: INSTANT, price: 190_000, isActive: false }),
    ],
  },
  6: { isOnline: false },
  7: { isOnline: true, visitTypes: [createVisitType({ id: 41, type: CHAT, price: 0 })] },
  8: { tagNames: undefined, statistics: { averageRating: undefined, commentCount: 0, visitCount: 0 } },
  9: {
    categoryIds: [12, 13],
    tagNames: ['جوش پوست', 'لک', 'ریزش مو', 'موهای زائد', 'اضطراب', 'جای زخم'],
  },
};

function createDoctor(id: number): Doctor {
  const specialtyNumber = DOCTOR_OVERRIDES[id]?.specialtyNumber ?? ((id + 4) % SPECIALTIES.length) + 1;
  const { degree, tags } = SPECIALTIES[specialtyNumber - 1] as Specialty;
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
    // The real server sends some ratings as numbers and some as strings, so the app must accept both.
    statistics: {
      averageRating: id % 2 ? Math.round(rating * 10) / 10 : rating.toFixed(2),
      commentCount: (id * 3) % 40,
      visitCount: (id * 37) % 900,
    },
    tagNames: DOCTOR_IDS_WITH_ACNE_TAG.includes(id) ? [...tags, 'جوش پوست'] : tags,
    infoTitle: 'درباره‌ی متخصص',
    council: specialtyNumber === 5 ? 'نظام روان‌شناسی' : 'نظام پزشکی',
    medicalSystemCode: String(100_000 + id * 731),
    history: DOCTOR_BIOGRAPHY,
    visitTypes: createVisitTypes(id),
    responseTimeRange: 'پاسخ‌گویی از 9 تا 21',
    specialistTitle: 'متخصص',
    categoryIds: [12],
    specialtyNumber,
    cityNumber: ((id * 7) % CITIES.length) + 1,
    ...DOCTOR_OVERRIDES[id],
  };
  return { ...doctor, title: `دکتر ${doctor.firstName} ${doctor.lastName}` };
}

export const createDoctors = () => Array.from({ length: 87 }, (_, index) => createDoctor(index + 1));

/** Reduces a doctor's record to the fields that lists, search results and page blocks contain. */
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
