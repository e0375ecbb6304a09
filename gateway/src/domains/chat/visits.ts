import { randomBytes } from 'node:crypto';
import type { FileInfo, Post, PostPayload } from '@mirvela/chat/src/types';
import { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import type { Reservation } from '@mirvela/data/src/telehealth/reservation';
import { SEED_ACCOUNT } from '../../world.ts';
import { createFileContent } from './fileContents.ts';

export type Visit = {
  /** Account id of the patient. */
  account: string;
  /** Stored without `session`, which responses build from `channelId` and `status`. */
  reservation: Omit<Reservation, 'session'>;
  channelId: string;
  /** Missing until the chat of the visit is open. */
  status?: SessionStatus;
  /** How many more times the app must request the reservation before the chat opens. */
  pollsUntilOpen?: number;
  /** Oldest first. */
  posts: Post[];
  /** Includes deleted posts. */
  postCount: number;
  /** How many posts the patient has seen. The rest counts as unread. */
  seenCount: number;
};

const ID_CHARACTERS = 'abcdefghijklmnopqrstuvwxyz234567';

export const makeId = () =>
  Array.from(randomBytes(26), (byte) => ID_CHARACTERS[byte % ID_CHARACTERS.length]).join('');

export const TEAM_ID = makeId();
export const DOCTOR_USER_ID = makeId();
/** Account ids mapped to user ids of the chat server, which has its own ids. */
const chatUserIds = new Map<string, string>();
export function getChatUserId(account: string) {
  const userId = chatUserIds.get(account) ?? makeId();
  chatUserIds.set(account, userId);
  return userId;
}

/** The server posts this text as the doctor when a chat starts. The app reacts to it, but doesn't show it. */
export const CHAT_STARTED_MESSAGE = '__CHAT_STARTED__';

export type StoredFile = { info: FileInfo; channelId: string; bytes: Buffer };
type StoredFiles = Map<string, StoredFile>;
type NewFile = { authorId: string; sentAt: number; name: string; mimeType: string; bytes: Buffer };

/** Stores a file. The patient sees it only after a post refers to it. */
export function storeFile(
  files: StoredFiles,
  visit: Visit,
  { authorId, sentAt, name, mimeType, bytes }: NewFile,
): StoredFile {
  const info = {
    id: makeId(),
    postId: '',
    userId: authorId,
    name,
    mimeType,
    size: bytes.length,
    createAt: sentAt,
  };
  const file = { info, channelId: visit.channelId, bytes };
  files.set(info.id, file);
  return file;
}

type NewPost = {
  authorId: string;
  sentAt: number;
  message?: string;
  rootId?: string;
  payload?: PostPayload;
  file?: FileInfo;
};

/** Adds a post to a visit. The patient's own posts count as seen. */
export function addPost(
  visit: Visit,
  { authorId, sentAt, message = '', rootId = '', payload, file }: NewPost,
): Post {
  const id = makeId();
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
    props: payload ? { payload } : {},
  };
  visit.posts.push(post);
  visit.postCount += 1;
  if (authorId !== DOCTOR_USER_ID) visit.seenCount += 1;
  return post;
}

const CALL_TEXTS: Record<string, [title: string, description: string]> = {
  failure: ['تماس ناموفق', 'پزشک با شما تماس گرفت، اما پاسخی دریافت نکرد.'],
  unknown: ['تماس نامشخص', 'وضعیت این تماس مشخص نیست.'],
  success: ['تماس موفق', 'تماس شما با پزشک انجام شد.'],
};

