export type ScreenDefinition = {
  /** The screen's name in React Navigation. */
  COMPONENT: string;
  /** The URL path of the screen. ":name" is a parameter, ":name?" an optional one. */
  PATH: string;
  /** Nested screens, such as the tabs of the main screen. */
  STACK?: Record<string, ScreenDefinition>;
};

const definePage = <Name extends string, Path extends string>(COMPONENT: Name, PATH: Path) => ({
  COMPONENT,
  PATH,
});

/** All screens of the app. If a URL matches several paths, the first one in this list wins. */
export const PAGES = {
  SPLASH: definePage('Splash', '/splash'),
  NO_INTERNET: definePage('NoInternet', '/no-internet'),
  UPDATE: definePage('Update', '/update'),
  JOIN: definePage('Join', '/join'),
  VERIFY: definePage('Verify', '/verify/:data/:inputType/:actionType?'),
  MAIN_TAB: {
    ...definePage('MainTab', '/'),
    STACK: {
      HOME: definePage('Home', '/home'),
      E_COMMERCE: definePage('ECommerce', '/shop'),
      TELEHEALTH: definePage('Telehealth', '/telehealth'),
      COMMUNITY: definePage('Community', '/community'),
      ARTICLES: definePage('Articles', '/articles'),
    },
  },
  BROWSER: definePage('Browser', '/browser/:type/:id?'),
  BROWSER_LINK: definePage('BrowserLink', '/browser-link/:url'),
  ONBOARDING: definePage('Onboarding', '/onboarding/:isFirst?'),
  ADD_SYMPTOMS: definePage('AddSymptoms', '/add-symptoms/:date?'),
  PROFILE: definePage('Profile', '/profile'),
  EDIT_PROFILE: definePage('EditProfile', '/edit-profile'),
  EDIT_CYCLE_INFO: definePage('EditCycleInfo', '/edit-cycle-info'),
  NOTIFICATIONS: definePage('Notifications', '/notifications'),
  CALENDAR: definePage('Calendar', '/calendar'),
  EDIT_CALENDAR: definePage('EditCalendar', '/edit-calendar/:isStartPeriod?/:calendarType?'),
  FREQUENT_SYMPTOMS: definePage('FrequentSymptoms', '/frequent-symptoms'),
  ABOUT_US: definePage('AboutUs', '/about-us'),
  FAQ: definePage('Faq', '/faq'),
  SUPPORT: definePage('Support', '/support'),
  ARTICLE_COMMENTS: definePage('ArticleComments', '/article-comments/:articleId'),
  ADD_ARTICLE_COMMENTS: definePage('AddArticleComment', '/add-article-comment/:articleId'),
  ARTICLE_DETAILS: definePage('ArticleDetails', '/article-details/:articleId'),
  REMINDERS: definePage('Reminders', '/reminders'),
  STORY: definePage('Story', '/story/:storyId'),
  ADD_TO_HOME_SCREEN: definePage('AddToHomeScreen', '/add-to-home-screen'),
  REMINDER_DETAILS: definePage('ReminderDetails', '/reminder-details/:reminderId?'),
  SYMPTOM_SETTING: definePage('SymptomSetting', '/symptom-setting'),
  PARTNER: definePage('Partner', '/partner'),
  PREGNANCY: definePage('Pregnancy', '/pregnancy'),
  COMMUNITY_CATEGORY: definePage('CommunityCategory', '/community-category/:slug'),
  COMMUNITY_POST: definePage('CommunityPost', '/community-post/:questionId'),
  COMMUNITY_FAQ: definePage('CommunityFaq', '/community-faq/:questionId/:faqId'),
  COMMUNITY_THREAD_DETAIL: definePage('CommunityThreadDetail', '/community-thread/:commentId'),
  COMMUNITY_COLLECTION: definePage('CommunityCollection', '/community-collection/:sectionId'),
  CHAT: definePage('Chat', '/chat/:reservationId'),
  DOCTORS: definePage('Doctors', '/doctors/:categoryId'),
  COLLECTION_DOCTORS: definePage('CollectionDoctors', '/doctorCollection/:collectionSlug'),
  CLINIC_CHECKOUT: definePage('ClinicCheckout', '/clinic-checkout/:reservationId/:payed?'),
  CREATE_RESERVATION: definePage('CreateReservation', '/create-reservation/:doctorVisitTypeId/:categoryId?'),
  MY_RESERVATIONS: definePage('MyReservations', '/my-reservations/'),
  TRANSACTIONS: definePage('Transactions', '/transactions'),
  AFTER_BANK: definePage('AfterBank', '/after-bank/:type/:code'),
  PRODUCT_PDP: definePage('ProductPDP', '/product/:id'),
  DOCTOR_DETAIL: definePage('DoctorDetail', '/doctor-detail/:categoryId/:id'),
  ORDER_DETAILS: definePage('OrderDetails', '/order-details/:code'),
  BASKET_SHIPMENT: definePage('Shipping', '/basket-shipment/:type?'),
  ASSIGN_BASKET: definePage('AssignBasket', '/assign-basket/:checkoutId'),
  MY_ORDERS: definePage('MyOrders', '/my-orders'),
  ADDRESS_DETAIL: definePage('AddEditAddressDetail', '/address-detail/:id?'),
  BASKET: definePage('Basket', '/basket'),
  DOCTOR_CATEGORIES: definePage('DoctorCategories', '/doctor-categories/:departmentId'),
  PRODUCT_CATEGORIES: definePage('ProductCategories', '/product-categories'),
  NESTED_PRODUCT_CATEGORIES: definePage('NestedProductCategories', '/nested-product-categories/:categoryId'),
  ANALYSIS: definePage('Analysis', '/analysis'),
  PRODUCTS: definePage('Products', '/products/:type/:id'),
  MY_ADDRESSES: definePage('MyAddresses', '/my-addresses'),
  PRODUCT_SEARCH: definePage('ProductSearch', '/product-search'),
  E_COMMERCE_CHECKOUT: definePage('ECommerceCheckout', '/shop-checkout/:orderCode?'),
  E_COMMERCE_SAVED: definePage('ECommerceSaved', '/shop-saved/'),
  E_COMMERCE_REMIND_ME: definePage('ECommerceRemindMe', '/shop-remind-me/'),
  PARTNER_QUIZ_RESULT: definePage('PartnerQuizResult', '/partner-quiz-result/:score'),
  DOCTOR_SEARCH: definePage('DoctorSearch', '/doctor-search'),
  ASSIST: definePage('Assist', '/assist'),
};

type Pages = typeof PAGES;
type Tabs = Pages['MAIN_TAB']['STACK'];
type ScreenEntry = Pages[keyof Pages] | Tabs[keyof Tabs];
export type TabName = Tabs[keyof Tabs]['COMPONENT'];
export type PageName = ScreenEntry['COMPONENT'];

export const TAB_NAMES: TabName[] = Object.values(PAGES.MAIN_TAB.STACK).map(({ COMPONENT }) => COMPONENT);

/**
 * States of the app's start. Despite the name, these are no routes or screens. `Initialized`: the data of a signed-in
 * user is loaded. `Default`: the startup is finished and all screens can be opened.
 */
export const InitialRouteName = { Initialized: 'Initialized', Default: 'Default' } as const;

/**
 * These screens must not be open twice for the same record: opening one again returns to the open copy. Each value is
 * the name of the screen parameter that contains the record's id.
 */
export const ID_PARAMS_OF_UNIQUE_SCREENS: { [name: string]: string | undefined } = {
  [PAGES.CLINIC_CHECKOUT.COMPONENT]: 'reservationId',
};
