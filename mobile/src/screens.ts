/*
 * Builds the table of screens that pairs page names with functions that fetch the screens' code on
 * demand. An import() yields a whole module, so the then picks the one export, and load resolves
 * to the component itself. Story and CommunityPost use loaders imported from elsewhere instead.
 * Three entries, ArticleDetails, ProductPDP and DoctorDetail, also fetch data ahead, from the
 * parameters of the route. Keep screens out of the static imports at the top: a bundler would then
 * put their code in the same chunk as this table, and load would no longer defer anything.
 */
import { encodeUrl } from '@mirvela/data/src/client/path';
import { URLS } from '@mirvela/data/src/client/urls';
import { prefetchPaths } from '@mirvela/data/src/query/prefetch';
import type { ScreenTitleKey } from '@mirvela/i18n';
import type { PageName } from '@mirvela/navigation';
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ScreenResources } from './common/lazyScreen';
import { loadQuestionScreen } from './community/loadQuestionScreen';
import { loadStoryViewer } from './stories/loadStoryViewer';

/**
 * Adds the page's name, title and stack options to the load and prefetchData functions of a
 * screen. A prefetchData function reads its id from the parameters and falls back to '', so a
 * missing one never puts the word "undefined" into a path. For articleId '42', the tail of the
 * article's path is '42/details/'. The one of ProductPDP first imports its own code on demand, and
 * its catch turns a failed import or fetch into undefined, so that a prefetch that fails does not
 * reject. Titles may be absent, as in MainTab and ProductPDP, or shared, as 'DOCTORS' is by two
 * pages.
 */
export type ScreenEntry = ScreenResources & {
  /**
   * The name identifies the page for navigation and need not match the component: 'Shipping' loads
   * BasketShipment, 'Chat' loads ClinicChat and 'ECommerceSaved' loads Saved. A component can
   * therefore be renamed without touching the page name, as long as the import and the then of its
   * line follow. Names must be unique, as React Navigation refuses two screens with one name in a
   * navigator. Two names may still share a module: 'Browser' and 'BrowserLink' import the same one
   * and pick different exports.
   */
  name: PageName;
  /** The translation key of the browser title. */
  title?: ScreenTitleKey;
  /**
   * Left out by all entries but Story, which takes OVERLAY_OPTIONS. Its parts depend on each
   * other: 'transparentModal' keeps the screen below visible, and the transparent contentStyle
   * stops the new screen's own background from covering it. With either one missing, the previous
   * screen would not show through. Switching the gesture off means that a swipe does not dismiss
   * such a screen on iOS.
   */
  options?: NativeStackNavigationOptions;
};

/** For screens that open on top of the previous screen and let it show through. */
const OVERLAY_OPTIONS: NativeStackNavigationOptions = {
  presentation: 'transparentModal',
  animation: 'none',
  gestureEnabled: false,
  contentStyle: { backgroundColor: 'transparent' },
};

