import { randomBytes } from 'node:crypto';
import type { FileInfo, Post, PostPayload } from '@mirvela/chat/src/types';
import { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import type { Reservation } from '@mirvela/data/src/telehealth/reservation';
import { TEST_ACCOUNT_ID } from '../../simulation.ts';
import { createFileContent } from './fileContents.ts';

export type Visit = {
  /** Account id of the patient. */
  accountId: string;
  /** `session` isn't stored here. It is created from `channelId` and `chatStatus` for each response. */
  reservation: Omit<Reservation, 'session'>;
  channelId: string;
  /** Missing until the chat of the visit is open. */
  chatStatus?: SessionStatus;
  /** How many more times the app must request the reservation before the chat opens. */
  pollsUntilChatOpens?: number;
  /** The messages of the chat, oldest first. */
  posts: Post[];
  /** The number of posts, including deleted ones. */
  postCount: number;
  /** The number of posts that the patient has seen. All later posts count as unread. */
  seenPostCount: number;
};

const ID_CHARACTERS = 'abcdefghijklmnopqrstuvwxyz234567';

export const createId = () =>
  Array.from(randomBytes(26), (byte) => ID_CHARACTERS[byte % ID_CHARACTERS.length]).join('');

export const TEAM_ID = createId();
export const DOCTOR_USER_ID = createId();
/** User ids of the chat server by account id. The chat server has its own ids. */
const chatUserIds = new Map<string, string>();
export function getChatUserId(accountId: string) {
  const userId = chatUserIds.get(accountId) ?? createId();
  chatUserIds.set(accountId, userId);
  return userId;
}

/** The server posts this text as the doctor when a chat starts. The app reacts to it, but doesn't show it. */
export const CHAT_STARTED_MESSAGE = '__CHAT_STARTED__';

export type StoredFile = { info: FileInfo; channelId: string; getBytes: () => Buffer };
type StoredFiles = Map<string, StoredFile>;
type NewFile = { authorId: string; sentAt: number; name: string; mimeType: string; getBytes: () => Buffer };

/** Stores a file. The patient sees it only after a post refers to it. */
export function storeFile(
  files: StoredFiles,
  visit: Visit,
  { authorId, sentAt, name, mimeType, getBytes }: NewFile,
): StoredFile {
  const info = {
    id: createId(),
    postId: '',
    userId: authorId,
    name,
    mimeType,
    // Read the size only when it is requested, because test files are created as late as possible.
    get size() {
      return getBytes().length;
    },
    createAt: sentAt,
  };
  const file = { info, channelId: visit.channelId, getBytes };
  files.set(info.id, file);
  return file;
}

type NewPost = {
  authorId: string;
  sentAt: number;
  message?: string;
  rootId?: string;
  structuredContent?: PostPayload;
  file?: FileInfo;
};

/** Adds a post to a visit. The patient's own posts count as seen. */
export function addPost(
  visit: Visit,
  { authorId, sentAt, message = '', rootId = '', structuredContent, file }: NewPost,
): Post {
  const id = createId();
  if (file) file.postId = id;
  const post: Post = {
    id,
    type: '',
    message,
    userId: authorId,
    channelId: visit.channelId,
    rootId,
    // Tests freeze the clock. Each post must still be later than the previous one, because the app compares times.
    createAt: Math.max(sentAt, (visit.posts.at(-1)?.createAt ?? 0) + 1),
    metadata: file ? { files: [file] } : {},
    props: structuredContent ? { payload: structuredContent } : {},
  };
  visit.posts.push(post);
  visit.postCount += 1;
  if (authorId !== DOCTOR_USER_ID) visit.seenPostCount += 1;
  return post;
}

const CALL_TEXTS: Record<string, [title: string, description: string]> = {
  failure: ['تماس ناموفق', 'پزشک با شما تماس گرفت، اما پاسخی دریافت نکرد.'],
  unknown: ['تماس نامشخص', 'وضعیت این تماس مشخص نیست.'],
  success: ['تماس موفق', 'تماس شما با پزشک انجام شد.'],
};

/** Creates the content of a post that reports the result of a phone call. Patient and doctor get the same texts. */
export function createPhoneCallContent(callResult: string): PostPayload {
  const [title, description] = CALL_TEXTS[callResult] ?? CALL_TEXTS.unknown ?? [];
  return {
    type: 'phone',
    payload: {
      titlePatient: title,
      titleDoctor: title,
      descriptionPatient: description,
      descriptionDoctor: description,
      status: callResult,
    },
  };
}

const CONVERSATION: [patient: string, doctor: string][] = [
  ['سلام خانم دکتر، وقتتون بخیر.', 'سلام عزیزم، بفرمایید. چطور می‌تونم کمکتون کنم؟'],
  ['دو ماهه که پریودم نامنظم شده.', 'آخرین بار چه روزی شروع شد و چند روز طول کشید؟'],
  ['دوازده روز پیش، پنج روز.', 'فاصله‌اش با دوره قبل چقدر بود؟'],
  ['حدود ۳۹ روز. همیشه ۲۸ روز بود.', 'در این مدت استرس یا تغییر وزن داشتید؟'],
  ['بله، امتحان داشتم و کم می‌خوابیدم.', 'همین می‌تونه دلیلش باشه. دارویی هم مصرف می‌کنید؟'],
  ['فقط قرص آهن، شب‌ها.', 'خوبه. آهن رو با فاصله از چای و لبنیات بخورید.'],
  ['درد زیر شکم هم دارم.', 'از یک تا ده چقدر شدیده؟'],
  ['روز اول هفت، بعدش سه یا چهار.', 'با مسکن معمولی بهتر می‌شه؟'],
  ['با ژلوفن بله.', 'بعد از غذا میل کنید، هر هشت ساعت یکی.'],
  ['کیسه آب گرم اشکالی نداره؟', 'نه، خیلی هم کمک می‌کنه. هر بار بیست دقیقه.'],
  ['آزمایش لازمه؟', 'بله، یک آزمایش تیروئید و پرولاکتین براتون می‌نویسم.'],
  ['باید ناشتا باشم؟', 'بهتره صبح و ناشتا باشید، دو ساعت بعد از بیداری.'],
  ['سونوگرافی چطور؟', 'فعلاً نه. اول جواب آزمایش رو ببینیم.'],
  ['ورزش رو ادامه بدم؟', 'پیاده‌روی و یوگا عالیه، ورزش سنگین رو سبک‌تر کنید.'],
  ['قهوه هم زیاد می‌خورم.', 'تا چند هفته روزی یک فنجان بیشتر نخورید.'],
  ['ممنونم، خیالم راحت‌تر شد.', 'خواهش می‌کنم. نشانه‌ها رو در تقویم ثبت کنید.'],
  ['نتیجه رو همین‌جا بفرستم؟', 'بله، همین‌جا بفرستید تا با هم ببینیم.'],
  ['چشم، حتماً.', 'مراقب خودتون باشید.'],
];

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const DAY_MS = 24 * HOUR_MS;

const MEDICAL_FILE_TEMPLATE = 'سن:\nقد و وزن:\nسابقه بیماری:\nداروهای مصرفی:\nشرح مشکل:';

export type VisitOptions = { status?: SessionStatus; createdTimestamp: number } & Partial<
  Visit['reservation']
>;

export function createVisit(
  code: string,
  { status: chatStatus, createdTimestamp, ...reservation }: VisitOptions,
  accountId = TEST_ACCOUNT_ID,
): Visit {
  return {
    accountId,
    channelId: createId(),
    chatStatus,
    posts: [],
    postCount: 0,
    seenPostCount: 0,
    reservation: {
      code,
      doctor: { firstName: 'سارا', lastName: 'محمدی', departmentName: 'زنان و زایمان' },
      waistUpProfilePicture: '/pictures/sara-600x600.png',
      type: { title: 'متنی', durationSla: 30, shouldShowDuration: true },
      createdAt: new globalThis.Date(createdTimestamp).toISOString(),
      supportContact: '02191000000',
      ...reservation,
    },
  };
}

const REPLY_TO_FIRST_POST = 'سلام دوباره! بله، در خدمتم.';
const UNREAD_MESSAGES = ['جواب آزمایش‌تون رو دیدم، همه چیز طبیعیه.', 'یک ماه دیگه دوباره به من خبر بدید.'];

/**
 * Adds 110 posts from four days, enough for several pages. One of the newest posts replies to the oldest one:
 * the app must show the quoted text before it has loaded the page of the oldest post.
 */
function addLongConversation(visit: Visit, now: number) {
  const postTimes = [28, 28, 27, 27].flatMap((dailyPostCount, day) =>
    Array.from(
      { length: dailyPostCount },
      (_, index) => now - (3 - day) * DAY_MS - (dailyPostCount - index) * MINUTE_MS,
    ),
  );
  const messages = CONVERSATION.flat();
  for (const [index, sentAt] of postTimes.slice(0, -UNREAD_MESSAGES.length).entries()) {
    const authorId = index % 2 ? DOCTOR_USER_ID : getChatUserId(visit.accountId);
    if (index === 1) addPost(visit, { authorId, sentAt, message: CHAT_STARTED_MESSAGE });
    else if (index === 41)
      addPost(visit, { authorId, sentAt, structuredContent: createPhoneCallContent('failure') });
    else if (index === 105)
      addPost(visit, { authorId, sentAt, message: REPLY_TO_FIRST_POST, rootId: visit.posts[0]?.id });
    else addPost(visit, { authorId, sentAt, message: messages[index % messages.length] });
  }
  visit.seenPostCount = visit.postCount;
  for (const message of UNREAD_MESSAGES)
    addPost(visit, { authorId: DOCTOR_USER_ID, sentAt: now - MINUTE_MS, message });
}

/** Adds posts of yesterday and today with every kind of content: texts, replies, files of each type and phone calls. */
function addPostsOfEveryKind(files: StoredFiles, visit: Visit, now: number) {
  const patientId = getChatUserId(visit.accountId);
  let sentAt = now - DAY_MS - 20 * MINUTE_MS;
  const addNextPost = (authorId: string, fields: Partial<NewPost>) => {
    sentAt += MINUTE_MS;
    return addPost(visit, { authorId, sentAt, ...fields });
  };
  const addFilePost = (authorId: string, name: string, rootId?: string) => {
    const { info } = storeFile(files, visit, { authorId, sentAt, name, ...createFileContent(name) });
    return addNextPost(authorId, {
      message: authorId === DOCTOR_USER_ID ? '' : createId(),
      rootId,
      file: info,
    });
  };
  const firstPost = addNextPost(patientId, {
    message: 'سلام خانم دکتر. از دیروز روی دستم لکه‌های قرمز پیدا شده.',
  });
  addNextPost(DOCTOR_USER_ID, { message: CHAT_STARTED_MESSAGE });
  addNextPost(DOCTOR_USER_ID, { message: 'سلام عزیزم.' });
  addNextPost(DOCTOR_USER_ID, { message: 'لطفاً یک عکس در نور روز بفرستید.', rootId: firstPost.id });
  const photoPost = addFilePost(patientId, 'rash-900x1200.png');
  addFilePost(patientId, 'IMG_2041.heic');
  addNextPost(DOCTOR_USER_ID, { message: 'خیلی واضحه، ممنون. خارش هم دارید؟', rootId: photoPost.id });
  addNextPost(DOCTOR_USER_ID, { structuredContent: createPhoneCallContent('failure') });
  addNextPost(DOCTOR_USER_ID, { structuredContent: createPhoneCallContent('unknown') });
  addNextPost(DOCTOR_USER_ID, { structuredContent: createPhoneCallContent('success') });
  sentAt = now - 20 * MINUTE_MS;
  const voicePost = addFilePost(DOCTOR_USER_ID, 'voice-4s.wav');
  addNextPost(patientId, { message: 'شنیدم، حتماً انجام می‌دم.', rootId: voicePost.id });
  addFilePost(patientId, 'answer-4s.wav');
  const reportPost = addFilePost(patientId, 'آزمایش & نتیجه #2.pdf');
  addNextPost(DOCTOR_USER_ID, {
    message: 'همه چیز طبیعیه. اینجا درباره‌اش بخونید: https://example.org/skin.',
    rootId: reportPost.id,
  });
  addFilePost(DOCTOR_USER_ID, '../../report.html');
  addNextPost(patientId, { message: 'ممنونم، خیالم راحت شد.' });
  visit.seenPostCount = visit.postCount;
}

const createFinishedVisits = (visitCount: number, now: number) =>
  Array.from({ length: visitCount }, (_, index) =>
    createVisit(`R${200 + index}`, {
      status: SessionStatus.Finished,
      createdTimestamp: now - (40 + index) * DAY_MS,
    }),
  );

/** Creates one visit for each situation that tests need, and `olderVisitCount` finished visits before them. */
export function createVisits(now: number, files: StoredFiles, olderVisitCount = 0): Visit[] {
  const newVisitOptions = {
    createdTimestamp: now,
    slaDeadline: new globalThis.Date(now + 2 * HOUR_MS).toISOString(),
    medicalFileTemplate: MEDICAL_FILE_TEMPLATE,
  };
  const waitingVisit = createVisit('R100', { status: SessionStatus.WaitingForDoctor, ...newVisitOptions });
  const unopenedVisit = createVisit('R105', newVisitOptions);
  const rulesVoice = {
    authorId: DOCTOR_USER_ID,
    sentAt: now,
    name: 'rules-3s.wav',
    ...createFileContent('rules-3s.wav'),
  };
  waitingVisit.reservation.rulesVoiceId = storeFile(files, waitingVisit, rulesVoice).info.id;
  const ongoingVisit = createVisit('R101', {
    status: SessionStatus.Chatting,
    createdTimestamp: now - 4 * DAY_MS,
  });
  addLongConversation(ongoingVisit, now);
  const finishedVisit = createVisit('R102', {
    status: SessionStatus.Finished,
    createdTimestamp: now - 10 * DAY_MS,
    surveySlug: 'visit',
  });
  for (const [index, message] of CONVERSATION.slice(0, 6).flat().entries()) {
    const sentAt = now - 10 * DAY_MS + index * MINUTE_MS;
    addPost(finishedVisit, {
      authorId: index % 2 ? DOCTOR_USER_ID : getChatUserId(TEST_ACCOUNT_ID),
      sentAt,
      message,
    });
  }
  finishedVisit.seenPostCount = finishedVisit.postCount;
  const canceledVisit = createVisit('R103', {
    status: SessionStatus.Canceled,
    createdTimestamp: now - 20 * DAY_MS,
  });
  const visitWithEveryPostKind = createVisit('R104', {
    status: SessionStatus.Chatting,
    createdTimestamp: now - DAY_MS,
  });
  addPostsOfEveryKind(files, visitWithEveryPostKind, now);
  const archivedVisit = createVisit('R106', {
    status: SessionStatus.Archived,
    createdTimestamp: now - 30 * DAY_MS,
  });
  return [
    waitingVisit,
    ongoingVisit,
    finishedVisit,
    canceledVisit,
    visitWithEveryPostKind,
    unopenedVisit,
    archivedVisit,
    ...createFinishedVisits(olderVisitCount, now),
  ];
}
