import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import type { ShopAddress } from '@mirvela/data/src/shop/addresses';
import type { CheckoutShipping } from '@mirvela/data/src/shop/delivery';
import { Date } from '@mirvela/date';
import type { BlockBaseProps, HeadingProps } from '@mirvela/layout/src/types';
import type { Basket } from '@mirvela/shop/src/basket/basket';
import type { ProductDetailsQuery } from '@mirvela/shop/src/documents';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { createTestCycleDays } from '../tests/createTestCycleDays';
import {
  type ComponentTable,
  expectMethods,
  mockServers,
  testEntry,
  type ValueTable,
} from '../tests/entryTables';
import { blocks } from './blocks';
import * as components from './components';
import { buildCycles } from './cycle/model/history';
import type { ProductAttribute } from './shop/pdp/productContent';
import type { SavedItem } from './shop/saved/SavedListProductCard';

// Other programs pass these props. If a test or a type check fails here after a renaming, undo the renaming.

const doNothing = () => {};
const wait = async () => {};
const openSheet = (sheet: BottomSheetHandle | null) => sheet?.present();
const style = { margin: 1 };
const picture = 'https://files/a.png';
const link = { url: '/basket', type: 'in-app' } as const;

const action = { label: 'همه', onPress: doNothing };
const heading: HeadingProps = {
  title: 'عنوان',
  description: 'توضیح',
  action,
  hasPaddingHorizontal: true,
  titleStyle: { fontSize: 18 },
};
const block: BlockBaseProps = {
  isLoading: false,
  isError: false,
  refetch: { onPress: doNothing, label: 'تلاش مجدد' },
  invalidateLayout: doNothing,
  layoutType: 'e-commerce',
  index: 0,
  id: 1,
  metadata: { ratio: 2 },
};
const linkItems = [{ id: 1, title: 'مو', image: picture, link }];

const gross = { gross: { amount: 80, currency: 'IRR' } };
const net = { net: { amount: 80 } };
const variant = {
  id: 'red',
  name: 'قرمز',
  quantityInStock: 5,
  quantityLimitPerCustomer: 3,
  attributes: [{ attribute: { name: 'size_variant' }, values: [{ name: 'XL' }] }],
  pricing: { price: net, discount: net, priceUndiscounted: net },
};
const product = {
  id: 'P',
  name: 'لاک',
  thumbnail: { url: picture },
  rating: 4.5,
  brand: { name: 'نارین' },
  isOriginal: true,
  pricing: { priceRangeUndiscounted: { start: gross }, discount: gross, priceRange: { start: gross } },
  variants: [variant],
  link,
};
const attribute: ProductAttribute = {
  attribute: { name: 'جنس', slug: 'material', inputType: 'DROPDOWN' },
  values: [{ id: '1', name: 'ژل', richText: '{}' }],
};
const productPage = {
  product: {
    ...product,
    brand: { id: 'B', name: 'نارین', logo: picture },
  },
} as unknown as ProductDetailsQuery;
const line = { id: 'L', quantity: 2, requiresShipping: true, variant: { ...variant, product } };
const basket = { id: 'C', lines: [line] } as unknown as Basket;

const address: ShopAddress = {
  id: 1,
  firstName: 'سارا',
  lastName: 'امینی',
  province: 'استان فارس',
  city: 'شیراز',
  fullAddress: 'خیابان ارم',
  plaque: '1',
  unit: '2',
  postalCode: '7100000000',
  phone: '09120000000',
  latitude: '29.6',
  longitude: '52.5',
};
const shippingMethod = {
  id: 4,
  price: 30,
  isActive: true,
  metadata: { title: 'پست', iconPath: picture, sla: 'دو روزه', cutoff: false, textColor: 'red' },
};
const shippingData: CheckoutShipping = {
  address,
  shippingMethods: [shippingMethod],
  selectedStartTime: '2025-12-22T09:00:00',
  selectedEndTime: '2025-12-22T12:00:00',
  shippingPrice: 30,
};
const voucher = {
  code: 'SPRING',
  discountType: 'percentage',
  discountValue: 20,
  voucherTypeText: 'بهاری',
  voucherTypeIcon: picture,
  description: 'برای همه',
} as const;
const wallet = { paymentParameter: 'use_wallet', icon: picture, title: 'هدیه', balance: 50 };
const paymentMethod = {
  title: 'ملت',
  description: 'درگاه',
  icon: picture,
  gatewayName: 'mellat',
  url: 'pay/',
  type: 'ipg',
  walletIsActive: true,
};

