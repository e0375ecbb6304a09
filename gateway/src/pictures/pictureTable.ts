/*
 * Maps the name of each known picture to a description of what to draw: a colour, usually an icon,
 * and optional extras such as a label, a person or a text. The entries are written in groups by
 * subject, and `PICTURE_TABLE` spreads these groups into one flat object. `findPicture` looks up a
 * requested name there, on its own or as one half of a combined name, and `drawThings` turns the
 * description into SVG. Nothing is drawn here, so a new picture of an existing kind needs only a
 * new entry.
 */
import type { ColourName } from './colours.ts';
import type { PersonKind } from './drawPerson.ts';

/** What a picture shows. `drawIcon` explains the names of icons. */
export type PictureContent = {
  /**
   * The one field that an entry must have. `drawThings` passes it through `getColourOfVariant` for
   * the circle, so a further picture such as "soap-2" can get another circle. The default accent
   * comes from `colour` itself, whatever the variant is.
   */
  colour: ColourName;
  /**
   * Some names, such as `hotWaterBag` and `jar`, are keys of `THINGS`. `drawMainIcon` leaves the
   * icon out if this is undefined, and `drawThings` doesn't look at it if `person` is set. When
   * the entry is the second half of a combined name, this is the only field that `drawThings`
   * reads from it.
   */
  icon?: string;
  /** A small icon on the label of a package. */
  label?: string;
  /** A smaller icon beside the main one. */
  detail?: string;
  /** Shows a person instead of an icon. */
  person?: PersonKind;
  /** Fills the whole picture with a person. People with different numbers in their names look different. */
  portrait?: PersonKind;
  /** Decides what the person looks like if the name of the picture has no number for it. */
  variant?: number;
  /** One or two short lines, separated by a line break. */
  text?: string;
  /** Colour of an icon or thing that has no colour of its own. By default, it suits `colour`. */
  accent?: string;
};

/**
 * `doctor` and `sara` hold equal values, so without a number both names lead to the same content
 * and variant 0. A number tells people apart: "doctor-3" isn't a key, so `findContentAndVariant`
 * cuts it into `doctor` and variant 3. The last three entries show icons, and there a number
 * changes the tilt and the side of the small icon instead.
 */
const PEOPLE = {
  doctor: { colour: 'blue', portrait: 'doctor' },
  sara: { colour: 'blue', portrait: 'doctor' },
  avatar: { colour: 'purple', portrait: 'user' },
  team: { colour: 'purple', icon: 'line:headset' },
  experts: { colour: 'blue', icon: 'stethoscope' },
  'vimo-calm': { colour: 'mint', icon: 'woman-in-lotus-position-light', detail: 'lotus' },
} satisfies PictureTable;

