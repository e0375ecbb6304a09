import { randomBytes } from 'node:crypto';
import type { FileInfo, Post, PostPayload } from '@mirvela/chat/src/types';
import { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import type { Reservation } from '@mirvela/data/src/telehealth/reservation';
import { SEED_ACCOUNT } from '../../world.ts';
import { createFileContent } from './fileContents.ts';

export type Visit = {
  /** Whose visit it is. */
  account: string;
  /** Its session follows from the channel and the status. */
  reservation: Omit<Reservation, 'session'>;
  channelId: string;
  /** Absent until the session is open. */
  status?: SessionStatus;
  /** It opens when the visit has been read so many times more. */
  pollsUntilOpen?: number;
  /** Oldest first. */
  posts: Post[];
  /** All posts that there ever were, and how many of them the patient has seen. */
  postCount: number;
  seenCount: number;
};

const SIGNS = 'abcdefghijklmnopqrstuvwxyz234567';

export const makeId = () => Array.from(randomBytes(26), (byte) => SIGNS[byte % SIGNS.length]).join('');

export const TEAM_ID = makeId();
export const DOCTOR = makeId();
/** The patients' own ids at the chat server. */
const patients = new Map<string, string>();
export function getChatUserId(account: string) {
  const user = patients.get(account) ?? makeId();
  patients.set(account, user);
  return user;
}

/** What the server posts in the doctor's name when a visit begins. */
export const STARTED = '__CHAT_STARTED__';

export type StoredFile = { info: FileInfo; channelId: string; bytes: Buffer };
type Files = Map<string, StoredFile>;
type Sent = { by: string; at: number; name: string; mimeType: string; bytes: Buffer };

/** Keeps a file. It shows once a post names it. */
export function storeFile(files: Files, visit: Visit, { by, at, name, mimeType, bytes }: Sent): StoredFile {
  const info = { id: makeId(), postId: '', userId: by, name, mimeType, size: bytes.length, createAt: at };
  const file = { info, channelId: visit.channelId, bytes };
  files.set(info.id, file);
  return file;
}

type Written = {
  by: string;
  at: number;
  message?: string;
  rootId?: string;
  payload?: PostPayload;
  file?: FileInfo;
};

/** Adds a post, after all others whatever the clock says. What people write themselves they have seen. */
export function addPost(visit: Visit, { by, at, message = '', rootId = '', payload, file }: Written): Post {
  const id = makeId();
  if (file) file.postId = id;
  const post: Post = {
    id,
    type: '',
    message,
    userId: by,
    channelId: visit.channelId,
    rootId,
    createAt: Math.max(at, (visit.posts.at(-1)?.createAt ?? 0) + 1),
    metadata: file ? { files: [file] } : {},
    props: payload ? { payload } : {},
  };
  visit.posts.push(post);
  visit.postCount += 1;
  if (by !== DOCTOR) visit.seenCount += 1;
  return post;
}

const CALLS: Record<string, [patient: string, doctor: string]> = {
  failure: ['تماس ناموفق', 'پزشک با شما تماس گرفت، اما پاسخی دریافت نکرد.'],
  unknown: ['تماس نامشخص', 'وضعیت این تماس مشخص نیست.'],
  success: ['تماس موفق', 'تماس شما با پزشک انجام شد.'],
};

/** The record of a call, told to either side. */
export function callRecord(status: string): PostPayload {
  const [title, description] = CALLS[status] ?? CALLS.unknown ?? [];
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

const TALK: [patient: string, doctor: string][] = [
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

const TEMPLATE = 'سن:\nقد و وزن:\nسابقه بیماری:\nداروهای مصرفی:\nشرح مشکل:';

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

const ANSWER = 'سلام دوباره! بله، در خدمتم.';
const LAST = ['جواب آزمایش‌تون رو دیدم، همه چیز طبیعیه.', 'یک ماه دیگه دوباره به من خبر بدید.'];

/** Four days of talk, 110 posts. Among the last ones is an answer to the very first. */
function talk(visit: Visit, now: number) {
  const times = [28, 28, 27, 27].flatMap((count, day) =>
    Array.from({ length: count }, (_, index) => now - (3 - day) * DAY - (count - index) * MINUTE),
  );
  const lines = TALK.flat();
  for (const [index, at] of times.slice(0, -LAST.length).entries()) {
    const by = index % 2 ? DOCTOR : getChatUserId(visit.account);
    if (index === 1) addPost(visit, { by, at, message: STARTED });
    else if (index === 41) addPost(visit, { by, at, payload: callRecord('failure') });
    else if (index === 105) addPost(visit, { by, at, message: ANSWER, rootId: visit.posts[0]?.id });
    else addPost(visit, { by, at, message: lines[index % lines.length] });
  }
  visit.seenCount = visit.postCount;
  for (const message of LAST) addPost(visit, { by: DOCTOR, at: now - MINUTE, message });
}

/** Yesterday's and today's talk, in which all that a visit may hold passes from one to the other. */
function exchange(files: Files, visit: Visit, now: number) {
  const me = getChatUserId(visit.account);
  let at = now - DAY - 20 * MINUTE;
  const say = (by: string, written: Partial<Written>) => {
    at += MINUTE;
    return addPost(visit, { by, at, ...written });
  };
  const send = (by: string, name: string, rootId?: string) => {
    const { info } = storeFile(files, visit, { by, at, name, ...createFileContent(name) });
    return say(by, { message: by === DOCTOR ? '' : makeId(), rootId, file: info });
  };
  const first = say(me, { message: 'سلام خانم دکتر. از دیروز روی دستم لکه‌های قرمز پیدا شده.' });
  say(DOCTOR, { message: STARTED });
  say(DOCTOR, { message: 'سلام عزیزم.' });
  say(DOCTOR, { message: 'لطفاً یک عکس در نور روز بفرستید.', rootId: first.id });
  const photo = send(me, 'rash-900x1200.png');
  send(me, 'IMG_2041.heic');
  say(DOCTOR, { message: 'خیلی واضحه، ممنون. خارش هم دارید؟', rootId: photo.id });
  say(DOCTOR, { payload: callRecord('failure') });
  say(DOCTOR, { payload: callRecord('unknown') });
  say(DOCTOR, { payload: callRecord('success') });
  at = now - 20 * MINUTE;
  const voice = send(DOCTOR, 'voice-4s.wav');
  say(me, { message: 'شنیدم، حتماً انجام می‌دم.', rootId: voice.id });
  send(me, 'answer-4s.wav');
  const report = send(me, 'آزمایش & نتیجه #2.pdf');
  say(DOCTOR, {
    message: 'همه چیز طبیعیه. اینجا درباره‌اش بخونید: https://example.org/skin.',
    rootId: report.id,
  });
  send(DOCTOR, '../../report.html');
  say(me, { message: 'ممنونم، خیالم راحت شد.' });
  visit.seenCount = visit.postCount;
}

/** What a long-standing patient has behind her. */
const makeHistory = (count: number, now: number) =>
  Array.from({ length: count }, (_, index) =>
    makeVisit(`R${200 + index}`, { status: SessionStatus.Finished, created: now - (40 + index) * DAY }),
  );

/** Every visit of the seeds, and so many older ones. */
export function makeVisits(now: number, files: Files, older = 0): Visit[] {
  const start = {
    created: now,
    slaDeadline: new globalThis.Date(now + 2 * HOUR).toISOString(),
    medicalFileTemplate: TEMPLATE,
  };
  const waiting = makeVisit('R100', { status: SessionStatus.WaitingForDoctor, ...start });
  const opening = makeVisit('R105', start);
  const rules = { by: DOCTOR, at: now, name: 'rules-3s.wav', ...createFileContent('rules-3s.wav') };
  waiting.reservation.rulesVoiceId = storeFile(files, waiting, rules).info.id;
  const running = makeVisit('R101', { status: SessionStatus.Chatting, created: now - 4 * DAY });
  talk(running, now);
  const finished = makeVisit('R102', {
    status: SessionStatus.Finished,
    created: now - 10 * DAY,
    surveySlug: 'visit',
  });
  for (const [index, message] of TALK.slice(0, 6).flat().entries()) {
    const at = now - 10 * DAY + index * MINUTE;
    addPost(finished, { by: index % 2 ? DOCTOR : getChatUserId(SEED_ACCOUNT), at, message });
  }
  finished.seenCount = finished.postCount;
  const canceled = makeVisit('R103', { status: SessionStatus.Canceled, created: now - 20 * DAY });
  const exchanging = makeVisit('R104', { status: SessionStatus.Chatting, created: now - DAY });
  exchange(files, exchanging, now);
  const archived = makeVisit('R106', { status: SessionStatus.Archived, created: now - 30 * DAY });
  return [waiting, running, finished, canceled, exchanging, opening, archived, ...makeHistory(older, now)];
}
