import { useReducedMotion } from '@mirvela/core';
import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { SwipeReplyIcon, styles as swipeStyles } from './SwipeReplyIcon';
import { subscribeToSwipe } from './subscribeToSwipe';
import { SWIPE_REPLY_DISTANCE, type SwipeToReplyProps } from './swipeProps';

/**
 * Lets the user reply to a message by swiping its bubble to the right with a mouse or trackpad. On touch screens, use
 * the menu of the bubble. The position is set directly on the elements, because a re-render for each movement would be
 * slow.
 */
export function SwipeToReply({
  children,
  onReply,
  enabled = true,
  recycleKey: messageId,
}: SwipeToReplyProps) {
  const containerRef = useRef<View>(null);
  const iconRef = useRef<View>(null);
  const bubbleRef = useRef<View>(null);
  const prefersReducedMotion = useReducedMotion();

  const callOnReply = useEffectEvent(onReply);
  const moveBubble = useEffectEvent((distance: number, isAnimated: boolean) => {
    const [iconStyle, bubbleStyle] = [iconRef, bubbleRef].map(
      ({ current }) => (current as HTMLElement | null)?.style,
    );
    if (!iconStyle || !bubbleStyle) return;
    const progress = Math.min(1, distance / SWIPE_REPLY_DISTANCE);
    const hasTransition = isAnimated && !prefersReducedMotion;
    bubbleStyle.transition = hasTransition ? 'transform 160ms ease-out' : 'none';
    bubbleStyle.transform = distance ? `translateX(${distance}px)` : 'none';
    iconStyle.transition = hasTransition
      ? 'all 160ms ease-out'
      : 'opacity 60ms linear, transform 60ms linear';
    iconStyle.opacity = String(progress);
    iconStyle.transform = `scale(${progress === 1 ? 1.18 : 0.6 + 0.4 * progress})`;
  });
  useEffect(() => {
    if (!enabled) return;
    const onMove = (distance: number, isAnimated: boolean) => moveBubble(distance, isAnimated);
    return subscribeToSwipe(containerRef.current as unknown as HTMLElement, {
      onMove,
      onReply: () => callOnReply(),
    });
  }, [enabled, messageId]);

  return (
    <View ref={containerRef}>
      <View ref={iconRef} style={[swipeStyles.iconPosition, styles.hidden]}>
        <SwipeReplyIcon />
      </View>
      <View ref={bubbleRef}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({ hidden: { opacity: 0 } });