/** Products of the shop. Their names can be combined with a scent, for example "soap_rose". */
const PRODUCTS = {
  'product-11': { colour: 'coral', icon: 'hotWaterBag' },
  'product-12': { colour: 'pink', icon: 'nailPolish', detail: 'herb' },
  'product-12-2': { colour: 'coral', icon: 'nailPolish', accent: '#C62828' },
  'product-12-3': { colour: 'purple', icon: 'nailPolish', accent: '#7E57C2' },
  'product-12-4': { colour: 'blue', icon: 'nailPolish', accent: '#FFFFFF' },
  'product-12-5': { colour: 'cream', icon: 'nailPolish', accent: '#000000' },
  'product-13': { colour: 'purple', icon: 'periodPants' },
  'product-14': { colour: 'pink', icon: 'menstrualCup' },
  'polish-in-use': { colour: 'purple', icon: 'nail-polish-medium-light' },
  shampoo: { colour: 'blue', icon: 'bottle', label: 'hair-pick' },
  soap: { colour: 'pink', icon: 'soap' },
  'hand-cream': { colour: 'coral', icon: 'tube', label: 'raised-hand-medium-light' },
  'face-cream': { colour: 'pink', icon: 'jar', label: 'woman-light' },
  'body-lotion': { colour: 'cream', icon: 'lotion-bottle' },
  'massage-oil': { colour: 'yellow', icon: 'dropper', label: 'woman-getting-massage-light' },
  'shower-gel': { colour: 'mint', icon: 'bottle', label: 'shower' },
  toner: { colour: 'blue', icon: 'dropper', label: 'droplet' },
  'hair-mask': { colour: 'purple', icon: 'jar', label: 'hair-pick' },
  'face-mask': { colour: 'green', icon: 'faceMask' },
  'lip-balm': { colour: 'pink', icon: 'lipBalm' },
  'herbal-tea': { colour: 'green', icon: 'teaCup' },
  'body-scrub': { colour: 'coral', icon: 'jar', label: 'sponge' },
  'bath-salt': { colour: 'blue', icon: 'jar', label: 'bathtub' },
  perfume: { colour: 'purple', icon: 'perfume' },
  candle: { colour: 'blue', icon: 'candle' },
  'foot-cream': { colour: 'mint', icon: 'tube', label: 'footprints' },
  'hair-serum': { colour: 'yellow', icon: 'dropper', label: 'hair-pick' },
  wipes: { colour: 'blue', icon: 'wipes' },
  pad: { colour: 'pink', icon: 'pad' },
  'hot-water-bag': { colour: 'coral', icon: 'hotWaterBag' },
  'menstrual-cup': { colour: 'pink', icon: 'menstrualCup' },
} satisfies PictureTable;

/**
 * As the second half of a name, a scent adds its icon at 26 % of the picture's size, while the
 * circle keeps the colour of the product. The colours here count when a scent is requested on its
 * own. In "product-12_rose", the product's own detail `herb` takes the first small position, at
 * the bottom, and the rose the second, at the top on the other side. A number after the scent
 * works too: "soap_rose-2" has variant 2, because `soap` itself gives 0.
 */
const SCENTS = {
  chamomile: { colour: 'yellow', icon: 'chamomile' },
  rose: { colour: 'pink', icon: 'rose' },
  'aloe-vera': { colour: 'green', icon: 'potted-plant' },
  lavender: { colour: 'purple', icon: 'hyacinth' },
  mint: { colour: 'mint', icon: 'herb' },
} satisfies PictureTable;

/**
 * A `detail` makes the main icon smaller, but a `label` doesn't, because it lies on the package.
 * With a size of 100, the pad of `period-care` is drawn at 56, beside a drop of 26. The jar of
 * `skin-care` is drawn at 62, and its label at 62 * 0.36 = 22.32, moved down by 62 * 0.08 = 4.96.
 * Use `label` only with things that have space for it, such as `jar`, `tube`, `bottle` and
 * `dropper`.
 */
const SHOP_CATEGORIES = {
  'period-care': { colour: 'pink', icon: 'pad', detail: 'drop-of-blood' },
  'skin-care': { colour: 'coral', icon: 'jar', label: 'woman-light' },
  'hair-care': { colour: 'purple', icon: 'hair-pick' },
  'body-care': { colour: 'yellow', icon: 'sponge', detail: 'bubbles' },
  bath: { colour: 'blue', icon: 'bathtub' },
  fragrances: { colour: 'purple', icon: 'perfume', detail: 'candle' },
  vitamins: { colour: 'green', icon: 'pill' },
  'mother-and-child': { colour: 'blue', icon: 'baby-bottle' },
  'sexual-health': { colour: 'pink', icon: 'two-hearts' },
  underwear: { colour: 'mint', icon: 'periodPants' },
  gifts: { colour: 'yellow', icon: 'wrapped-gift' },
  cosmetics: { colour: 'pink', icon: 'lipstick' },
  'daily-care': { colour: 'coral', icon: 'lotion-bottle' },
  lipstick: { colour: 'pink', icon: 'lipstick' },
  'face-make-up': { colour: 'coral', icon: 'mirror' },
  'eye-make-up': { colour: 'purple', icon: 'mascara' },
  'dental-care': { colour: 'mint', icon: 'toothbrush' },
} satisfies PictureTable;

