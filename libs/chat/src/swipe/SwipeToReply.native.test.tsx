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

test.each<[string, distances: number[], replyCount: number]>([
  ['far enough and back again', [20, 60, 30], 0],
  ['just far enough', [20, 44], 1],
  ['beyond the full distance', [50, 100], 1],
  ['back beyond the starting point', [60, -20], 0],
])('swiping a bubble %s calls onReply the expected number of times', async (_name, distances, replyCount) => {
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
  expect(onReply).toHaveBeenCalledTimes(replyCount);
});

test('a bubble follows the finger, and moves more slowly beyond the full distance', () => {
  expect([-20, 60, 72, 100].map(getBubbleOffset)).toEqual([0, 60, 72, expect.closeTo(77.6)]);
});

function VoiceMessage({ onMount }: { onMount: () => void }) {
  useEffect(onMount, [onMount]);
  return <Text>سلام</Text>;
}

test('disabling the swipe does not remount the content of the bubble', () => {
  const onMount = jest.fn();
  const renderBubble = (enabled: boolean) => (
    <ThemeProvider>
      <SwipeToReply enabled={enabled} onReply={jest.fn()}>
        <VoiceMessage onMount={onMount} />
      </SwipeToReply>
    </ThemeProvider>
  );
  const { rerender } = render(renderBubble(true));
  rerender(renderBubble(false));
  expect(onMount).toHaveBeenCalledTimes(1);
});
