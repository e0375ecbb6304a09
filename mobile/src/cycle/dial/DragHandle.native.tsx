import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useSharedValue } from 'react-native-reanimated';
import type { DragHandleProps } from './dragHandleProps';

/** A view that can be dragged. The drag starts as soon as the finger touches it, so that the page doesn't scroll. */
export function DragHandle({
  dragHandlers: { onDragStart, onDragMove, onDragEnd },
  ...props
}: DragHandleProps) {
  const startPoint = useSharedValue({ x: 0, y: 0 });
  const pan = Gesture.Pan()
    .withTestId('dial')
    .minDistance(0)
    .maxPointers(1)
    .onBegin(({ absoluteX, absoluteY }) => {
      startPoint.set({ x: absoluteX, y: absoluteY });
      onDragStart();
    })
    .onUpdate(({ absoluteX, absoluteY }) => {
      const { x, y } = startPoint.get();
      onDragMove(absoluteX - x, absoluteY - y);
    })
    .onFinalize(() => onDragEnd());
  return (
    <GestureDetector gesture={pan}>
      <Animated.View {...props} />
    </GestureDetector>
  );
}