/**
 * A brand that isn't listed here gets the cream picture with the photo icon from `findPicture`.
 * The name "mahbarg-2" shows the same moon tilted by 10 * (-1) ** 2 = 10 degrees, with the herb on
 * the left instead of the right.
 */
const SHOP_BRANDS = {
  mahbarg: { colour: 'green', icon: 'crescent-moon', detail: 'herb' },
  nildaneh: { colour: 'blue', icon: 'seedling' },
} satisfies PictureTable;

/**
 * `womb` and `faceMask` have fixed colours in `THINGS`, so an `accent` would change nothing about
 * them, whereas a part of `thyroid` is drawn with `currentColor`. The banners of the clinic, such
 * as `clinic-banner-dietetics`, are separate entries: the lookup doesn't search for a speciality
 * inside a longer name, so a change here doesn't reach them.
 */
const SPECIALITIES = {
  gynaecology: { colour: 'pink', icon: 'womb' },
  dermatology: { colour: 'coral', icon: 'faceMask' },
  dietetics: { colour: 'green', icon: 'green-salad' },
  psychology: { colour: 'purple', icon: 'brain' },
  midwifery: { colour: 'blue', icon: 'breast-feeding-light' },
  endocrinology: { colour: 'purple', icon: 'thyroid' },
} satisfies PictureTable;

/** Subjects of articles. They can be combined with one of the aspects below, for example "migraine_food". */
const HEALTH_SUBJECTS = {
  'ovarian-cyst': { colour: 'blue', icon: 'wombWithCyst' },
  pms: { colour: 'yellow', icon: 'spiral-calendar', detail: 'pensive-face' },
  'polycystic-ovaries': { colour: 'purple', icon: 'wombWithCysts' },
  endometriosis: { colour: 'coral', icon: 'wombWithSpots' },
  migraine: { colour: 'purple', icon: 'brain', detail: 'high-voltage' },
  anaemia: { colour: 'coral', icon: 'drop-of-blood', detail: 'low-battery' },
  menopause: { colour: 'mint', icon: 'woman-white-hair-medium-light', detail: 'folding-hand-fan' },
  'bladder-infection': { colour: 'blue', icon: 'urinaryTract', detail: 'microbe' },
  fibroids: { colour: 'pink', icon: 'wombWithFibroids' },
  thyroid: { colour: 'purple', icon: 'thyroid' },
  'period-pain': { colour: 'coral', icon: 'hotWaterBag', detail: 'high-voltage' },
  ovulation: { colour: 'mint', icon: 'spiral-calendar', detail: 'egg' },
  osteoporosis: { colour: 'purple', icon: 'bone', detail: 'glass-of-milk' },
  acne: { colour: 'pink', person: 'userWithAcne' },
  'hair-loss': { colour: 'cream', icon: 'hair-pick', detail: 'fallen-leaf' },
  insomnia: { colour: 'purple', icon: 'bed', detail: 'crescent-moon' },
  'vitamin-d': { colour: 'yellow', icon: 'sun', detail: 'pill' },
  anxiety: { colour: 'blue', icon: 'anxious-face-with-sweat' },
  bloating: { colour: 'green', icon: 'balloon', detail: 'beans' },
} satisfies PictureTable;

/**
 * In "migraine_food", the subject already has a detail, so the salad moves to the second position,
 * at the top. In "fibroids_food", there is no detail and the salad takes the first one, at the
 * bottom. The order of the halves matters: "food_migraine" has a green circle with a big salad,
 * and the brain becomes the small icon. With `acne`, a person is drawn and `drawThings` returns
 * before it gets to small icons.
 */
const ASPECTS = {
  symptoms: { colour: 'blue', icon: 'magnifying-glass-tilted-left' },
  food: { colour: 'green', icon: 'green-salad' },
  myths: { colour: 'coral', icon: 'red-question-mark' },
  doctors: { colour: 'blue', icon: 'stethoscope' },
  'daily-life': { colour: 'yellow', icon: 'hot-beverage' },
} satisfies PictureTable;

