import type { ChatItem, PostItem, UploadItem } from '@mirvela/chat/src/types';
import { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import { getChatItemCommonProps, toEntries } from './entries';

const ME = 'me';
const text = (id: string, userId = ME) =>
  ({ type: 'message', data: { id, userId, message: id, rootId: '', createAt: 0 } }) as PostItem;
const day = { type: 'date', data: { toFormat: () => 'day' } } as PostItem;
const call = { type: 'phone', data: { status: 'failure', date: 5 } } as PostItem;
const upload = { type: 'fileUpload', data: { name: 'a.pdf', identifier: 'u' } } as UploadItem;

const hers = text('hers');
const doctors = text('doctors', 'doctor');

test.each<[string, ChatItem, ChatItem | undefined, 'sent' | 'received', boolean]>([
  ['her newest', hers, undefined, 'sent', false],
  ['hers above hers', hers, text('b'), 'sent', false],
  ['hers above the doctor’s', hers, doctors, 'sent', true],
  ['the doctor’s above hers', doctors, hers, 'received', true],
  ['the doctor’s above a colleague’s', doctors, text('c', 'colleague'), 'received', false],
  ['hers above a day', hers, day, 'sent', true],
  ['the doctor’s above a day', doctors, day, 'received', true],
  ['hers above a call', hers, call, 'sent', true],
  ['the doctor’s above a call', doctors, call, 'received', false],
  ['a call above the doctor’s', call, doctors, 'received', false],
  ['a call above hers', call, hers, 'received', true],
  ['hers above a file on its way', hers, upload, 'sent', true],
])('%s', (_, item, below, itemType, hasMoreGap) => {
  expect(getChatItemCommonProps(item, below, ME)).toEqual({ itemType, hasMoreGap });
});

const keys = (status?: SessionStatus, posts = [doctors, hers, day], uploads = [upload]) =>
  toEntries({ posts, uploads, status, userId: ME }).map(({ key }) => key);

test('the state of a visit decides what stands around its posts', () => {
  expect(keys(SessionStatus.WaitingForDoctor, [], [])).toEqual(['intro']);
  expect(keys(SessionStatus.Chatting)).toEqual(['day', 'hers', 'doctors', 'u']);
  expect(keys(SessionStatus.Canceled)).toEqual(['day', 'hers', 'doctors', 'u', 'download-notice']);
  expect(keys(SessionStatus.Archived, [], [])).toEqual([]);
});

test('a new post changes no entry but the one above it', () => {
  const content = { uploads: [], status: SessionStatus.Chatting, userId: ME };
  const before = toEntries({ ...content, posts: [doctors, hers, day] });
  const after = toEntries({ ...content, posts: [text('new'), doctors, hers, day] });
  expect(after.map((entry, index) => entry === before[index])).toEqual([true, true, false, false]);
});
