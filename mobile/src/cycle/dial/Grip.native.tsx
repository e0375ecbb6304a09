import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useSharedValue } from 'react-native-reanimated';
import type { GripProps } from './gripProps';

/** A view that a finger holds from the moment it comes down: the page beneath doesn't scroll. */
export function Grip({ hold: { onHold, onMove, onRelease }, ...props }: GripProps) {
  const start = useSharedValue({ x: 0, y: 0 });
  const pan = Gesture.Pan()
    .withTestId('dial')
    .minDistance(0)
    .maxPointers(1)
    .onBegin(({ absoluteX, absoluteY }) => {
      start.set({ x: absoluteX, y: absoluteY });
      onHold();
    })
    .onUpdate(({ absoluteX, absoluteY }) => {
      const { x, y } = start.get();
      onMove(absoluteX - x, absoluteY - y);
    })
    .onFinalize(() => onRelease());
  return (
    <GestureDetector gesture={pan}>
      <Animated.View {...props} />
    </GestureDetector>
  );
}
