import { act, render, screen } from '@testing-library/react';
import { ThemeProvider } from '../theme/ThemeProvider';
import { Toast } from './Toast';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const shown = () => screen.getByRole('status').textContent;
const pass = (time: number) => act(() => jest.advanceTimersByTime(time));

test('each toast holds for its own time, and one in a row with the same text is left out', () => {
  render(
    <ThemeProvider>
      <Toast.Provider />
    </ThemeProvider>,
  );
  const texts = ['کپی شد', 'کپی شد', 'حذف شد', '', 'کپی شد'];
  act(() => {
    for (const text of texts) Toast.show({ text, duration: text === 'حذف شد' ? 2000 : undefined });
  });
  expect(shown()).toBe('کپی شد');
  pass(4099);
  expect(shown()).toBe('کپی شد');
  pass(1);
  expect(shown()).toBe('حذف شد');
  pass(3100);
  // An empty one takes its time too.
  expect(shown()).toBe('');
  pass(4100);
  expect(shown()).toBe('کپی شد');
  pass(4100);
  expect(shown()).toBe('');

  act(() => Toast.show({ text: 'کپی شد' }));
  expect(shown()).toBe('کپی شد');
});
