import { type PointerEvent, useRef } from 'react';
import Animated from 'react-native-reanimated';
import type { DragHandleProps } from './dragHandleProps';

/**
 * A view that a finger or the mouse holds from the moment it comes down: the page beneath doesn't scroll. It takes the
 * browser's own events, since the gesture library drops every move that enters or leaves the view.
 */
export function DragHandle({
  dragHandlers: { onDragStart, onDragMove, onDragEnd },
  style,
  ...props
}: DragHandleProps) {
  const held = useRef<{ pointer: number; x: number; y: number }>(undefined);
  const release = ({ pointerId }: PointerEvent) => {
    if (held.current?.pointer !== pointerId) return;
    held.current = undefined;
    onDragEnd();
  };
  const events = {
    onPointerDown({ button, clientX, clientY, currentTarget, pointerId }: PointerEvent) {
      if (held.current || button !== 0) return;
      currentTarget.setPointerCapture(pointerId);
      held.current = { pointer: pointerId, x: clientX, y: clientY };
      onDragStart();
    },
    onPointerMove({ clientX, clientY, pointerId }: PointerEvent) {
      if (held.current?.pointer !== pointerId) return;
      onDragMove(clientX - held.current.x, clientY - held.current.y);
    },
    onPointerUp: release,
    onPointerCancel: release,
  };
  return <Animated.View {...props} {...(events as object)} style={[style, HELD]} />;
}

const HELD = { cursor: 'grab', touchAction: 'none', userSelect: 'none' } as object;
