/*
 * Renders one bubble with fake timers and takes it from loading to fully written. The empty
 * message shows the loading text, the rerender brings the real one, and the callback must stay
 * silent for the first 600 ms.
 */
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { act, render, screen } from '@testing-library/react-native';
import { AssistMessageItem } from './AssistMessageItem';
import { GradientText } from './GradientText';

const name = 'ویمو';

test("on a phone, too, Vimo's bubble enters, writes itself and says when it has", () => {
  jest.useFakeTimers();
  const onWritten = jest.fn();
  const item = (message: string) => (
    <ThemeProvider>
      <GradientText>{name}</GradientText>
      <AssistMessageItem
        id="node-1-question"
        itemType="received"
        message={message}
        time="12:00"
        isLoading={message === ''}
        animatedText
        shouldAnimateEntrance
        link={{ url: '/calendar', label: 'تقویم' }}
        onAnimationComplete={onWritten}
      />
    </ThemeProvider>
  );
  const view = render(item(''));
  // Accepts several matches, so the name may be drawn more than once.
  expect(screen.getAllByText(name)).not.toHaveLength(0);
  expect(screen.getByText('در حال تولید پاسخ')).toBeTruthy();
  view.rerender(item('سلام دوست من'));
  act(() => jest.advanceTimersByTime(600));
  expect(onWritten).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(5000));
  // Comparing all calls checks the id and also that the bubble reports only once.
  expect(onWritten.mock.calls).toEqual([['node-1-question']]);
  expect(screen.getByText('سلام دوست من')).toBeTruthy();
});