/**
 * The question mark is repeated in each question's `detail`, because the lookup knows no common
 * prefix: apart from a number at the end, a name has to match its key exactly. The text of
 * `breast-health` contains a zero-width non-joiner, which keeps two letters from joining without a
 * visible space. Keep such characters when editing the Persian texts, as many editors don't show
 * them.
 */
const COMMUNITY = {
  'question-period': { colour: 'pink', icon: 'hotWaterBag', detail: 'red-question-mark' },
  'question-pregnancy': {
    colour: 'purple',
    icon: 'pregnant-woman-light',
    detail: 'red-question-mark',
  },
  'question-sexual-health': { colour: 'blue', icon: 'two-hearts', detail: 'red-question-mark' },
  'question-skin-hair': { colour: 'yellow', icon: 'hair-pick', detail: 'red-question-mark' },
  'question-nutrition': { colour: 'green', icon: 'green-salad', detail: 'red-question-mark' },
  'question-mind': { colour: 'mint', icon: 'brain', detail: 'red-question-mark' },
  'ask-a-doctor': { colour: 'blue', icon: 'stethoscope' },
  'breast-health': { colour: 'pink', icon: 'ribbon', text: 'هفته‌ی\nسلامت پستان' },
} satisfies PictureTable;

/** Stories. The second number is that of the page. */
const STORIES = {
  'story-1': { colour: 'coral', icon: 'hotWaterBag', detail: 'high-voltage' },
  'story-1-1': { colour: 'coral', icon: 'hotWaterBag', text: 'گرما درد را\nآرام می‌کند' },
  'story-1-2': { colour: 'pink', icon: 'spiral-calendar', text: 'روزهای دردناک را\nدر تقویم ثبت کن' },
  'story-1-3': { colour: 'blue', icon: 'stethoscope', text: 'دردت زیاد است؟\nبا پزشک حرف بزن' },
  'story-2': { colour: 'blue', icon: 'bed', detail: 'crescent-moon' },
  'story-2-1': { colour: 'blue', icon: 'no-mobile-phones', text: 'پیش از خواب\nگوشی را کنار بگذار' },
  'story-2-2': { colour: 'green', icon: 'teaCup', text: 'یک فنجان بابونه\nبرای خواب آرام' },
  'story-3': { colour: 'green', icon: 'green-salad' },
  'story-3-1': { colour: 'green', icon: 'leafy-green', text: 'سبزی و حبوبات\nپر از آهن‌اند' },
  'story-4': { colour: 'yellow', icon: 'running-shoe' },
  'story-4-1': {
    colour: 'yellow',
    icon: 'woman-running-light',
    text: 'نیم ساعت حرکت\nحالت را بهتر می‌کند',
  },
  'story-5': { colour: 'pink', icon: 'faceMask' },
  'story-5-1': { colour: 'pink', icon: 'soap', text: 'صورتت را آرام\nبا آب ولرم بشور' },
} satisfies PictureTable;

/**
 * Whole names are looked up before a number is cut off. So `clinic-slide-1` has the variant 16
 * from its entry, not 1, and `clinic-slide-2` has variant 0 and isn't tilted. A name like
 * "clinic-slide-4" would be cut to "clinic-slide", which is no key, and show the photo icon; each
 * slide therefore needs its own entry. `findPicture` sets `isNight` for names that contain
 * "night", such as `sale-night`, so renaming those keys changes more than the lookup. These two
 * entries have no icon, and `drawMainIcon` returns an empty string for them.
 */
