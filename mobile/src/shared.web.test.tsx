/*
 * Checks the exports of ./shared against two tables, one for components and one for constants,
 * functions and hooks. Sample data is defined first and reused in both, so a value given to a
 * component often returns as an expected result elsewhere. The tables, a wrapper with the needed
 * contexts and canned server answers then go to testEntry, which gets the whole module as well.
 * Types matter as much as results here: the samples are typed with the props of the components, so
 * a renamed prop shows up in the type check.
 */
import type { AttachmentProps } from '@mirvela/chat/src/files/Attachment';
import type { MessageBubbleProps } from '@mirvela/chat/src/items/Bubble';
import { MattermostProvider } from '@mirvela/chat/src/MattermostProvider';
import type { ChatItem, ReplyTarget } from '@mirvela/chat/src/types';
import type { WalletTransaction } from '@mirvela/data/src/payment/types';
import { Date } from '@mirvela/date';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import type { ReactNode } from 'react';
import {
  type ComponentTable,
  expectMethods,
  mockServers,
  Providers,
  testEntry,
  type ValueTable,
} from '../tests/entryTables';
import * as shared from './shared';

// Other programs pass these props and arguments. If a test or a type check fails here after a renaming, undo the
// renaming.

const doNothing = () => {};
/**
 * Stands in for callbacks that must return a promise, such as onSend and the action of
 * deletePress.
 */
const wait = async () => {};
/**
 * Used as a ref, so React calls it with the handle on mount, which opens the sheet at once. On
 * unmount React may pass null, hence the optional call.
 */
const openSheet = (sheet: BottomSheetHandle | null) => sheet?.present();
const style = { margin: 1 };
/**
 * Also serves as an expected text where a component has to output the picture's address, as in
 * PostDetail and PlpSubCategoryItem.
 */
const picture = 'https://files/a.png';

/**
 * Equals what toReplyTarget must make of the message below for the user 'me': id, type and preview
 * are kept, and rootUserId 'me' turns into isMine: true. Change the two together.
 */
const replyTarget: ReplyTarget = { id: 'A', type: 'message', preview: 'پیام قبلی', isMine: true };
const bubble: MessageBubbleProps = {
  itemType: 'sent',
  time: '10:20',
  hasMoreGap: true,
  replyTo: replyTarget,
  onReplyPress: doNothing,
  replyPress: doNothing,
  deletePress: { action: wait, loading: false },
  chatStatus: 'chatting',
  highlighted: true,
};
/**
 * Holds the fields of an upload too, although the mode is 'download', so that the type check
 * covers their names. FileItem, ImageItem, VoiceItem and useFileUploadDownload all take this
 * object.
 */
const download: AttachmentProps = {
  ...bubble,
  mode: 'download',
  fileId: 'F',
  name: 'آزمایش.pdf',
  channelId: 'C',
  identifier: 'U',
  uploadData: 'data:,',
  rootId: 'A',
  onError: doNothing,
  onSuccess: doNothing,
};
/**
 * The value table reads this one in four ways: its key is 'B', its type 'message:reply', its reply
 * source describes the message itself, and its reply target describes the quoted message 'A'.
 */
const message: ChatItem = {
  type: 'message',
  data: {
    id: 'B',
    type: '',
    message: 'سلام',
    userId: 'me',
    channelId: 'C',
    rootId: '',
    createAt: 1,
  },
  replyTo: { id: 'A', rootUserId: 'me', type: 'message', preview: 'پیام قبلی' },
};
/**
 * Shared by ChatFooter and SurveyDoctorHeaderComponent. Only the latter looks for the two names
 * and the category in its output.
 */
const surveyHeaderData = {
  categoryName: 'زنان',
  doctorFirstName: 'لیلا',
  doctorLastName: 'کریمی',
  doctorWaistUpPhoto: picture,
};
/**
 * The values differ from each other so that a match points to one field: 'T99' can only come from
 * trackingCode and 'O77' only from orderId.
 */