/** All screens except the tabs. `vite/getSourcePathsByScreen.mjs` parses these lines, so keep their format. */
// biome-ignore format: one line per entry, to avoid merge conflicts
export const screens: ScreenEntry[] = [
  { name: 'NoInternet', title: 'NO_INTERNET', load: () => import('./shell/screens/NoInternet').then(({ NoInternet }) => NoInternet) },
  { name: 'AboutUs', title: 'ABOUT_US', load: () => import('./shell/screens/AboutUs').then(({ AboutUs }) => AboutUs) },
  { name: 'Notifications', title: 'NOTIFICATIONS', load: () => import('./account/notifications/Notifications').then(({ Notifications }) => Notifications) },
  { name: 'MainTab', load: () => import('./shell/MainTab').then(({ MainTab }) => MainTab) },
  { name: 'Update', title: 'UPDATE', load: () => import('./shell/screens/Update').then(({ Update }) => Update) },
  { name: 'Join', title: 'JOIN', load: () => import('./account/auth/Join').then(({ Join }) => Join) },
  { name: 'Verify', title: 'VERIFY', load: () => import('./account/auth/Verify').then(({ Verify }) => Verify) },
  { name: 'Onboarding', title: 'ONBOARDING', load: () => import('./account/onboarding/Onboarding').then(({ Onboarding }) => Onboarding) },
  { name: 'Browser', title: 'BROWSER', load: () => import('./shell/screens/Browser').then(({ Browser }) => Browser) },
  { name: 'BrowserLink', title: 'BROWSER', load: () => import('./shell/screens/Browser').then(({ BrowserLink }) => BrowserLink) },
  { name: 'Calendar', title: 'CALENDAR', load: () => import('./calendar/Calendar').then(({ Calendar }) => Calendar) },
  { name: 'EditCalendar', title: 'EDIT_CALENDAR', load: () => import('./calendar/EditCalendar').then(({ EditCalendar }) => EditCalendar) },
  { name: 'FrequentSymptoms', title: 'FREQUENT_SYMPTOMS', load: () => import('./cycle/insights/FrequentSymptoms').then(({ FrequentSymptoms }) => FrequentSymptoms) },
  { name: 'Profile', title: 'PROFILE', load: () => import('./account/profile/Profile').then(({ Profile }) => Profile) },
  { name: 'EditProfile', title: 'EDIT_PROFILE', load: () => import('./account/profile/EditProfile').then(({ EditProfile }) => EditProfile) },
  { name: 'EditCycleInfo', title: 'EDIT_CYCLE_INFO', load: () => import('./account/profile/EditCycleInfo').then(({ EditCycleInfo }) => EditCycleInfo) },
  { name: 'AddSymptoms', title: 'ADD_SYMPTOMS', load: () => import('./calendar/symptoms/AddSymptoms').then(({ AddSymptoms }) => AddSymptoms) },
  { name: 'Faq', title: 'FAQ', load: () => import('./support/Faq').then(({ Faq }) => Faq) },
  { name: 'Support', title: 'SUPPORT', load: () => import('./support/Support').then(({ Support }) => Support) },
  { name: 'ArticleComments', title: 'ARTICLE_COMMENTS', load: () => import('./articles/comments/ArticleComments').then(({ ArticleComments }) => ArticleComments) },
  { name: 'AddArticleComment', title: 'ADD_ARTICLE_COMMENTS', load: () => import('./articles/comments/AddArticleComments').then(({ AddArticleComments }) => AddArticleComments) },
  { name: 'ArticleDetails', title: 'ARTICLE_DETAILS', prefetchData: ({ articleId = '' }) => prefetchPaths([URLS.ARTICLE_DETAILS + encodeUrl`${articleId}/details/`]), load: () => import('./articles/details/ArticleDetails').then(({ ArticleDetails }) => ArticleDetails) },
  { name: 'AddToHomeScreen', title: 'ADD_TO_HOME_SCREEN', load: () => import('./shell/screens/AddToHomeScreen').then(({ AddToHomeScreen }) => AddToHomeScreen) },
  { name: 'ReminderDetails', title: 'REMINDER_DETAILS', load: () => import('./account/reminders/ReminderDetails').then(({ ReminderDetails }) => ReminderDetails) },
  { name: 'Reminders', title: 'REMINDERS', load: () => import('./account/reminders/Reminders').then(({ Reminders }) => Reminders) },
  { name: 'SymptomSetting', title: 'SYMPTOM_SETTING', load: () => import('./calendar/symptoms/SymptomSetting').then(({ SymptomSetting }) => SymptomSetting) },
  { name: 'Story', title: 'STORY', options: OVERLAY_OPTIONS, load: loadStoryViewer },
  { name: 'Partner', title: 'PARTNER', load: () => import('./account/partner/Partner').then(({ Partner }) => Partner) },
  { name: 'Pregnancy', title: 'PREGNANCY', load: () => import('./cycle/pregnancy/Pregnancy').then(({ Pregnancy }) => Pregnancy) },
  { name: 'CommunityFaq', title: 'COMMUNITY_FAQ', load: () => import('./community/home/CommunityFaq').then(({ CommunityFaq }) => CommunityFaq) },
  { name: 'CommunityPost', title: 'COMMUNITY_POST', load: loadQuestionScreen },
  { name: 'CommunityThreadDetail', title: 'COMMUNITY_THREAD_DETAIL', load: () => import('./community/thread/CommunityThreadDetail').then(({ CommunityThreadDetail }) => CommunityThreadDetail) },
  { name: 'CommunityCategory', title: 'COMMUNITY_CATEGORY', load: () => import('./community/home/CommunityCategory').then(({ CommunityCategory }) => CommunityCategory) },
  { name: 'CommunityCollection', title: 'COMMUNITY_COLLECTION', load: () => import('./community/home/CommunityCollection').then(({ CommunityCollection }) => CommunityCollection) },
  { name: 'Chat', title: 'CHAT', load: () => import('./telehealth/chat/ClinicChat').then(({ ClinicChat }) => ClinicChat) },
  { name: 'Doctors', title: 'DOCTORS', load: () => import('./telehealth/doctors/Doctors').then(({ Doctors }) => Doctors) },
  { name: 'CollectionDoctors', title: 'DOCTORS', load: () => import('./telehealth/doctors/CollectionDoctors').then(({ CollectionDoctors }) => CollectionDoctors) },
  { name: 'ClinicCheckout', title: 'CLINIC_CHECKOUT', load: () => import('./telehealth/checkout/ClinicCheckout').then(({ ClinicCheckout }) => ClinicCheckout) },
  { name: 'CreateReservation', title: 'CREATE_RESERVATION', load: () => import('./telehealth/booking/CreateReservation').then(({ CreateReservation }) => CreateReservation) },
  { name: 'MyReservations', title: 'MY_RESERVATIONS', load: () => import('./telehealth/visits/MyReservations').then(({ MyReservations }) => MyReservations) },
  { name: 'Transactions', title: 'TRANSACTIONS', load: () => import('./telehealth/wallets/Transactions').then(({ Transactions }) => Transactions) },
  { name: 'AfterBank', title: 'AFTER_BANK', load: () => import('./shell/screens/AfterBank').then(({ AfterBank }) => AfterBank) },
  { name: 'ProductPDP', prefetchData: ({ id = '' }) => import('./shop/pdp/prefetchProduct').then(({ prefetchProduct }) => prefetchProduct(id)).catch(() => undefined), load: () => import('./shop/pdp/ProductPDP').then(({ ProductPDP }) => ProductPDP) },
  { name: 'DoctorDetail', title: 'DOCTOR_DETAIL', prefetchData: ({ id = '' }) => prefetchPaths([URLS.TELEHEALTH_DOCTOR_DETAIL(id)]), load: () => import('./telehealth/doctor/DoctorDetail').then(({ DoctorDetail }) => DoctorDetail) },
  { name: 'OrderDetails', title: 'ORDER_DETAILS', load: () => import('./shop/orders/OrderDetails').then(({ OrderDetails }) => OrderDetails) },
  { name: 'MyOrders', title: 'MY_ORDERS', load: () => import('./shop/orders/MyOrders').then(({ MyOrders }) => MyOrders) },
  { name: 'Shipping', title: 'BASKET_SHIPMENT', load: () => import('./shop/delivery/BasketShipment').then(({ BasketShipment }) => BasketShipment) },
  { name: 'AddEditAddressDetail', title: 'ADDRESS_DETAIL', load: () => import('./shop/addresses/AddEditAddressDetail').then(({ AddEditAddressDetail }) => AddEditAddressDetail) },
  { name: 'ECommerceSaved', title: 'E_COMMERCE_SAVED', load: () => import('./shop/saved/Saved').then(({ Saved }) => Saved) },
  { name: 'DoctorCategories', title: 'DOCTOR_CATEGORIES', load: () => import('./telehealth/home/DoctorCategories').then(({ DoctorCategories }) => DoctorCategories) },
  { name: 'Analysis', title: 'ANALYSIS', load: () => import('./cycle/insights/Analysis').then(({ Analysis }) => Analysis) },
  { name: 'Basket', title: 'BASKET', load: () => import('./shop/basket/Basket').then(({ Basket }) => Basket) },
  { name: 'AssignBasket', title: 'ASSIGN_BASKET', load: () => import('./shop/basket/AssignBasket').then(({ AssignBasket }) => AssignBasket) },
  { name: 'Products', title: 'PRODUCTS', load: () => import('./shop/lists/Products').then(({ Products }) => Products) },
  { name: 'ProductCategories', title: 'PRODUCT_CATEGORIES', load: () => import('./shop/categories/ProductCategories').then(({ ProductCategories }) => ProductCategories) },
  { name: 'NestedProductCategories', title: 'NESTED_PRODUCT_CATEGORIES', load: () => import('./shop/categories/NestedProductCategories').then(({ NestedProductCategories }) => NestedProductCategories) },
  { name: 'MyAddresses', title: 'MY_ADDRESSES', load: () => import('./shop/addresses/MyAddresses').then(({ MyAddresses }) => MyAddresses) },
  { name: 'ProductSearch', title: 'PRODUCT_SEARCH', load: () => import('./shop/search/ProductSearch').then(({ ProductSearch }) => ProductSearch) },
  { name: 'ECommerceCheckout', title: 'E_COMMERCE_CHECKOUT', load: () => import('./shop/payment/ECommerceCheckout').then(({ ECommerceCheckout }) => ECommerceCheckout) },
  { name: 'PartnerQuizResult', title: 'PARTNER_QUIZ_RESULT', load: () => import('./account/partner/PartnerQuizResult').then(({ PartnerQuizResult }) => PartnerQuizResult) },
  { name: 'DoctorSearch', title: 'DOCTOR_SEARCH', load: () => import('./telehealth/doctors/DoctorSearch').then(({ DoctorSearch }) => DoctorSearch) },
  { name: 'Assist', title: 'ASSIST', load: () => import('./assistant/Assist').then(({ Assist }) => Assist) },
];
