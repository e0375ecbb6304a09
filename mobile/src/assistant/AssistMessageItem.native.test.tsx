/*
 * Renders one assistant message under fake timers, first in its loading state and then with text,
 * and follows it until the completion callback has fired. The same element tree is rendered again,
 * so the bubble stays mounted while the typed message takes the place of the waiting text.
 */
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { act, render, screen } from '@testing-library/react-native';
import { AssistMessageItem } from './AssistMessageItem';
import { GradientText } from './GradientText';

const title = 'ویمو';

test('on phones, a message from the assistant is typed and then calls `onAnimationComplete`', () => {
  jest.useFakeTimers();
  const onAnimationComplete = jest.fn();
  const createItem = (message: string) => (
    <ThemeProvider>
      <GradientText>{title}</GradientText>
      <AssistMessageItem
        id="node-1-question"
        itemType="received"
        message={message}
        time="12:00"
        isLoading={message === ''}
        animatedText
        shouldAnimateEntrance
        link={{ url: '/calendar', label: 'تقویم' }}
        onAnimationComplete={onAnimationComplete}
      />
    </ThemeProvider>
  );
  const view = render(createItem(''));
  expect(screen.getAllByText(title)).not.toHaveLength(0);
  expect(screen.getByText('در حال تولید پاسخ')).toBeTruthy();
  view.rerender(createItem('سلام دوست من'));
  // `Typewriter` waits 500 ms by default before its first character, so 600 ms are too short for
  // the whole text.
  act(() => jest.advanceTimersByTime(600));
  expect(onAnimationComplete).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(5000));
  expect(onAnimationComplete.mock.calls).toEqual([['node-1-question']]);
  expect(screen.getByText('سلام دوست من')).toBeTruthy();
});
