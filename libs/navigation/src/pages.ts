export type PageEntry = {
  /** The name under which the stack knows the screen. */
  COMPONENT: string;
  /** The path under which links and the browser reach it. */
  PATH: string;
  /** Screens that live inside this one. */
  STACK?: Record<string, PageEntry>;
};

const page = <Name extends string, Path extends string>(COMPONENT: Name, PATH: Path) => ({ COMPONENT, PATH });

/** Every screen of the app. The order decides between two paths that both match. */
export const PAGES = {
  SPLASH: page('Splash', '/splash'),
  NO_INTERNET: page('NoInternet', '/no-internet'),
  UPDATE: page('Update', '/update'),
  JOIN: page('Join', '/join'),
  VERIFY: page('Verify', '/verify/:data/:inputType/:actionType?'),
  MAIN_TAB: {
    ...page('MainTab', '/'),
    STACK: {
      HOME: page('Home', '/home'),
      E_COMMERCE: page('ECommerce', '/shop'),
      TELEHEALTH: page('Telehealth', '/telehealth'),
      COMMUNITY: page('Community', '/community'),
      ARTICLES: page('Articles', '/articles'),
    },
  },
  BROWSER: page('Browser', '/browser/:type/:id?'),
  BROWSER_LINK: page('BrowserLink', '/browser-link/:url'),
  ONBOARDING: page('Onboarding', '/onboarding/:isFirst?'),
  ADD_SYMPTOMS: page('AddSymptoms', '/add-symptoms/:date?'),
  PROFILE: page('Profile', '/profile'),
  EDIT_PROFILE: page('EditProfile', '/edit-profile'),
  EDIT_CYCLE_INFO: page('EditCycleInfo', '/edit-cycle-info'),
  NOTIFICATIONS: page('Notifications', '/notifications'),
  CALENDAR: page('Calendar', '/calendar'),
  EDIT_CALENDAR: page('EditCalendar', '/edit-calendar/:isStartPeriod?/:calendarType?'),
  FREQUENT_SYMPTOMS: page('FrequentSymptoms', '/frequent-symptoms'),
  ABOUT_US: page('AboutUs', '/about-us'),
  FAQ: page('Faq', '/faq'),
  SUPPORT: page('Support', '/support'),
  ARTICLE_COMMENTS: page('ArticleComments', '/article-comments/:articleId'),
  ADD_ARTICLE_COMMENTS: page('AddArticleComment', '/add-article-comment/:articleId'),
  ARTICLE_DETAILS: page('ArticleDetails', '/article-details/:articleId'),
  REMINDERS: page('Reminders', '/reminders'),
  STORY: page('Story', '/story/:storyId'),
  ADD_TO_HOME_SCREEN: page('AddToHomeScreen', '/add-to-home-screen'),
  REMINDER_DETAILS: page('ReminderDetails', '/reminder-details/:reminderId?'),
  SYMPTOM_SETTING: page('SymptomSetting', '/symptom-setting'),
  PARTNER: page('Partner', '/partner'),
  PREGNANCY: page('Pregnancy', '/pregnancy'),
  COMMUNITY_CATEGORY: page('CommunityCategory', '/community-category/:slug'),
  COMMUNITY_POST: page('CommunityPost', '/community-post/:questionId'),
  COMMUNITY_FAQ: page('CommunityFaq', '/community-faq/:questionId/:faqId'),
  COMMUNITY_THREAD_DETAIL: page('CommunityThreadDetail', '/community-thread/:commentId'),
  COMMUNITY_COLLECTION: page('CommunityCollection', '/community-collection/:sectionId'),
  CHAT: page('Chat', '/chat/:reservationId'),
  DOCTORS: page('Doctors', '/doctors/:categoryId'),
  COLLECTION_DOCTORS: page('CollectionDoctors', '/doctorCollection/:collectionSlug'),
  CLINIC_CHECKOUT: page('ClinicCheckout', '/clinic-checkout/:reservationId/:payed?'),
  CREATE_RESERVATION: page('CreateReservation', '/create-reservation/:doctorVisitTypeId/:categoryId?'),
  MY_RESERVATIONS: page('MyReservations', '/my-reservations/'),
  TRANSACTIONS: page('Transactions', '/transactions'),
  AFTER_BANK: page('AfterBank', '/after-bank/:type/:code'),
  PRODUCT_PDP: page('ProductPDP', '/product/:id'),
  DOCTOR_DETAIL: page('DoctorDetail', '/doctor-detail/:categoryId/:id'),
  ORDER_DETAILS: page('OrderDetails', '/order-details/:code'),
  BASKET_SHIPMENT: page('Shipping', '/basket-shipment/:type?'),
  ASSIGN_BASKET: page('AssignBasket', '/assign-basket/:checkoutId'),
  MY_ORDERS: page('MyOrders', '/my-orders'),
  ADDRESS_DETAIL: page('AddEditAddressDetail', '/address-detail/:id?'),
  BASKET: page('Basket', '/basket'),
  DOCTOR_CATEGORIES: page('DoctorCategories', '/doctor-categories/:departmentId'),
  PRODUCT_CATEGORIES: page('ProductCategories', '/product-categories'),
  NESTED_PRODUCT_CATEGORIES: page('NestedProductCategories', '/nested-product-categories/:categoryId'),
  ANALYSIS: page('Analysis', '/analysis'),
  PRODUCTS: page('Products', '/products/:type/:id'),
  MY_ADDRESSES: page('MyAddresses', '/my-addresses'),
  PRODUCT_SEARCH: page('ProductSearch', '/product-search'),
  E_COMMERCE_CHECKOUT: page('ECommerceCheckout', '/shop-checkout/:orderCode?'),
  E_COMMERCE_SAVED: page('ECommerceSaved', '/shop-saved/'),
  E_COMMERCE_REMIND_ME: page('ECommerceRemindMe', '/shop-remind-me/'),
  PARTNER_QUIZ_RESULT: page('PartnerQuizResult', '/partner-quiz-result/:score'),
  DOCTOR_SEARCH: page('DoctorSearch', '/doctor-search'),
  ASSIST: page('Assist', '/assist'),
};

type Pages = typeof PAGES;
type Tabs = Pages['MAIN_TAB']['STACK'];
type Entry = Pages[keyof Pages] | Tabs[keyof Tabs];
export type TabName = Tabs[keyof Tabs]['COMPONENT'];
export type PageName = Entry['COMPONENT'];

export const TAB_NAMES: TabName[] = Object.values(PAGES.MAIN_TAB.STACK).map(({ COMPONENT }) => COMPONENT);

/** Answers of the splash and states of the navigator that aren't screens. */
export const InitialRouteName = { Initialized: 'Initialized', Default: 'Default' } as const;

/** Open once for each thing that this parameter names: whoever goes there again comes back to that page. */
export const SINGLE_INSTANCE_PAGES: { [name: string]: string | undefined } = {
  [PAGES.CLINIC_CHECKOUT.COMPONENT]: 'reservationId',
};