const BANNERS = {
  'home-banner': { colour: 'pink', icon: 'spiral-calendar', text: 'پریود بعدی کی است؟\nتقویمت را ببین' },
  'articles-banner': { colour: 'blue', icon: 'wombWithCyst', text: 'کیست تخمدان را\nبهتر بشناس' },
  'clinic-slide-1': { colour: 'blue', person: 'doctor', variant: 16, text: 'پزشک زنان\nکنار شماست' },
  'clinic-slide-2': { colour: 'pink', icon: 'spiral-calendar', text: 'روزهای پریود را\nدنبال کنید' },
  'clinic-slide-3': {
    colour: 'mint',
    icon: 'locked',
    detail: 'speech-balloon',
    text: 'مشاوره‌های شما\nیک‌جا و محرمانه',
  },
  'clinic-offer': {
    colour: 'purple',
    icon: 'pregnant-woman-light',
    text: 'برای مادر شدن\nآماده شوید',
  },
  'clinic-banner-gynaecology': { colour: 'pink', icon: 'stethoscope', text: 'ویزیت زنان\nبا تخفیف' },
  'clinic-banner-dietetics': { colour: 'green', icon: 'green-salad', text: 'مشاوره‌ی تغذیه' },
  'clinic-banner-dermatology': {
    colour: 'blue',
    icon: 'lotion-bottle',
    detail: 'snowflake',
    text: 'پوست سالم\nدر زمستان',
  },
  'shop-slide-1': { colour: 'purple', icon: 'shopping-bags', text: 'پیشنهادهای\nاین هفته' },
  'shop-slide-2': {
    colour: 'green',
    icon: 'lotion-bottle',
    detail: 'herb',
    text: 'مراقبت روزانه\nبا گیاهان ایرانی',
  },
  'shop-slide-3': { colour: 'yellow', icon: 'delivery-truck', text: 'از انبار ما\nتا در خانه‌ی شما' },
  'shop-offer': { colour: 'pink', icon: 'hotWaterBag', detail: 'pad', text: 'روزهای پریود\nبا آرامش بیشتر' },
  'banner-menstrual-cup': { colour: 'pink', icon: 'menstrualCup', text: 'کاپ قاعدگی' },
  'banner-face-cream': { colour: 'coral', icon: 'jar', label: 'droplet', text: 'کرم‌های\nمرطوب‌کننده' },
  'banner-pad': { colour: 'pink', icon: 'pad', text: 'نوار بهداشتی' },
  'banner-hot-water-bag': { colour: 'coral', icon: 'hotWaterBag', text: 'کیسه‌ی آب گرم' },
  'banner-herbal-tea': { colour: 'green', icon: 'teaCup', text: 'دمنوش آرامش' },
  'banner-shower-gel': { colour: 'blue', icon: 'bottle', label: 'droplet', text: 'ژل بهداشتی' },
  'search-right': { colour: 'purple', icon: 'shopping-cart', text: 'همه‌ی\nدسته‌ها' },
  'search-left': { colour: 'pink', icon: 'red-heart', text: 'ذخیره‌شده‌ها' },
  sale: { colour: 'coral', icon: 'watermelon' },
  'sale-night': { colour: 'purple' },
  'sale-running-night': { colour: 'purple' },
} satisfies PictureTable;

/** Results of the quiz for couples, from the highest to the lowest score. */
const QUIZ_RESULTS = {
  'quiz-1': { colour: 'pink', icon: 'heart-on-fire', text: 'همدیگر را\nعالی می‌شناسید' },
  'quiz-2': { colour: 'coral', icon: 'smiling-face-with-hearts', text: 'خیلی به هم\nنزدیک هستید' },
  'quiz-3': { colour: 'purple', icon: 'two-hearts', text: 'یک تیم\nهماهنگ هستید' },
  'quiz-4': { colour: 'pink', icon: 'heart-hands-medium-light', text: 'همیشه هوای\nهمدیگر را دارید' },
  'quiz-5': { colour: 'yellow', icon: 'sunflower', text: 'رابطه‌تان گرم\nو روشن است' },
  'quiz-6': { colour: 'mint', icon: 'handshake', text: 'راه را با هم\nپیدا می‌کنید' },
  'quiz-7': { colour: 'green', icon: 'seedling', text: 'رابطه‌تان\nدر حال رشد است' },
  'quiz-8': { colour: 'cream', icon: 'hot-beverage', text: 'وقت بیشتری\nبا هم بگذرانید' },
  'quiz-9': { colour: 'blue', icon: 'speech-balloon', label: 'red-heart', text: 'بیشتر با هم\nحرف بزنید' },
  'quiz-10': { colour: 'purple', icon: 'puzzle-piece', text: 'تازه با هم\nآشنا شده‌اید' },
} satisfies PictureTable;

