import { act, render, screen } from '@testing-library/react';
import { ThemeProvider } from '../theme/ThemeProvider';
import { Toast } from './Toast';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const getVisibleText = () => screen.getByRole('status').textContent;
const advanceTime = (time: number) => act(() => jest.advanceTimersByTime(time));

test('each toast stays for its own duration, longer with a button, and a repeated text is skipped', () => {
  render(
    <ThemeProvider>
      <Toast.Provider />
    </ThemeProvider>,
  );
  const texts = ['کپی شد', 'کپی شد', 'حذف شد', '', 'کپی شد'];
  act(() => {
    for (const text of texts) Toast.show({ text, duration: text === 'حذف شد' ? 2000 : undefined });
  });
  expect(getVisibleText()).toBe('کپی شد');
  advanceTime(4099);
  expect(getVisibleText()).toBe('کپی شد');
  advanceTime(1);
  expect(getVisibleText()).toBe('حذف شد');
  advanceTime(3100);
  // A toast without text shows nothing, but still delays the next one.
  expect(getVisibleText()).toBe('');
  advanceTime(4100);
  expect(getVisibleText()).toBe('کپی شد');
  advanceTime(4100);
  expect(getVisibleText()).toBe('');

  act(() => Toast.show({ text: 'ذخیره نشد', action: { label: 'باز کردن', onPress: jest.fn() } }));
  advanceTime(8000);
  expect(getVisibleText()).toContain('ذخیره نشد');
  advanceTime(1100);
  expect(getVisibleText()).toBe('');

  act(() => Toast.show({ text: 'کپی شد' }));
  expect(getVisibleText()).toBe('کپی شد');
});
