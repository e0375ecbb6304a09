import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { act, render } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { SwipeToReply } from './SwipeToReply';
import { getBubbleOffset } from './swipeProps';

const swipe = (distances: number[]) =>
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
  swipe(distances);
  await act(async () => {});
  expect(onReply).toHaveBeenCalledTimes(replies);
});

test('a bubble follows the finger, and beyond the full distance with effort', () => {
  expect([-20, 60, 72, 100].map(getBubbleOffset)).toEqual([0, 60, 72, expect.closeTo(77.6)]);
});

function VoiceMessage({ onBegin }: { onBegin: () => void }) {
  useEffect(onBegin, [onBegin]);
  return <Text>سلام</Text>;
}

test('a bubble stays as it is when it can no longer be answered', () => {
  const onBegin = jest.fn();
  const renderBubble = (enabled: boolean) => (
    <ThemeProvider>
      <SwipeToReply enabled={enabled} onReply={jest.fn()}>
        <VoiceMessage onBegin={onBegin} />
      </SwipeToReply>
    </ThemeProvider>
  );
  const { rerender } = render(renderBubble(true));
  rerender(renderBubble(false));
  expect(onBegin).toHaveBeenCalledTimes(1);
});