const transaction: WalletTransaction = {
  id: 1,
  amount: 500,
  description: 'شارژ کیف',
  createdAt: '2025-12-22T10:00:00',
  transactionType: 'deposit',
  trackingCode: 'T99',
  orderId: 'O77',
};
/**
 * Spread into both PostCard and PostDetail. PostCard has to show totalComments as '4', as well as
 * the names of the department and the category.
 */
const question = {
  id: 1,
  subject: 'خواب نوزاد',
  totalComments: 4,
  department: { brief: 'کودکان', thumbnailUrl: picture },
  categoryInfo: { title: 'مادری', primaryColor: 'red', secondaryColor: 'white' },
};
/**
 * The picture sits in the metadata under the key 'small_icon', and ProductsPlpSubCategories is
 * expected to output its address.
 */
const categories = [{ id: '1', name: 'مو', metadata: [{ key: 'small_icon', value: picture }] }];
/**
 * Serves as filter choices and as sort orders. SortFilterBar gets both as its filter and must show
 * '2', and it gets choices[1] as its sort and must show the second label.
 */
const choices = [
  { label: 'تازه', value: 'new' },
  { label: 'قدیمی', value: 'old' },
];
/**
 * The const assertion keeps type as the literal 'ChoiceFilter'. Without it, the property would
 * widen to string.
 */
const filter = { type: 'ChoiceFilter', label: 'جنسیت', showInBar: true, showInModal: true, choices } as const;
/**
 * The wrapper below provides this object as context, and usePlpFilterSortContext must return an
 * equal one. The key 'gender' ties its parts together: it names the filter, the active filter and
 * the filterKey passed to FilterBarComponent and BaseFilterPopup. The modal is marked as open,
 * because PlpFiltersModal has no prop here to open it.
 */
const filterState = {
  filters: { gender: { ...filter, choices } },
  sorts: choices,
  selectedFilters: {},
  setSelectedFilters: doNothing,
  sortBy: 'new',
  setSortBy: doNothing,
  isFilterModalOpen: true,
  setIsFilterModalOpen: doNothing,
  showSortBottomSheet: true,
  setShowSortBottomSheet: doNothing,
  activeFilterKey: 'gender',
  setActiveFilterKey: doNothing,
  selectedFilterForSearching: null,
  setSelectedFilterForSearching: doNothing,
};

/**
 * Each key is the name of an export. Its list starts with the props, and the strings after them
 * must occur in the output. Strings such as '<h2', '<hr' and 'textarea' show that markup counts,
 * not just visible text. A few rows pin down a choice: CallItem gets texts for doctor and patient,
 * and the patient's are expected. AdaptiveText gets children and HTML, and the HTML is expected.
 * DateItem gets 22 December 2025, the first day of the Persian month Dey, whose name it must show.
 */
