/*
 * Checks the conversions between the app and the chat page: the user fields that go in, JSON that
 * is placed in a script element, and the messages that come out.
 */
import type { SupportUser } from '../common/support/supportChat';
import { isCloseMessage } from './buildChatPageHtml';
import { createUserCommand, toJsonForScript } from './commands';

const phone = '+989123456789';

// A name of only spaces is trimmed to nothing and replaced by the phone number. Without a phone
// number as well, it becomes an empty string.
test.each<[Partial<SupportUser>, object]>([
  [{}, { name: '', phone_number: '', email: '', avatar_url: '' }],
  [
    { name: ' ', phoneNumber: phone },
    { name: phone, phone_number: phone },
  ],
  [
    { name: ' سارا ', email: 'a@b.ir', avatarUrl: '/a.png' },
    { name: 'سارا', email: 'a@b.ir', avatar_url: '/a.png' },
  ],
])('createUserCommand converts %j to %j', (user, expectedFields) => {
  const { args } = createUserCommand({ accountId: 7, ...user });
  expect(args).toEqual([7, expect.objectContaining(expectedFields)]);
});

test('toJsonForScript escapes text that would end the script element', () => {
  const name = `</script><script>"'`;
  expect(toJsonForScript({ name })).not.toContain('<');
  expect(JSON.parse(toJsonForScript({ name }))).toEqual({ name });
});

const message = (event: string, type = 'iframe-message') =>
  JSON.stringify({ type, origin: 'https://chat', data: `gapify-widget:{"event":"${event}"}` });

// "null" is valid JSON without any fields, and "gapify:" isn't JSON at all. Both must give false
// and not throw.
test.each([
  [message('closeWindow'), true],
  [message('loaded'), false],
  [message('closeWindow', 'other'), false],
  ['null', false],
  ['gapify:', false],
])('isCloseMessage(%s) is %s', (text, expectedResult) => {
  expect(isCloseMessage(text)).toBe(expectedResult);
});
