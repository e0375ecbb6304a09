import type { SymptomChoice, SymptomGroup } from '@mirvela/data/src/cycle/types';

type Choice = [name: string, icon: string, description: string, more?: Partial<SymptomChoice>];

type Group = Pick<SymptomGroup, 'key' | 'name' | 'color'> &
  Partial<SymptomGroup> & {
    /** The colour of its choices. White and this one can be read on each other. */
    ink: string;
    list: Choice[];
  };

const groups: Group[] = [
  {
    key: 'non_oc',
    name: 'دارو',
    color: '#DBEEFE',
    ink: '#21409A',
    multiSelect: true,
    list: [
      ['مسکن', 'icon_pill_1', ''],
      ['مکمل آهن', 'icon_capsule_1', ''],
      ['ویتامین', 'icon_capsule_2', ''],
    ],
  },
  { key: 'note', name: 'یادداشت', color: '#F5F5F5', ink: '#635F68', list: [] },
  {
    key: 'mood',
    name: 'حال و احوال',
    color: '#F3EDF8',
    ink: '#8448AC',
    multiSelect: true,
    information:
      'هورمون‌ها در طول سیکل بالا و پایین می‌روند و حال آدم هم با آن‌ها. ثبت حال هر روز کمک می‌کند الگوی خودت را بشناسی.',
    list: [
      ['آرام', 'icon_calm', 'روزی که خیالت راحت است و چیزی آزارت نمی‌دهد.'],
      ['خوشحال', 'icon_smile', 'سرحالی و از کارهای روزمره لذت می‌بری.'],
      ['پرانرژی', 'icon_energetic', 'بیشتر در روزهای نزدیک به تخمک‌گذاری پیش می‌آید.'],
      ['غمگین', 'icon_sad', 'اگر بیشتر از دو هفته طول کشید، با یک مشاور صحبت کن.'],
      ['عصبانی', 'icon_angry', 'چیزهای کوچک زود از کوره به درت می‌برند.'],
      ['زودرنج', 'icon_irritable', 'پیش از پریود زیاد دیده می‌شود.'],
      ['دمدمی', 'icon_mood_swings', 'حالت در یک روز چند بار عوض می‌شود.'],
      ['عاشق', 'icon_hearts', 'دلت می‌خواهد کنار آدم‌های نزدیکت باشی.', { iconUrl: '/pictures/in-love.png' }],
    ],
  },
  {
    key: 'flow',
    name: 'میزان خون‌ریزی',
    color: '#FFE4E6',
    ink: '#AB131F',
    information: 'معمولاً روزهای اول بیشتر است و کم‌کم کم می‌شود.',
    list: [
      ['لکه‌بینی', 'icon_spotting', 'چند قطره، بدون نیاز به نوار بهداشتی معمولی.'],
      ['کم', 'icon_normal', 'هر نوار بهداشتی بیشتر از چهار ساعت دوام می‌آورد.'],
      ['متوسط', 'icon_medium', 'هر سه تا چهار ساعت یک نوار بهداشتی.'],
      ['زیاد', 'icon_heavy', 'اگر هر ساعت نوار بهداشتی عوض می‌کنی، به پزشک خبر بده.'],
    ],
  },
  {
    key: 'sleep_condition',
    name: 'خواب',
    color: '#E1F0FB',
    ink: '#21409A',
    list: [
      ['خوب', 'icon_sleepy', 'سرحال بیدار شدی.', { value: '1' }],
      ['کم‌خوابی', 'icon_insomnia', 'کمتر از شش ساعت خوابیدی.', { value: '2' }],
      ['بی‌خوابی', 'icon_insomnia_more', 'خوابت نمی‌برد یا زود بیدار شدی.', { value: '3' }],
      ['خواب آشفته', 'icon_sleep_disorders', 'چند بار در شب از خواب پریدی.', { value: '4' }],
    ],
  },
  {
    key: 'skin',
    name: 'پوست',
    color: '#FFECD0',
    ink: '#8A4B08',
    multiSelect: true,
    list: [
      ['جوش', 'icon_acne', 'پیش از پریود چربی پوست بیشتر می‌شود.'],
      ['قرمزی یا خارش', 'icon_redness_or_pruritus', 'اگر چند روز ماند، به پزشک پوست نشان بده.'],
      ['خشکی', 'icon_texture', ''],
    ],
  },
  {
    key: 'digestion',
    name: 'گوارش',
    color: '#DAF4E5',
    ink: '#0F7A3B',
    multiSelect: true,
    list: [
      ['نفخ', 'icon_bloating', 'کم کردن نمک در روزهای پیش از پریود کمک می‌کند.'],
      ['یبوست', 'icon_constipation', ''],
      ['اسهال', 'icon_diarrhea', ''],
      ['تهوع', 'icon_nausea', ''],
      ['هوس خوراکی', 'icon_cravings', ''],
    ],
  },
  {
    key: 'period_symptoms',
    name: 'علائم پریود',
    color: '#FDD5D8',
    ink: '#AB131F',
    multiSelect: true,
    information:
      'دردی که با مسکن معمولی آرام نمی‌شود یا نمی‌گذارد به کارهایت برسی، طبیعی نیست. با پزشک درمیانش بگذار.',
    list: [
      ['دل‌درد', 'icon_cramps', 'کیسه‌ی آب گرم و کمی راه رفتن آرامش می‌کند.'],
      ['کمردرد', 'icon_backache', ''],
      ['سردرد', 'icon_headache', ''],
      ['خستگی', 'icon_fatigue', ''],
    ],
  },
  {
    key: 'breast_symptoms',
    name: 'سینه',
    color: '#FBE8E9',
    ink: '#AB131F',
    multiSelect: true,
    list: [
      ['حساسیت', 'icon_tender_breast', 'پیش از پریود معمول است و با شروع آن کم می‌شود.'],
      ['تورم', 'icon_breast_inflammation', ''],
      ['توده', 'icon_tumor', 'هر توده‌ی تازه‌ای را به پزشک نشان بده.'],
    ],
  },
  {
    key: 'vaginal_discharges',
    name: 'ترشحات',
    color: '#DDF5F5',
    ink: '#0E6B68',
    list: [
      ['آبکی', 'icon_watery', ''],
      ['چسبنده', 'icon_sticky', ''],
      ['مثل سفیده‌ی تخم‌مرغ', 'icon_egg_white', 'نشانه‌ی نزدیک شدن تخمک‌گذاری است.'],
      ['بودار', 'icon_smell', 'می‌تواند نشانه‌ی عفونت باشد. با پزشک صحبت کن.'],
    ],
  },
  {
    key: 'sex_activity',
    name: 'رابطه‌ی جنسی',
    color: '#F3F2FF',
    ink: '#5A4FCF',
    multiSelect: true,
    list: [
      ['رابطه داشتم', 'icon_hadsex', ''],
      ['میل زیاد', 'icon_highsexdrive', ''],
      ['میل کم', 'icon_lowsexdrive', ''],
    ],
  },
  {
    key: 'fitness',
    name: 'ورزش',
    color: '#DBEEFE',
    ink: '#21409A',
    multiSelect: true,
    list: [
      ['پیاده‌روی', 'icon_travel', ''],
      ['یوگا', 'icon_calm', ''],
      ['ورزش سنگین', 'icon_energetic', ''],
    ],
  },
];

const OFF = ['vaginal_discharges', 'sex_activity', 'fitness'];

/**
 * The catalogue as a new account has it. The app makes its record keys of the group keys and turns them back when it
 * writes, so no key may hold a hyphen or a digit after an underscore.
 */
export const symptomGroups: SymptomGroup[] = groups.map(({ ink, list, ...group }, index) => ({
  id: index + 1,
  isActive: !OFF.includes(group.key),
  multiSelect: false,
  ...group,
  choices: list.map(([name, icon, description, more], position) => ({
    value: position + 1,
    name,
    icon,
    color: ink,
    isActive: true,
    info: { title: name, description },
    ...more,
  })),
}));