const COMPONENTS: ComponentTable<typeof shared> = {
  // Chat
  MessageItem: [
    { ...bubble, message: 'سلام', onLinkPress: doNothing, getLinkHref: String },
    'سلام',
    '10:20',
    'پیام قبلی',
  ],
  FileItem: [download, 'آزمایش.pdf', '10:20', 'پیام قبلی'],
  ImageItem: [download, 'آزمایش.pdf', '10:20', 'پیام قبلی'],
  VoiceItem: [{ ...download, onVoicePlay: doNothing, style }, '10:20', 'پیام قبلی'],
  CallItem: [
    {
      itemType: 'received',
      time: '10:20',
      hasMoreGap: true,
      titleDoctor: 'تماس پزشک',
      titlePatient: 'تماس بیمار',
      descriptionDoctor: 'شرح پزشک',
      descriptionPatient: 'شرح بیمار',
      status: 'failure',
    },
    'تماس بیمار',
    'شرح بیمار',
    '10:20',
  ],
  DateItem: [{ date: Date('2025-12-22') }, 'دی'],
  DownloadNoticeItem: [{}, 'یک هفته'],
  QuotedMessage: [{ type: 'message', preview: 'پیام قبلی', isMine: true, onPress: doNothing }, 'پیام قبلی'],
  ReplyBanner: [{ target: replyTarget, onCancel: doNothing }, 'پیام قبلی'],
  SwipeToReply: [{ children: <hr />, onReply: doNothing, enabled: true, recycleKey: 'A' }, '<hr'],
  ImagePreviewProvider: [{ maxContainerWidth: 600, children: 'چت' }, 'چت'],
  UploadContext: [
    { value: { items: [], uploadItem: doNothing, uploadItems: doNothing }, children: 'چت' },
    'چت',
  ],
  UploadContextProvider: [
    { ref: expectMethods('removeItem'), posts: [message], children: (items) => `بارگذاری ${items.length}` },
    'بارگذاری 0',
  ],
  ChatIntro: [
    {
      rulesVoiceId: 'F',
      medicalFileTemplate: 'سن: ',
      onCopyPress: doNothing,
      slaDeadline: '2099-01-01T00:00:00',
      creationDate: '2025-12-22T10:00:00',
    },
    'سن: ',
  ],
  ChatInput: [
    {
      onSend: wait,
      onPickFile: doNothing,
      isSpecialist: true,
      onVoiceSend: wait,
      replyTo: replyTarget,
      onCancelReply: doNothing,
    },
    'textarea',
    'پیام قبلی',
  ],
  ChatFooter: [
    {
      ref: expectMethods('setText', 'setReply'),
      channelId: 'C',
      status: 'chatting',
      isSpecialist: false,
      orderNumber: 'R',
      surveySlug: 's',
      surveyHeaderData,
      onMessageSent: doNothing,
    },
    'textarea',
  ],
  ChatOptionsBottomSheet: [
    { ref: openSheet, supportPhone: '02100000000', orderNumber: 'R', sessionStatus: 'chatting' },
    'پشتیبانی',
  ],

  // Surveys
  SurveyModal: [
    {
      isOpen: true,
      onClose: doNothing,
      surveySlug: 's',
      integrationMeta: { code: 'R' },
      headerComponent: 'سربرگ',
      onComplete: doNothing,
      maxContainerWidth: 600,
    },
    'سربرگ',
    'راضی بودی؟',
  ],
  SurveyDoctorHeaderComponent: [{ data: surveyHeaderData }, 'لیلا', 'کریمی', 'زنان'],

  // Sheets, texts and ratings
  ConfirmBottomSheet: [
    {
      ref: openSheet,
      title: 'حذف پیام',
      titleSize: 16,
      description: 'مطمئنی؟',
      confirm: { text: 'آری', action: doNothing, loading: false },
      dismiss: { text: 'خیر', action: doNothing, loading: false },
    },
    'حذف پیام',
    'مطمئنی؟',
    'آری',
    'خیر',
  ],
  OptionsBottomSheet: [
    {
      ref: openSheet,
      title: 'گزینه‌ها',
      options: [{ icon: 'Delete', text: 'پاک کن', onPress: doNothing, danger: true }],
    },
    'گزینه‌ها',
    'پاک کن',
  ],
  SortBottomSheet: [
    { ref: openSheet, items: choices, selectedItem: choices[0], setSelected: doNothing },
    'تازه',
    'قدیمی',
  ],
  FilterBottomSheet: [
    { ref: openSheet, items: choices, selectedFilters: choices, submit: doNothing },
    'تازه',
    'قدیمی',
  ],
  SortFilterBar: [
    {
      prepend: 'راست',
      isFilterable: true,
      isSortable: true,
      filter: choices,
      setFilter: doNothing,
      sort: choices[1],
      setSort: doNothing,
      filterItems: choices,
      sortItems: choices,
      style,
    },
    'راست',
    'قدیمی',
    '2',
  ],
  AdaptiveText: [
    {
      as: 'h2',
      webStyle: { color: 'red' },
      nativeStyle: style,
      children: 'متن',
      dangerouslySetInnerHTML: '<b>پررنگ</b>',
    },
    '<h2',
    'red',
    'پررنگ</b>',
  ],
  Rating: [
    {
      rating: 3.5,
      mode: 'multi',
      maxStars: 5,
      iconSize: 20,
      iconColor: 'red',
      flip: true,
      bordered: true,
      outlinedIcon: true,
      hasNumber: true,
      style,
      textStyle: style,
    },
    '3.5',
  ],
  TagsScroller: [
    {
      items: [{ id: 1, label: 'معرفی' }],
      activeItem: 1,
      onItemPress: doNothing,
      show: true,
      hasBottomPadding: true,
      style,
    },
    'معرفی',
  ],

  // Community
  PostCard: [
    { ...question, hideCategory: false, onPress: doNothing, href: '/question', style },
    'خواب نوزاد',
    'کودکان',
    'مادری',
    '4',
  ],
  PostDetail: [
    {
      ...question,
      banner: picture,
      description: 'شب‌ها بیدار است',
      faq: { id: 1, subject: 'پرسش رایج' },
      registrationDate: '2025-12-22T10:00:00',
      goToFaqs: doNothing,
      maxContainerWidth: 600,
      hasHorizontalPadding: false,
    },
    'خواب نوزاد',
    'شب‌ها بیدار است',
    'پرسش رایج',
    picture,
  ],
  Category: [
    {
      icon: 'Calendar',
      color: 'red',
      backgroundColor: 'white',
      title: 'مادری',
      iconSize: 20,
      onPress: doNothing,
      href: '/category',
      style,
      iconWrapperStyle: style,
      textStyle: style,
    },
    'مادری',
  ],

  // Shop
  MobileBreadcrumb: [
    { breadcrumb: [{ label: 'خانه', link: '/e-commerce' }, { label: 'مو' }], style },
    'خانه',
    'مو',
  ],
  ProductsPlpSubCategories: [
    { categories, getItemUrl: () => '/', onPressItem: doNothing, style },
    'مو',
    picture,
  ],
  PlpSubCategoryItem: [{ image: picture, label: 'مو', href: '/', onPress: doNothing, style }, 'مو', picture],
  ProductSeller: [{ name: 'نارین', title: 'فروشنده', iconSize: 20 }, 'نارین', 'فروشنده'],
  OriginalBadge: [{}, 'اصل'],
  HtmlText: [{ html: '<b>نرم</b>', style, rtl: true }, 'نرم</b>', 'rtl'],
  RichTextRenderer: [
    {
      richText: JSON.stringify({ blocks: [{ type: 'header', data: { text: 'ترکیبات', level: 2 } }] }),
      textStyle: style,
      containerStyle: style,
    },
    'ترکیبات',
  ],

  // Clinic
  DoctorCategoryCard: [
    {
      data: { id: 1, name: 'زنان', tagNames: ['بارداری'], thumbnail: [picture], hasOnlineDoctor: true },
      onPress: doNothing,
      href: '/doctors',
    },
    'زنان',
    'بارداری',
  ],
  TagChips: [{ tagItems: ['بارداری'] }, 'بارداری'],
  SortFilterContext: [{ value: filterState, children: 'فهرست' }, 'فهرست'],
  SortFilterContextProvider: [
    {
      value: { filters: filterState.filters, sorts: choices },
      defaultFilters: { gender: 'new', ordering: 'old' },
      onFiltersChange: doNothing,
      onSortChange: doNothing,
      children: 'فهرست',
    },
    'فهرست',
  ],
  PLPSortFilterBar: [{ style, horizontalPadding: true, maxContainerWidth: 600 }, 'جنسیت', 'تازه'],
  FilterBarComponent: [{ filterKey: 'gender' }, 'جنسیت'],
  BaseFilterPopup: [
    { filterKey: 'gender', filter: filterState.filters.gender, showTitle: true },
    'جنسیت',
    'تازه',
  ],
  SortFilterPopup: [{}, 'قدیمی'],
  PlpFiltersModal: [{ maxContainerWidth: 600 }, 'جنسیت', 'قدیمی'],
  Wallet: [
    { data: { paymentParameter: 'use_wallet', icon: picture, title: 'هدیه', balance: 50 } },
    'هدیه',
    '50',
  ],
  TransactionItem: [{ item: transaction, setSelectedData: doNothing }, 'شارژ کیف', '500'],
  TransactionBottomSheet: [
    { ref: openSheet, item: transaction, onDismiss: doNothing, webOnly: true },
    'T99',
    'O77',
  ],
};