const article = {
  id: 1,
  title: 'خواب خوب',
  image: picture,
  readingTime: 3,
  endorser: { avatar: picture, name: 'دکتر رضایی' },
};
const articleComment = {
  id: 1,
  comment: 'مفید بود',
  registrationDate: '2025-12-22T10:00:00',
  profile: { firstName: 'مینا' },
};
const comment: CommunityCommentItem = {
  id: 5,
  accountId: 1,
  questionId: 2,
  avatar: picture,
  comment: 'سلام دوستان',
  userGroup: 2,
  publishedDate: '2025-12-22T10:00:00',
  registrationDate: '2025-12-22T10:00:00',
  replyCount: 1,
  userReactionCount: {},
  selectedReactions: [],
  rootCommentText: 'پرسش',
};

const choice = {
  value: 1,
  name: 'سردرد',
  icon: 'Pill1',
  iconUrl: picture,
  color: 'red',
  isActive: true,
  info: { title: 'درد سر', description: 'شرح' },
};
const symptomGroup = { id: 1, key: 'pain', name: 'درد', color: 'red', isActive: true, choices: [choice] };
const day = { pain: [1], note: ['یادداشت من'] };
const cycles = buildCycles(createTestCycleDays('PPPPPRRRRROOOORRRRRRRRRMMMMMPPPPPRRR'));

const visitType = {
  id: 1,
  type: 'chat',
  title: 'گفتگو',
  price: 90,
  duration: 15,
  shouldShowDuration: true,
  waitingSla: 'فوری',
  tag: 'ویژه',
  isActive: true,
} as const;
const doctor = {
  id: 7,
  title: 'دکتر',
  firstName: 'لیلا',
  lastName: 'کریمی',
  degree: 'متخصص زنان',
  isOnline: true,
  onlinePrescription: true,
  profilePicture: picture,
  statistics: { averageRating: 4.5, commentCount: 12, visitCount: 80 },
  tagNames: ['بارداری'],
  infoTitle: 'درباره پزشک',
  medicalSystemCode: '12345',
  council: 'نظام پزشکی',
  history: 'سابقه',
  visitTypes: [visitType],
  responseTimeRange: '۹ تا ۱۷',
  specialistTitle: 'متخصص',
  hasActiveOnlineNotification: false,
};

