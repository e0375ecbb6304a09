/*
 * Expands a compact table of symptom groups into the full group objects, once, when the module
 * loads. Each seed passes through a map that numbers the group, fills in defaults and turns its
 * short choice rows into choice objects that share one colour. Position matters at both levels,
 * because group ids and default choice values are counted from the order of the table. Values
 * written in a seed or in a row's overrides win over the computed ones. Importers share the one
 * resulting array, so a change made to it in place is visible to all of them.
 */
import type { SymptomChoice, SymptomGroup } from '@mirvela/data/src/cycle/types';

/**
 * One choice as a tuple, to keep the table short. The name is used twice, as the choice's name and
 * as the title of its info; overriding `name` alone would leave that title as it was. The
 * overrides are spread last, so they replace computed fields or add new ones: the first sleep row
 * would get the number 1 as its value, but its override makes it the string '1'.
 */
type ChoiceRow = [name: string, icon: string, description: string, overrides?: Partial<SymptomChoice>];

/**
 * A group as written in the table. Optional fields replace the defaults: without `multiSelect` a
 * group allows a single choice, and an `id` or `isActive` given here would beat the computed one.
 * `choiceColor` and `choiceRows` are taken out before the rest is spread, so they don't reach the
 * finished group.
 */
type GroupSeed = Pick<SymptomGroup, 'key' | 'name' | 'color'> &
  Partial<SymptomGroup> & {
    /**
     * Colour of the group's choices. It needs enough contrast with white, both as a text colour and as a background.
     */
    choiceColor: string;
    /**
     * Order matters: a row without its own `value` gets its position plus one, so the second row
     * of `flow` has the value 2. A row inserted in the middle renumbers the rows after it. An
     * empty list gives a group without choices, as in `note`.
     */
    choiceRows: ChoiceRow[];
  };

/**
 * Ids follow the order here, from 1 for `non_oc` to 12 for `fitness`. A new group at the end keeps
 * the existing ids; one inserted after `note` would move `mood` from 3 to 4 and shift the rest
 * too.
 */
const GROUP_SEEDS: GroupSeed[] = [
  {
    key: 'non_oc',
    name: 'دارو',
    color: '#DBEEFE',
    choiceColor: '#21409A',
    multiSelect: true,
    choiceRows: [
      ['مسکن', 'icon_pill_1', ''],
      ['مکمل آهن', 'icon_capsule_1', ''],
      ['ویتامین', 'icon_capsule_2', ''],
    ],
  },
  { key: 'note', name: 'یادداشت', color: '#F5F5F5', choiceColor: '#635F68', choiceRows: [] },
  {
    key: 'mood',
    name: 'حال و احوال',
    color: '#F3EDF8',
    choiceColor: '#8448AC',
    multiSelect: true,
    information:
      'هورمون‌ها در طول سیکل بالا و پایین می‌روند و حال آدم هم با آن‌ها. ثبت حال هر روز کمک می‌کند الگوی خودت را بشناسی.',
    choiceRows: [
      ['آرام', 'icon_calm', 'روزی که خیالت راحت است و چیزی آزارت نمی‌دهد.'],
      ['خوشحال', 'icon_smile', 'سرحالی و از کارهای روزمره لذت می‌بری.'],
      ['پرانرژی', 'icon_energetic', 'بیشتر در روزهای نزدیک به تخمک‌گذاری پیش می‌آید.'],
      ['غمگین', 'icon_sad', 'اگر بیشتر از دو هفته طول کشید، با یک مشاور صحبت کن.'],
      ['عصبانی', 'icon_angry', 'چیزهای کوچک زود از کوره به درت می‌برند.'],
      ['زودرنج', 'icon_irritable', 'پیش از پریود زیاد دیده می‌شود.'],
      ['دمدمی', 'icon_mood_swings', 'حالت در یک روز چند بار عوض می‌شود.'],
      [
        'عاشق',
        'icon_hearts',
        'دلت می‌خواهد کنار آدم‌های نزدیکت باشی.',
        { iconUrl: '/pictures/in-love-100x100.png' },
      ],
    ],
  },
  {
    key: 'flow',
    name: 'میزان خون‌ریزی',
    color: '#FFE4E6',
    choiceColor: '#AB131F',
    information: 'معمولاً روزهای اول بیشتر است و کم‌کم کم می‌شود.',
    choiceRows: [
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
    choiceColor: '#21409A',
    choiceRows: [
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
    choiceColor: '#8A4B08',
    multiSelect: true,
    choiceRows: [
      ['جوش', 'icon_acne', 'پیش از پریود چربی پوست بیشتر می‌شود.'],
      ['قرمزی یا خارش', 'icon_redness_or_pruritus', 'اگر چند روز ماند، به پزشک پوست نشان بده.'],
      ['خشکی', 'icon_texture', ''],
    ],
  },
  {
    key: 'digestion',
    name: 'گوارش',
    color: '#DAF4E5',
    choiceColor: '#0F7A3B',
    multiSelect: true,
    choiceRows: [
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
    choiceColor: '#AB131F',
    multiSelect: true,
    information:
      'دردی که با مسکن معمولی آرام نمی‌شود یا نمی‌گذارد به کارهایت برسی، طبیعی نیست. با پزشک درمیانش بگذار.',
    choiceRows: [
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
    choiceColor: '#AB131F',
    multiSelect: true,
    choiceRows: [
      ['حساسیت', 'icon_tender_breast', 'پیش از پریود معمول است و با شروع آن کم می‌شود.'],
      ['تورم', 'icon_breast_inflammation', ''],
      ['توده', 'icon_tumor', 'هر توده‌ی تازه‌ای را به پزشک نشان بده.'],
    ],
  },
  {
    key: 'vaginal_discharges',
    name: 'ترشحات',
    color: '#DDF5F5',
    choiceColor: '#0E6B68',
    choiceRows: [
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
    choiceColor: '#5A4FCF',
    multiSelect: true,
    choiceRows: [
      ['رابطه داشتم', 'icon_hadsex', ''],
      ['میل زیاد', 'icon_highsexdrive', ''],
      ['میل کم', 'icon_lowsexdrive', ''],
    ],
  },
  {
    key: 'fitness',
    name: 'ورزش',
    color: '#DBEEFE',
    choiceColor: '#21409A',
    multiSelect: true,
    choiceRows: [
      ['پیاده‌روی', 'icon_travel', ''],
      ['یوگا', 'icon_calm', ''],
      ['ورزش سنگین', 'icon_energetic', ''],
    ],
  },
];

/**
 * These groups stay in the result with their ids 10 to 12, and only their own `isActive` becomes
 * false; their choices remain active. Keys are compared exactly as plain strings, so a group
 * renamed only in the table would become active without a type error.
 */
const INACTIVE_GROUP_KEYS = ['vaginal_discharges', 'sex_activity', 'fitness'];

/**
 * The symptoms as a new account sees them. The app converts the groups' keys to camelCase and back. This conversion
 * would damage a key with a hyphen, or with a digit after an underscore.
 */
export const symptomGroups: SymptomGroup[] = GROUP_SEEDS.map(
  ({ choiceColor, choiceRows, ...group }, index) => ({
    id: index + 1,
    isActive: !INACTIVE_GROUP_KEYS.includes(group.key),
    multiSelect: false,
    ...group,
    choices: choiceRows.map(([name, icon, description, overrides], choiceIndex) => ({
      value: choiceIndex + 1,
      name,
      icon,
      color: choiceColor,
      isActive: true,
      info: { title: name, description },
      ...overrides,
    })),
  }),
);