/** Creates the content of a post that reports the result of a phone call. Patient and doctor get the same texts. */
export function createCallPayload(status: string): PostPayload {
  const [title, description] = CALL_TEXTS[status] ?? CALL_TEXTS.unknown ?? [];
  return {
    type: 'phone',
    payload: {
      titlePatient: title,
      titleDoctor: title,
      descriptionPatient: description,
      descriptionDoctor: description,
      status,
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

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

const MEDICAL_FILE_TEMPLATE = 'سن:\nقد و وزن:\nسابقه بیماری:\nداروهای مصرفی:\nشرح مشکل:';

export type VisitOptions = { status?: SessionStatus; created: number } & Partial<Visit['reservation']>;

export function makeVisit(
  code: string,
  { status, created, ...reservation }: VisitOptions,
  account = SEED_ACCOUNT,
): Visit {
  return {
    account,
    channelId: makeId(),
    status,
    posts: [],
    postCount: 0,
    seenCount: 0,
    reservation: {
      code,
      doctor: { firstName: 'سارا', lastName: 'محمدی', departmentName: 'زنان و زایمان' },
      waistUpProfilePicture: '/pictures/sara-600x600.png',
      type: { title: 'متنی', durationSla: 30, shouldShowDuration: true },
      createdAt: new globalThis.Date(created).toISOString(),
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
  const times = [28, 28, 27, 27].flatMap((count, day) =>
    Array.from({ length: count }, (_, index) => now - (3 - day) * DAY - (count - index) * MINUTE),
  );
  const lines = CONVERSATION.flat();
  for (const [index, sentAt] of times.slice(0, -UNREAD_MESSAGES.length).entries()) {
    const authorId = index % 2 ? DOCTOR_USER_ID : getChatUserId(visit.account);
    if (index === 1) addPost(visit, { authorId, sentAt, message: CHAT_STARTED_MESSAGE });
    else if (index === 41) addPost(visit, { authorId, sentAt, payload: createCallPayload('failure') });
    else if (index === 105)
      addPost(visit, { authorId, sentAt, message: REPLY_TO_FIRST_POST, rootId: visit.posts[0]?.id });
    else addPost(visit, { authorId, sentAt, message: lines[index % lines.length] });
  }
  visit.seenCount = visit.postCount;
  for (const message of UNREAD_MESSAGES)
    addPost(visit, { authorId: DOCTOR_USER_ID, sentAt: now - MINUTE, message });
}

/** Adds posts of yesterday and today with every kind of content: texts, replies, files of each type and phone calls. */
function addPostsOfEveryKind(files: StoredFiles, visit: Visit, now: number) {
  const patientId = getChatUserId(visit.account);
  let sentAt = now - DAY - 20 * MINUTE;
  const addNextPost = (authorId: string, fields: Partial<NewPost>) => {
    sentAt += MINUTE;
    return addPost(visit, { authorId, sentAt, ...fields });
  };
  const addFilePost = (authorId: string, name: string, rootId?: string) => {
    const { info } = storeFile(files, visit, { authorId, sentAt, name, ...createFileContent(name) });
    return addNextPost(authorId, {
      message: authorId === DOCTOR_USER_ID ? '' : makeId(),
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
  addNextPost(DOCTOR_USER_ID, { payload: createCallPayload('failure') });
  addNextPost(DOCTOR_USER_ID, { payload: createCallPayload('unknown') });
  addNextPost(DOCTOR_USER_ID, { payload: createCallPayload('success') });
  sentAt = now - 20 * MINUTE;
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
  visit.seenCount = visit.postCount;
}

const makeFinishedVisits = (count: number, now: number) =>
  Array.from({ length: count }, (_, index) =>
    makeVisit(`R${200 + index}`, { status: SessionStatus.Finished, created: now - (40 + index) * DAY }),
  );

/** Creates one visit for each situation that tests need, and `olderVisitCount` finished visits before them. */
export function makeVisits(now: number, files: StoredFiles, olderVisitCount = 0): Visit[] {
  const newVisitOptions = {
    created: now,
    slaDeadline: new globalThis.Date(now + 2 * HOUR).toISOString(),
    medicalFileTemplate: MEDICAL_FILE_TEMPLATE,
  };
  const waiting = makeVisit('R100', { status: SessionStatus.WaitingForDoctor, ...newVisitOptions });
  const notOpenYet = makeVisit('R105', newVisitOptions);
  const rulesVoice = {
    authorId: DOCTOR_USER_ID,
    sentAt: now,
    name: 'rules-3s.wav',
    ...createFileContent('rules-3s.wav'),
  };
  waiting.reservation.rulesVoiceId = storeFile(files, waiting, rulesVoice).info.id;
  const ongoing = makeVisit('R101', { status: SessionStatus.Chatting, created: now - 4 * DAY });
  addLongConversation(ongoing, now);
  const finished = makeVisit('R102', {
    status: SessionStatus.Finished,
    created: now - 10 * DAY,
    surveySlug: 'visit',
  });
  for (const [index, message] of CONVERSATION.slice(0, 6).flat().entries()) {
    const sentAt = now - 10 * DAY + index * MINUTE;
    addPost(finished, {
      authorId: index % 2 ? DOCTOR_USER_ID : getChatUserId(SEED_ACCOUNT),
      sentAt,
      message,
    });
  }
  finished.seenCount = finished.postCount;
  const canceled = makeVisit('R103', { status: SessionStatus.Canceled, created: now - 20 * DAY });
  const withEveryPostKind = makeVisit('R104', { status: SessionStatus.Chatting, created: now - DAY });
  addPostsOfEveryKind(files, withEveryPostKind, now);
  const archived = makeVisit('R106', { status: SessionStatus.Archived, created: now - 30 * DAY });
  return [
    waiting,
    ongoing,
    finished,
    canceled,
    withEveryPostKind,
    notOpenYet,
    archived,
    ...makeFinishedVisits(olderVisitCount, now),
  ];
}