const COMPONENTS: ComponentTable<typeof components> = {
  // The layout of pages that the server defines
  BlockDataWrapper: [
    {
      id: 1,
      sectionType: 'largeImage',
      title: 'عنوان',
      fetchUrl: picture,
      layoutType: 'pdp',
      index: 0,
      invalidateLayout: doNothing,
      style,
      defaultBlockProps: { titleStyle: { fontSize: 18 } },
      queryProps: { staleTime: 0 },
    },
    'عنوان',
    picture,
  ],
  DefaultBlock: [{ ...heading, style, children: 'محتوا' }, 'عنوان', 'توضیح', 'همه', 'محتوا'],
  CarouselBlock: [{ ...block, ...heading, autoPlayTimer: 0, items: linkItems }, 'عنوان', picture],
  CategoryBlock: [{ ...block, ...heading, items: linkItems }, 'عنوان', 'مو'],
  ImportantFeaturesBlock: [
    { ...block, ...heading, items: [{ id: 1, title: 'سریع', description: 'شرح', image: picture }] },
    'سریع',
    'شرح',
  ],
  LargeImageBlock: [{ ...block, ...heading, image: picture, link }, picture],
  BannerCollectionBlock: [{ ...block, ...heading, items: linkItems }, picture],
  ProductCollectionBlock: [{ ...block, ...heading, items: [product] }, 'عنوان', 'لاک'],
  ShopCategoryBlock: [
    { ...block, ...heading, viewMoreAction: action, items: Array(10).fill(linkItems[0]) },
    'مو',
    'همه',
  ],
  ShopCategoryCard: [
    {
      item: { id: 1, title: 'مو', image: picture, link },
      index: 0,
      width: 90,
      imageStyles: style,
      onPress: doNothing,
    },
    'مو',
  ],
  ShopOrderFeedbackBlock: [
    {
      ...block,
      ...heading,
      buttonLabel: 'ثبت نظر',
      items: [{ orderCode: 'O', lineId: 'L', image: picture, productName: 'لاک' }],
    },
    'عنوان',
    'ثبت نظر',
    'لاک',
  ],
  FlashSalesBlock: [
    {
      ...block,
      time: '2025-12-22T10:00:00',
      startDatetime: '2025-12-22T09:00:00',
      endDatetime: '2025-12-22T12:00:00',
      startTitle: 'بزودی',
      startSubtitle: 'صبر',
      activeTitle: 'حراج',
      activeSubtitle: 'تا ظهر',
      endTitle: 'تمام',
      endSubtitle: 'بعدا',
      imageUrl: picture,
      smallBackgroundUrl: picture,
      largeBackgroundUrl: picture,
      products: [product],
    },
    'حراج',
    'تا ظهر',
    'لاک',
  ],
  ClinicVisitFeedbackBlock: [
    {
      ...block,
      ...heading,
      buttonLabel: 'ثبت نظر',
      data: { id: 1, code: 'R', surveySlug: 's', doctorFirstName: 'لیلا', doctorLastName: 'کریمی' },
    },
    'ثبت نظر',
  ],

  // Components of the UI library
  Header: [
    {
      title: 'پروفایل',
      subtitle: 'زیرعنوان',
      children: 'فرزند',
      hasBack: true,
      onBack: doNothing,
      preventDefaultBack: true,
      onClose: doNothing,
      rightActions: ['راست'],
      leftActions: ['چپ'],
      bookmark: { saved: true, handler: doNothing },
      hasAvatar: true,
      shadow: false,
      hasBanner: true,
      bannerOnly: false,
    },
    'پروفایل',
    'زیرعنوان',
    'فرزند',
    'راست',
    'چپ',
  ],
  BottomTabBar: [
    {
      tabs: [
        {
          name: 'Home',
          title: 'خانه',
          icon: 'Calendar',
          selectedIcon: 'Calendar',
          badgeSlug: 'home',
          hasBadge: true,
        },
      ],
      state: { index: 0, routes: [{ name: 'Home', key: 'a' }] },
      navigation: { emit: () => ({ defaultPrevented: false }), navigate: doNothing },
    },
    'خانه',
  ],
  ListFooter: [{ isLoading: true }, 'progressbar'],
  SectionHandler: [{ id: 'a', register: doNothing, children: 'بخش' }, 'بخش'],
  AvatarSelector: [
    { avatars: [{ avatarId: 1, fullUrl: picture }], avatar: picture, setAvatar: doNothing },
    picture,
  ],
  RatingSelector: [
    { rating: 2, setRating: doNothing, iconSize: 20, iconColor: 'red', style, textStyle: style },
    'radio',
  ],
  Picker: [
    {
      minValue: 1,
      maxValue: 3,
      initialValue: 2,
      labelGenerator: (index) => `ردیف ${index}`,
      containerStyle: style,
      selectedItem: { label: 'ردیف 1', value: 2 },
      onChange: doNothing,
      padding: 1,
      itemHeight: 40,
      labelSuffix: 'روز',
      backgroundColor: 'white',
      style,
    },
    'ردیف 1',
    'روز',
  ],

  // Account
  InfoRow: [{ title: 'نام', value: 'سارا', onPress: doNothing }, 'نام', 'سارا'],
  EditInfoRow: [{ title: 'نام', value: 'سارا', onPress: doNothing }, 'نام', 'سارا'],
  NavigationRow: [
    { name: 'تنظیمات', icon: 'Home', onPress: doNothing, hasArrow: false, badgeNumber: 4, value: 'روشن' },
    'تنظیمات',
    '4',
    'روشن',
  ],
  ConfirmModal: [{ title: 'مطمئنی؟', visible: true, onConfirm: doNothing, onDismiss: doNothing }, 'مطمئنی؟'],
  EditInfoModal: [{ visible: true, onClose: doNothing, data: 'سارا', setData: doNothing }, 'سارا'],
  PickerModal: [
    {
      selectedRow: { index: 1, min: 21, max: 30, init: 28 },
      visible: true,
      onPickerChange: doNothing,
      close: doNothing,
      onDismiss: doNothing,
    },
    '28',
  ],
  InputFieldModal: [
    {
      visible: true,
      params: { inputType: 'phone', actionType: 'add', value: '', productId: 'P' },
      onClose: doNothing,
      coverScreen: true,
      caption: 'شماره لازم است',
    },
    'شماره لازم است',
  ],
  SelectItem: [
    { item: { icon: 'Syrup', name: 'شربت' }, index: 3, selected: true, onItemSelect: doNothing },
    'شربت',
  ],
  ReminderCounter: [{ label: 'تعداد', initialValue: 3, onChange: doNothing }, 'تعداد', '3'],
  ReminderTime: [{ item: '21:15', id: 0, setModalTime: doNothing }, '21:15'],
  ReminderEndDate: [{ endDate: Date('2025-12-22'), setEndDate: doNothing }, 'دی'],
  AddPartnerForm: [
    { invitation: { code: 'ABC123', link: 'https://i', expiresAt: '2099-01-01T00:00:00' } },
    'ABC123',
  ],
  DeletePartnerBottomSheet: [{ ref: openSheet, connectionId: 1, isConfirmed: true }, 'حذف'],

  // Cycle and calendar
  PeriodCycle: [{}, 'dial'],
  CycleRing: [
    {
      cycleLength: 28,
      periodLength: 5,
      runs: cycles[0]?.runs,
      size: 80,
      strokeWidth: 9,
      accessibilityLabel: 'چرخه',
      unitLabel: 'روز',
      dimmed: true,
      decorative: false,
    },
    'چرخه',
    '28',
    'روز',
  ],
  CycleRibbon: [{ cycles, reportCycles: [], onReveal: doNothing, onCyclePress: doNothing }, 'button'],
  CycleSummary: [
    {
      stats: {
        cycleCount: 3,
        loggedDayCount: 9,
        symptomDayCount: 4,
        shortestCycle: 26,
        longestCycle: 31,
        lastCycle: 29,
      },
      action: 'بیشتر',
    },
    '26',
    '31',
    'بیشتر',
  ],
  SymptomPatterns: [
    {
      limit: 1,
      patterns: [
        {
          phase: 'PMS',
          totalDays: 9,
          loggedDays: 5,
          symptoms: ['سردرد', 'تب'].map((title) => ({
            id: title,
            categoryKey: 'pain',
            title,
            categoryTitle: 'درد',
            color: 'red',
            icon: 'Pill1',
            days: 3,
            cycleCount: 2,
            relativeRate: 2,
            isDistinctive: true,
          })),
        },
      ],
    },
    'سردرد',
  ],
  FrequentSymptom: [{ symptom: { ...choice, count: 6, parentName: 'درد' }, compact: false }, 'درد سر', '6'],
  SymptomsHeader: [{ utcDateMoment: Date('2025-12-22'), onChangeDate: doNothing, loading: true }, 'دی'],
  SymptomCategoryCard: [
    { symptomGroup, unsavedSymptoms: day, setUnsavedSymptoms: doNothing, onIconPress: doNothing },
    'درد',
    'سردرد',
  ],
  SymptomGridItem: [{ choice, isSelected: true, backgroundColor: 'red', onToggle: doNothing }, 'سردرد'],
  SymptomSelector: [{ item: symptomGroup, currentSymptoms: day, setCurrentSymptoms: doNothing }, 'سردرد'],
  SymptomInfoSheet: [
    { ref: openSheet, activeSymptoms: [symptomGroup], modalIndex: 0, onDismiss: doNothing },
    'درد سر',
    'شرح',
  ],
  NoteCard: [{ unsavedSymptoms: day, openNoteModal: doNothing }, 'یادداشت من'],
  DateNoteBottomSheet: [
    { ref: openSheet, note: 'یادداشت من', setSymptomsObj: doNothing, onClose: doNothing },
    'یادداشت من',
  ],

  // Home, articles, stories and support
  HomeHeader: [{}, 'button'],
  // The mocked server has no advertisement.
  HomeBanner: [{}],
  HorizontalArticles: [{}, 'خواب خوب'],
  ArticleCard: [{ ...article, isLast: true, style }, 'خواب خوب', 'دکتر رضایی', '3'],
  ArticleItem: [{ ...article, categoryInfo: { title: 'سلامت' }, saved: true }, 'خواب خوب', 'سلامت'],
  ArticleSkeleton: [{}, 'data-skeleton'],
  ArticlesBanner: [{}],
  SearchHistory: [
    {
      searchHistory: ['ویتامین'],
      progress: 1,
      visible: true,
      onPressItem: doNothing,
      onRemoveItem: doNothing,
      onClear: doNothing,
    },
    'ویتامین',
  ],
  Vote: [
    { articleId: 1, data: { liked: true, percentLike: 75, percentLikeText: 'پسندیدند' } },
    '75',
    'پسندیدند',
  ],
  ArticleComment: [
    { data: articleComment, articleId: 1, type: components.ArticleCommentType.Horizontal },
    'مفید بود',
    'مینا',
  ],
  HorizontalComments: [{ comments: [articleComment], articleId: 1 }, 'مفید بود'],
  ArticleCommentComposer: [{ articleId: 1 }, 'button'],
  StoryList: [{}, 'داستان'],
  StoryProgressBars: [
    { contextsLength: 2, duration: 5000, onEnd: doNothing, setProgressRef: () => doNothing },
    'translateX',
  ],
  LinkText: [{ children: 'ببین https://a.ir', style }, 'ببین', 'https://a.ir'],

  // Community
  CommunityTermsModal: [{ visible: true, onConfirm: doNothing, onBackButtonPress: doNothing }, 'button'],
  CommunitySkeleton: [{}, 'data-skeleton'],
  ImageSkeleton: [{}, 'data-skeleton'],
  Banner: [{ url: '/api/banner/' }, 'خبر'],
  Section: [
    { title: 'پرسش‌ها', description: 'تازه', leftAction: 'همه', children: 'محتوا', hasPadding: true, style },
    'پرسش‌ها',
    'تازه',
    'همه',
    'محتوا',
  ],
  Thread: [
    {
      ...comment,
      pageName: 'COMMUNITY_THREAD_DETAIL',
      onReplyPress: doNothing,
      append: () => 'پایین',
      emojiBottomSheetRef: { current: null },
      style,
    },
    'سلام دوستان',
    'پایین',
  ],
  CommunityComment: [
    {
      item: comment,
      hasParentTxt: true,
      onReplyPress: doNothing,
      emojiBottomSheetRef: { current: null },
      style,
    },
    'سلام دوستان',
    'پرسش',
  ],
  CommentInput: [
    {
      ref: expectMethods('focus', 'blur'),
      ruling: 'قوانین',
      parentTxt: 'نقل قول',
      onSend: doNothing,
      isLoading: false,
      onCloseParent: doNothing,
    },
    'نقل قول',
    'textarea',
  ],
  CommentOptionsBottomSheet: [{ ref: openSheet, onReportPress: doNothing, onDismiss: doNothing }, 'گزارش'],
  ReportCommentBottomSheet: [{ ref: openSheet, commentId: 1, onDismiss: doNothing }, 'توهین'],

  // Shop
  ECommerceHeader: [{ hasBack: true, title: 'فروشگاه' }, 'فروشگاه'],
  ProductCard: [
    { ...product, variant: 'vertical', style, onPress: doNothing, onAction: doNothing },
    'لاک',
    'نارین',
    '4.5',
    '80',
    'XL',
  ],
  OriginalBadge: [{}, 'اصل'],
  SavedListProductCard: [
    { item: { id: '1', product: product as unknown as SavedItem['product'] }, listType: 'WishList' },
    'لاک',
  ],
  PDPOverview: [
    {
      ...product,
      brand: { id: 'B', name: 'نارین', slug: 'b' },
      media: [{ id: '1', url: picture, alt: '' }],
      isAddedToWishList: true,
      selectedVariant: undefined,
      setSelectedVariant: doNothing,
      onSwiperLayout: doNothing,
    },
    'لاک',
    'نارین',
    'XL',
  ],
  PDPFeatures: [{ items: [attribute] }, 'جنس', 'ژل'],
  ProductFeatureModal: [{ ref: (modal) => modal?.open(), items: [attribute] }, 'جنس', 'ژل'],
  PDPDescription: [
    { description: '<b>نرم</b>', richTextDescription: '', featuresTitle: 'مهم', features: attribute },
    'نرم',
    'مهم',
  ],
  PDPFooter: [
    {
      variant,
      productId: 'P',
      name: 'لاک',
      imageUrl: picture,
      isDefaultAddedToWaitList: false,
      hideBottomSheet: true,
      onAction: doNothing,
    },
    '80',
  ],
  PDPReviewHeader: [
    {
      count: 12,
      productDetail: productPage,
      canReview: true,
      surveyMetadata: { orderCode: 'O' },
      surveySlug: 's',
    },
    '12',
    'امتیاز شما',
  ],
  ProductReviewCard: [
    { review: 'خوشبو', rating: 3.5, createdAt: '2025-12-22T10:00:00', username: 'مینا' },
    'خوشبو',
    '3.5',
    'مینا',
  ],
  PDPSnappPayBox: [
    { icon: picture, title: 'قسطی', description: 'چهار قسط', installment: 'ماهی 20' },
    'قسطی',
    'چهار قسط',
    'ماهی 20',
  ],
  PDPAccordion: [
    { sections: [{ title: 'ترکیبات', renderContent: () => 'آب' }], containerStyle: style },
    'ترکیبات',
  ],
  PDPSla: [
    { items: [{ key: 'a', title: 'ضمانت', description: 'هفت روز', icon: picture }] },
    'ضمانت',
    'هفت روز',
  ],
  MultiSelectAttributeRenderer: [{ values: [{ id: '1', name: 'نرم' }] }, 'نرم'],
  PdpBrand: [{ data: productPage }, 'نارین'],
  BasketItem: [
    {
      ...line,
      isCheckout: true,
      loading: false,
      href: '/',
      onPress: doNothing,
      onChange: doNothing,
      onRemovePress: doNothing,
      style,
    },
    'لاک',
    'XL',
  ],
  BasketShippingMethods: [{}, 'پیک'],
  BasketPricing: [
    {
      ref: expectMethods('refetchSummary'),
      page: 'cart',
      discountCode: 'SPRING',
      paymentParameter: ['use_wallet'],
    },
    'جمع',
  ],
  ECommerceFooter: [{ summaryType: 'cart', label: 'ادامه', onPress: doNothing }, 'ادامه', '990'],
  ShopHeaderStepper: [{ step: 2 }, 'سبد خرید'],
  BasketShipmentAddress: [
    { ref: expectMethods('goToAddAddress'), checkoutId: 'C', shippingData },
    'خیابان ارم',
  ],
  BasketShipmentMethod: [
    {
      ref: expectMethods('flash'),
      shippingData,
      selectedShippingMethodId: 4,
      onShippingMethodSelect: doNothing,
      onContainerLayout: doNothing,
    },
    'پست',
  ],
  BasketShipmentTime: [
    {
      ref: expectMethods('openSelectTimeBottomSheet'),
      checkoutId: 'C',
      shippingData,
      selectedShippingMethodId: 4,
    },
    '9',
  ],
  BasketShipmentFooter: [
    {
      shippingData,
      loading: false,
      shippingMethod,
      shouldSelectTimeSlot: true,
      onSelectAddressPress: doNothing,
      onSelectShippingMethodPress: doNothing,
      onSelectTimePress: doNothing,
    },
    '990',
  ],
  AddressItem: [
    {
      ref: expectMethods('close'),
      ...address,
      selectable: true,
      selected: true,
      onChange: doNothing,
      onEditPressed: doNothing,
    },
    'خیابان ارم',
    'radio',
  ],
  AddressListModal: [
    {
      ref: (modal) => modal?.open(),
      checkoutId: 'C',
      selectedAddressId: 1,
      selectable: true,
      onClose: doNothing,
    },
    'خیابان ارم',
  ],
  ChooseAddressModal: [
    {
      ref: (modal) => modal?.open(doNothing),
      onClose: doNothing,
      defaultCords: { lat: 29, lng: 52 },
      initialZoom: 14,
    },
    'آدرس جدید',
  ],
  ECommerceCheckoutDetail: [{ checkout: basket, checkoutShipmentData: shippingData, style }, 'جزئیات سفارش'],
  ECommerceWalletCard: [
    { selected: true, walletData: wallet, onSelect: doNothing, paymentMethod, style },
    'هدیه',
    '50',
  ],
  ShopDiscountBox: [
    {
      appliedDiscount: { appliedDiscountAmount: 20, discountCode: 'SPRING', selectedDiscount: voucher },
      onDiscountChange: doNothing,
      paymentParameter: ['use_wallet'],
      paymentMethodType: 'ipg',
    },
    '20',
  ],
  DiscountItem: [
    {
      discountData: voucher,
      isSelected: true,
      onClick: doNothing,
      width: 300,
      height: 110,
      fullWidth: true,
      fullWidthMargin: 40,
      containerStyle: style,
    },
    '20',
    'بهاری',
    'برای همه',
  ],
  OrderCard: [
    {
      id: 'O',
      status: 'FULFILLED',
      created: '2025-12-22T10:00:00',
      metadata: [{ key: 'code', value: 'K77' }],
      fulfillments: [{ status: 'FULFILLED' }],
    },
    'K77',
  ],
  Status: [{ status: 'CANCELED' }, 'لغو شده'],
  OrderSection: [{ data: [{ key: 'شهر', valueType: 'text', value: 'شیراز' }] }, 'شهر', 'شیراز'],
  ProductRatingBottomSheet: [
    { ref: openSheet, orderCode: 'O', variantId: 'V', productId: 'P' },
    'ثبت امتیاز',
  ],

  // Clinic
  TelehealthHeader: [{ hasBack: true, hasDivider: true, title: 'کلینیک' }, 'کلینیک'],
  ReservationCard: [
    {
      item: {
        code: 'R',
        sessionStatus: 'finished',
        channelId: 'c',
        paymentSuccessDate: '2025-12-22T10:00:00',
        doctorFirstName: 'لیلا',
        doctorLastName: 'کریمی',
        degree: 'متخصص زنان',
        type: { title: 'گفتگو' },
      },
    },
    'لیلا',
    'متخصص زنان',
  ],
  DoctorDetailHero: [doctor, 'لیلا', 'متخصص زنان', '4.5'],
  DoctorDetailReview: [doctor, '4.5', '80'],
  DoctorDetailTags: [{ tagNames: ['بارداری'] }, 'بارداری'],
  DoctorDetailAbout: [{ ...doctor, onExpandChange: doNothing }, 'درباره پزشک', '12345', 'سابقه'],
  DoctorDetailGuarantees: [{}, 'متخصصان برگزیده'],
  DoctorDetailGuaranteeBox: [
    { title: 'ضمانت', description: 'هفت روز', icon: 'Home', iconColor: 'red', backgroundColor: 'white' },
    'ضمانت',
    'هفت روز',
  ],
  DoctorSLAs: [{ items: [{ icon: picture, title: 'فوری', description: 'پاسخ' }], style }, 'فوری', 'پاسخ'],
  DoctorReviewCard: [
    {
      avatar: picture,
      comment: 'با حوصله',
      rating: 4,
      visitType: { type: 'chat' },
      createdAt: '2025-12-22T10:00:00',
    },
    'با حوصله',
  ],
  HorizontalDoctors: [{}, 'پزشکان مشابه'],
  DoctorVisitTypeCard: [
    { ...visitType, state: components.DoctorVisitTypeState.SELECTED, onPress: doNothing, style },
    'گفتگو',
    'فوری',
    'ویژه',
    '15',
    '90',
  ],
  DoctorVisitTypeSelector: [
    {
      visitTypes: [visitType],
      responseTimeRange: '۹ تا ۱۷',
      isOnline: false,
      value: visitType,
      onChange: doNothing,
      setReservationTypeY: doNothing,
      style,
    },
    'گفتگو',
    '۹ تا ۱۷',
  ],
  DoctorDetailFooter: [
    {
      ...doctor,
      isLoading: false,
      categoryId: 3,
      selectedVisitType: visitType,
      onChoosePress: doNothing,
      onNotify: doNothing,
      onCancelNotify: doNothing,
    },
    '90',
  ],

  // Assistant
  AssistMessageItem: [
    {
      ref: expectMethods('startTyping', 'skipTyping', 'resetTyping', 'isTypingDone'),
      id: '1',
      itemType: 'received',
      message: 'چطوری؟',
      time: '10:20',
      animatedText: false,
      isLoading: false,
      link: { ...link, label: 'ادامه' },
      image: { url: picture, ratio: 2 },
      shouldAnimateEntrance: false,
      waitForImperativeStart: false,
      showCursor: true,
      style,
      onAnimationComplete: doNothing,
    },
    'چطوری؟',
    '10:20',
    'ادامه',
  ],
  AssistSystemMessageItem: [{ message: 'پایان گفتگو' }, 'پایان گفتگو'],
  AssistDateItem: [{ date: Date('2025-12-22') }, 'دی'],
  AssistOptionsBottomSheet: [{ ref: openSheet, onRestart: doNothing }, 'شروع'],
  AssistFooter: [
    {
      ref: (footer) => void footer?.collapse().then(footer.expand),
      type: 'selection',
      options: [{ label: 'بله', value: 1, comingSoon: false }],
      nodeId: 1,
      sessionId: 2,
      characterLimit: 100,
      remainingMessages: 5,
      loading: false,
      disabled: false,
      onSend: wait,
      onSelect: doNothing,
      onRestart: doNothing,
      onContinue: doNothing,
      onRating: wait,
      durationCollapse: 0,
      durationExpand: 0,
      style,
    },
    'بله',
  ],
  JumpToLatestButton: [{ visible: true, onPress: doNothing }, 'button'],
};

