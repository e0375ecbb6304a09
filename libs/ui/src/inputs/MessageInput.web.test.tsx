import { act, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { ThemeProvider } from '../theme/ThemeProvider';
import { MessageInput, type MessageInputHandle } from './MessageInput';

const sentMessages: { text: string; succeed: () => void; fail: () => void }[] = [];
const onSend = (text: string) =>
  new Promise<void>((succeed, fail) => sentMessages.push({ text, succeed, fail: () => fail(new Error()) }));

const getField = () => screen.getByRole<HTMLTextAreaElement>('textbox');
const typeText = (value: string) => fireEvent.change(getField(), { target: { value } });
const getSendButton = () => screen.getByRole('button', { name: 'ارسال' });
const countSpinners = () => screen.queryAllByRole('progressbar').length;

const renderInput = (props: object) =>
  render(
    <ThemeProvider>
      <MessageInput placeholder="بنویس" onSend={onSend} {...props} />
    </ThemeProvider>,
  );

beforeEach(() => {
  jest.useFakeTimers();
  sentMessages.length = 0;
});

test.each([
  [true, {}, true],
  [true, { shiftKey: true }, false],
  [true, { isComposing: true }, false],
  [true, { keyCode: 229 }, false],
  [true, { repeat: true }, false],
  [false, {}, false],
  [false, { ctrlKey: true }, true],
])('with sendsOnEnter %s, pressing Enter with %j sends the message: %s', (sendsOnEnter, key, expected) => {
  renderInput({ sendsOnEnter });
  fireEvent.keyDown(getField(), { key: 'Enter', ...key });
  expect(sentMessages).toHaveLength(0);
  typeText(' ');
  fireEvent.keyDown(getField(), { key: 'Enter', ...key });
  expect(sentMessages.map(({ text }) => text)).toEqual(expected ? [' '] : []);
});

test('the user can type while a message is sent, and a failed message is put back above the new text', async () => {
  renderInput({ sendsOnEnter: true });
  typeText('سلام');
  fireEvent.click(getSendButton());
  expect(getField().value).toBe('');
  typeText('نه');
  fireEvent.click(getSendButton());
  fireEvent.keyDown(getField(), { key: 'Enter' });
  expect(sentMessages).toHaveLength(1);
  act(() => jest.advanceTimersByTime(499));
  expect(countSpinners()).toBe(0);
  act(() => jest.advanceTimersByTime(1));
  expect(countSpinners()).toBe(1);
  await act(async () => sentMessages[0]?.fail());
  expect(getField().value).toBe('سلام\nنه');
  act(() => jest.advanceTimersByTime(500));
  expect(countSpinners()).toBe(0);
  fireEvent.click(getSendButton());
  expect(sentMessages).toHaveLength(2);
});

test('with keepsTextWhileSending, the field is read-only while sending and cleared only after success', async () => {
  renderInput({ keepsTextWhileSending: true });
  typeText('سلام');
  fireEvent.click(getSendButton());
  expect([getField().value, getField().readOnly]).toEqual(['سلام', true]);
  await act(async () => sentMessages[0]?.fail());
  expect([getField().value, getField().readOnly]).toEqual(['سلام', false]);
  fireEvent.click(getSendButton());
  await act(async () => sentMessages[1]?.succeed());
  expect(getField().value).toBe('');
});

test('with isSending, the text stays in the field until the caller clears it, and is not sent twice', async () => {
  const ref = createRef<MessageInputHandle>();
  const createInput = (isSending: boolean) => (
    <ThemeProvider>
      <MessageInput ref={ref} placeholder="بنویس" isSending={isSending} onSend={onSend} />
    </ThemeProvider>
  );
  const { rerender } = render(createInput(false));
  typeText('سلام');
  fireEvent.click(getSendButton());
  await act(async () => sentMessages[0]?.succeed());
  rerender(createInput(true));
  fireEvent.click(getSendButton());
  expect([getField().value, sentMessages.length]).toEqual(['سلام', 1]);
  act(() => ref.current?.blur());
  expect(getField().value).toBe('');
});
