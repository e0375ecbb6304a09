import { type PointerEvent, useRef } from 'react';
import Animated from 'react-native-reanimated';
import type { DragHandleProps } from './dragHandleProps';

/**
 * A view that can be dragged by touch or mouse. It uses the browser's pointer events, because the gesture library
 * ignores a move event when the pointer enters or leaves the view.
 */
export function DragHandle({
  dragHandlers: { onDragStart, onDragMove, onDragEnd },
  style,
  ...props
}: DragHandleProps) {
  const activeDrag = useRef<{ pointerId: number; x: number; y: number }>(undefined);
  const endDrag = ({ pointerId }: PointerEvent) => {
    if (activeDrag.current?.pointerId !== pointerId) return;
    activeDrag.current = undefined;
    onDragEnd();
  };
  const events = {
    onPointerDown({ button, clientX, clientY, currentTarget, pointerId }: PointerEvent) {
      if (activeDrag.current || button !== 0) return;
      currentTarget.setPointerCapture(pointerId);
      activeDrag.current = { pointerId, x: clientX, y: clientY };
      onDragStart();
    },
    onPointerMove({ clientX, clientY, pointerId }: PointerEvent) {
      if (activeDrag.current?.pointerId !== pointerId) return;
      onDragMove(clientX - activeDrag.current.x, clientY - activeDrag.current.y);
    },
    onPointerUp: endDrag,
    onPointerCancel: endDrag,
  };
  return <Animated.View {...props} {...(events as object)} style={[style, DRAG_STYLE]} />;
}

/** Without `touchAction: 'none'`, the browser would scroll the page instead of sending move events. */
const DRAG_STYLE = { cursor: 'grab', touchAction: 'none', userSelect: 'none' } as object;