const VALUES: ValueTable<typeof components> = {
  ArticleCommentType: [
    () => components.ArticleCommentType,
    expect.objectContaining({ Horizontal: expect.anything(), Vertical: expect.anything() }),
  ],
  BLOCK_COMPONENTS: [() => Object.keys(components.BLOCK_COMPONENTS), blocks.map(({ type }) => type)],
  DoctorVisitTypeState: [
    () => components.DoctorVisitTypeState,
    expect.objectContaining({ SELECTED: 'SELECTED', NOT_SELECTED: 'NOT_SELECTED', DISPLAY: 'DISPLAY' }),
  ],
  FlashSalesState: [
    () => components.FlashSalesState,
    { BEFORE_START: 'BEFORE_START', ONGOING: 'ONGOING', FINISHED: 'FINISHED' },
  ],
  STORY_PROGRESS_BAR_GAP: [() => components.STORY_PROGRESS_BAR_GAP, 5],
};

const RESPONSES = {
  '/telehealth/v3/categories/3/doctors/7/recommendation/layout/': {
    title: 'پزشکان مشابه',
    fetchUrl: 'doctors/',
  },
  '/banner/': [{ title: 'خبر', image: picture, url: '/', type: 'in-app' }],
  'shop/v1/address/': [address],
  'shop/v1/shipment/checkouts/C/invoice/': { items: [{ key: 'جمع', value: 990 }], payableAmount: 990 },
  'shop/v2/shipment/shipping_method_metadata/': [{ id: 1, icon: picture, title: 'پیک', sla: 'امروز' }],
  'v2/community/comments/report/reasons/': [{ id: 1, title: 'توهین', requiresDescription: false }],
  'v2/insights/suggestions/': [article],
  'v2/media/story/': [
    { id: 1, title: 'داستان', cover: picture, seen: false, contexts: [{ id: 1, file: picture }] },
  ],
};

beforeEach(() => mockServers(RESPONSES, basket));

testEntry(components, COMPONENTS, VALUES);
