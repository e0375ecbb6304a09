import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { act, render } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { SwipeToReply } from './SwipeToReply';
import { rubberBand } from './swipeProps';

const draw = (distances: number[]) =>
  fireGestureHandler(getByGestureTestId('reply'), [
    { state: State.BEGAN, translationX: 0 },
    ...distances.map((translationX) => ({ state: State.ACTIVE, translationX })),
    { state: State.END, translationX: distances.at(-1) },
  ]);

test.each<[string, distances: number[], replies: number]>([
  ['far and back', [20, 60, 30], 0],
  ['just far enough', [20, 44], 1],
  ['beyond the full distance', [50, 100], 1],
  ['back beyond the start', [60, -20], 0],
])('a bubble that is drawn %s is answered so many times', async (_name, distances, replies) => {
  const onReply = jest.fn();
  render(
    <ThemeProvider>
      <SwipeToReply onReply={onReply}>
        <Text>سلام</Text>
      </SwipeToReply>
    </ThemeProvider>,
  );
  draw(distances);
  await act(async () => {});
  expect(onReply).toHaveBeenCalledTimes(replies);
});

test('a bubble follows the finger, and beyond the full distance with effort', () => {
  expect([-20, 60, 72, 100].map(rubberBand)).toEqual([0, 60, 72, expect.closeTo(77.6)]);
});

function Voice({ onBegin }: { onBegin: () => void }) {
  useEffect(onBegin, [onBegin]);
  return <Text>سلام</Text>;
}

test('a bubble stays as it is when it can no longer be answered', () => {
  const onBegin = jest.fn();
  const show = (enabled: boolean) => (
    <ThemeProvider>
      <SwipeToReply enabled={enabled} onReply={jest.fn()}>
        <Voice onBegin={onBegin} />
      </SwipeToReply>
    </ThemeProvider>
  );
  const { rerender } = render(show(true));
  rerender(show(false));
  expect(onBegin).toHaveBeenCalledTimes(1);
});
