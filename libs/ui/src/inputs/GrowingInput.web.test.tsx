import { act, fireEvent, render, screen } from '@testing-library/react';
import { ThemeProvider } from '../theme/ThemeProvider';
import { GrowingInput } from './GrowingInput';

const sends: { text: string; answer: () => void; fail: () => void }[] = [];
const onSend = (text: string) =>
  new Promise<void>((answer, fail) => sends.push({ text, answer, fail: () => fail(new Error()) }));

const field = () => screen.getByRole<HTMLTextAreaElement>('textbox');
const type = (value: string) => fireEvent.change(field(), { target: { value } });
const button = () => screen.getByRole('button', { name: 'ارسال' });
const spinners = () => screen.queryAllByRole('progressbar').length;

const open = (props: object) =>
  render(
    <ThemeProvider>
      <GrowingInput placeholder="بنویس" onSend={onSend} {...props} />
    </ThemeProvider>,
  );

beforeEach(() => {
  jest.useFakeTimers();
  sends.length = 0;
});

test.each([
  [true, {}, true],
  [true, { shiftKey: true }, false],
  [true, { isComposing: true }, false],
  [true, { keyCode: 229 }, false],
  [false, {}, false],
  [false, { ctrlKey: true }, true],
])('where Enter sends is %s, Enter with %j sends: %s', (enterSends, key, expected) => {
  open({ enterSends });
  fireEvent.keyDown(field(), { key: 'Enter', ...key });
  expect(sends).toHaveLength(0);
  type(' ');
  fireEvent.keyDown(field(), { key: 'Enter', ...key });
  expect(sends.map(({ text }) => text)).toEqual(expected ? [' '] : []);
});

test('she writes on while a text is sent, and a failed one stands above that', async () => {
  open({ enterSends: true });
  type('سلام');
  fireEvent.click(button());
  expect(field().value).toBe('');
  type('نه');
  fireEvent.click(button());
  fireEvent.keyDown(field(), { key: 'Enter' });
  expect(sends).toHaveLength(1);
  act(() => jest.advanceTimersByTime(499));
  expect(spinners()).toBe(0);
  act(() => jest.advanceTimersByTime(1));
  expect(spinners()).toBe(1);
  await act(async () => sends[0]?.fail());
  expect(field().value).toBe('سلام\nنه');
  act(() => jest.advanceTimersByTime(500));
  expect(spinners()).toBe(0);
  fireEvent.click(button());
  expect(sends).toHaveLength(2);
});

test('a held text leaves the field when it has been sent, and only then', async () => {
  open({ keepsTextWhileSending: true });
  type('سلام');
  fireEvent.click(button());
  expect([field().value, field().readOnly]).toEqual(['سلام', true]);
  await act(async () => sends[0]?.fail());
  expect([field().value, field().readOnly]).toEqual(['سلام', false]);
  fireEvent.click(button());
  await act(async () => sends[1]?.answer());
  expect(field().value).toBe('');
});