/** Line icons. The app fills some of them with a single colour. */
const LINE_ICONS = {
  'category-cosmetics': { colour: 'purple', icon: 'line:perfume' },
  'category-vitamins': { colour: 'purple', icon: 'line:pill' },
  'category-mother-and-child': { colour: 'purple', icon: 'line:baby-carriage' },
  wallet: { colour: 'purple', icon: 'line:wallet' },
  gift: { colour: 'purple', icon: 'line:gift' },
  'visit-chat': { colour: 'purple', icon: 'line:message' },
  'visit-phone': { colour: 'mint', icon: 'line:phone' },
  'visit-instant': { colour: 'coral', icon: 'line:bolt' },
  'policy-authenticity': { colour: 'mint', icon: 'line:shield-check' },
  'policy-return': { colour: 'blue', icon: 'line:truck-return' },
  'delivery-courier': { colour: 'coral', icon: 'line:moped' },
  'delivery-post': { colour: 'blue', icon: 'line:package' },
  'delivery-today': { colour: 'yellow', icon: 'line:bolt' },
} satisfies PictureTable;

/** Pictures in the HTML pages of the community's rules and of frequent questions. */
const PAGE_PICTURES = {
  conversation: { colour: 'purple', icon: 'speech-balloon', label: 'red-heart' },
  calendar: { colour: 'pink', icon: 'spiral-calendar' },
} satisfies PictureTable;

/**
 * This group is spread last into `PICTURE_TABLE`, so its entries win if a name exists twice.
 * Adding `calendar` here, for example, would replace the one of `PAGE_PICTURES` without a type
 * error, so search the other groups before adding a name. Several names may share a picture:
 * `instalments` and `money-back` both show a yellow coin. `rash` uses a thing with fixed colours,
 * so only its circle depends on `colour`.
 */
const OTHER_ICONS = {
  'in-love': { colour: 'pink', icon: 'smiling-face-with-hearts' },
  bank: { colour: 'blue', icon: 'credit-card' },
  instalments: { colour: 'yellow', icon: 'coin' },
  voucher: { colour: 'yellow', icon: 'admission-tickets' },
  'gift-voucher': { colour: 'yellow', icon: 'wrapped-gift' },
  'answers-at-any-hour': { colour: 'yellow', icon: 'alarm-clock' },
  confidential: { colour: 'yellow', icon: 'locked' },
  'money-back': { colour: 'yellow', icon: 'coin' },
  thanks: { colour: 'pink', icon: 'bouquet' },
  rash: { colour: 'cream', icon: 'handWithRash' },
} satisfies PictureTable;

/**
 * With `satisfies`, each group is checked against this type, so a misspelt field or an unknown
 * colour is an error where it is written. The type promises a value for every string, which isn't
 * true for names from requests. `findContent` therefore checks `Object.hasOwn` first; without
 * that, a name like "constructor" would return an inherited member of the object. Keys can't
 * contain an underscore, because `findPicture` splits names there and would not find them.
 */
type PictureTable = Record<string, PictureContent>;

/**
 * What the picture server shows for each name, without the size and the file extension. A name that ends with a number
 * falls back to the name without it: "soap-2" is another picture of "soap".
 */
export const PICTURE_TABLE: PictureTable = {
  ...PEOPLE,
  ...PRODUCTS,
  ...SCENTS,
  ...SHOP_CATEGORIES,
  ...SHOP_BRANDS,
  ...SPECIALITIES,
  ...HEALTH_SUBJECTS,
  ...ASPECTS,
  ...COMMUNITY,
  ...STORIES,
  ...BANNERS,
  ...QUIZ_RESULTS,
  ...LINE_ICONS,
  ...PAGE_PICTURES,
  ...OTHER_ICONS,
};