/**
 * The two become parent and child in the test of flattenCategoryParentsTree, which must return
 * them with the parent first: [skin, face].
 */
const skin = { id: '1', name: 'پوست', slug: 'skin' };
const face = { id: '2', name: 'صورت', slug: 'face' };

/**
 * Each entry pairs a function with the result expected from it. The calls are wrapped in functions
 * so that nothing runs while the table is built, which the hooks among them need: React allows a
 * hook only during a render. Results that cannot be fixed in advance are matched by kind, as with
 * expect.any(String) for an upload identifier. The data URI for dataURItoBlob ends in one base64
 * group of four characters, two of them padding, which leaves one byte and so a size of 1.
 */
const VALUES: ValueTable<typeof shared> = {
  MAX_UPLOAD_FILES: [() => shared.MAX_UPLOAD_FILES, 8],
  REPLYABLE_TYPES: [() => shared.REPLYABLE_TYPES, ['message', 'file', 'image', 'voice']],
  fa: [() => shared.fa.COMPONENTS.E_COMMERCE.ORIGINAL_BADGE.TITLE, 'اصل'],
  getChatItemKey: [() => shared.getChatItemKey(message, 0), 'B'],
  getChatItemType: [() => shared.getChatItemType(message), 'message:reply'],
  toReplySource: [
    () => shared.toReplySource(message, 'me'),
    { id: 'B', type: 'message', preview: 'سلام', isMine: true },
  ],
  toReplyTarget: [() => shared.toReplyTarget(message, 'me'), replyTarget],
  createUploadIdentifier: [() => shared.createUploadIdentifier(), expect.any(String)],
  dataURItoBlob: [() => shared.dataURItoBlob('data:text/plain;base64,YQ==').size, 1],
  saveFile: [
    () => shared.saveFile({ uri: 'data:text/plain;base64,YQ==', mimeType: 'text/plain', size: 1 }, 'a.txt'),
    expect.any(Promise),
  ],
  useFileUploadDownload: [
    () => shared.useFileUploadDownload(download, doNothing, doNothing),
    expect.objectContaining({
      isLoading: false,
      isError: false,
      isSuccess: false,
      canceled: false,
      progress: 0,
      refetch: expect.any(Function),
      cancel: expect.any(Function),
      handlePress: expect.any(Function),
    }),
  ],
  useUploadContext: [
    () => shared.useUploadContext(),
    { items: [], uploadItem: expect.any(Function), uploadItems: expect.any(Function) },
  ],
  usePlpFilterSortContext: [() => shared.usePlpFilterSortContext(), filterState],
  flattenCategoryParentsTree: [
    () => shared.flattenCategoryParentsTree({ ...face, parent: skin }),
    [skin, face],
  ],
};

/**
 * Supplies the contexts that props do not cover. SortFilterPopup gets no props at all and
 * PLPSortFilterBar only layout ones, so the labels expected of them have to come from filterState.
 */
const ChatAndFilterProviders = ({ children }: { children: ReactNode }) => (
  <Providers>
    <MattermostProvider>
      <shared.SortFilterContext value={filterState}>{children}</shared.SortFilterContext>
    </MattermostProvider>
  </Providers>
);

/**
 * The 's' in the path is the surveySlug given to SurveyModal, and the text of the question is one
 * of the strings expected there. Change the slug or the question in both places.
 */
const RESPONSES = {
  'survey/v1/s/start/': {
    responseId: 1,
    nextQuestion: { id: 1, questionType: 'single', text: 'راضی بودی؟', choices: [{ id: 1, text: 'آری' }] },
  },
};

// Sets the answers up again before each test.
beforeEach(() => mockServers(RESPONSES));

// Comes last because the tables and the wrapper are constants, which cannot be read before their
// definitions have run.
testEntry(shared, COMPONENTS, VALUES, ChatAndFilterProviders);
