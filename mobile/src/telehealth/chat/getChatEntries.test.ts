import type { ChatItem, ChatItemFromPost, UploadItem } from '@mirvela/chat/src/types';
import { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import { getChatEntries, getChatItemCommonProps } from './getChatEntries';

const USER_ID = 'me';
const createMessage = (id: string, userId = USER_ID) =>
  ({ type: 'message', data: { id, userId, message: id, rootId: '', createAt: 0 } }) as ChatItemFromPost;
const dateItem = { type: 'date', data: { toFormat: () => 'day' } } as ChatItemFromPost;
const callItem = { type: 'phone', data: { status: 'failure', date: 5 } } as ChatItemFromPost;
const uploadItem = { type: 'fileUpload', data: { name: 'a.pdf', identifier: 'u' } } as UploadItem;

const ownMessage = createMessage('own');
const doctorMessage = createMessage('received', 'doctor');

test.each<[string, ChatItem, ChatItem | undefined, 'sent' | 'received', boolean]>([
  ['own message at the end', ownMessage, undefined, 'sent', false],
  ['own message above own message', ownMessage, createMessage('b'), 'sent', false],
  ['own message above doctor’s message', ownMessage, doctorMessage, 'sent', true],
  ['doctor’s message above own message', doctorMessage, ownMessage, 'received', true],
  [
    'doctor’s message above another doctor’s message',
    doctorMessage,
    createMessage('c', 'colleague'),
    'received',
    false,
  ],
  ['own message above a date', ownMessage, dateItem, 'sent', true],
  ['doctor’s message above a date', doctorMessage, dateItem, 'received', true],
  ['own message above a call', ownMessage, callItem, 'sent', true],
  ['doctor’s message above a call', doctorMessage, callItem, 'received', false],
  ['call above doctor’s message', callItem, doctorMessage, 'received', false],
  ['call above own message', callItem, ownMessage, 'received', true],
  ['own message above a file that is being uploaded', ownMessage, uploadItem, 'sent', true],
])('side and spacing of an item: %s', (_title, item, itemBelow, itemType, hasMoreGap) => {
  expect(getChatItemCommonProps(item, itemBelow, USER_ID)).toEqual({ itemType, hasMoreGap });
});

const getKeys = (
  status?: SessionStatus,
  posts = [doctorMessage, ownMessage, dateItem],
  uploads = [uploadItem],
) => getChatEntries({ posts, uploads, status, userId: USER_ID }).map(({ key }) => key);

test('the status of a visit decides which notices are shown before and after its posts', () => {
  expect(getKeys(SessionStatus.WaitingForDoctor, [], [])).toEqual(['intro']);
  expect(getKeys(SessionStatus.Chatting)).toEqual(['day', 'own', 'received', 'u']);
  expect(getKeys(SessionStatus.Canceled)).toEqual(['day', 'own', 'received', 'u', 'download-notice']);
  expect(getKeys(SessionStatus.Archived, [], [])).toEqual([]);
});

test('after a new post, only the entry above it is a new object', () => {
  const sharedContent = { uploads: [], status: SessionStatus.Chatting, userId: USER_ID };
  const entriesBefore = getChatEntries({ ...sharedContent, posts: [doctorMessage, ownMessage, dateItem] });
  const entriesAfter = getChatEntries({
    ...sharedContent,
    posts: [createMessage('new'), doctorMessage, ownMessage, dateItem],
  });
  expect(entriesAfter.map((entry, index) => entry === entriesBefore[index])).toEqual([
    true,
    true,
    false,
    false,
  ]);
});
