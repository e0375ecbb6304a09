import { useLayoutEffect } from 'react';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { SwipeReplyIcon, styles } from './SwipeReplyIcon';
import {
  getBubbleOffset,
  SWIPE_REPLY_DISTANCE,
  SWIPE_START_DISTANCE,
  type SwipeToReplyProps,
} from './swipeProps';

/** If the finger moves this far up or down, in pixels, the swipe is cancelled and the list scrolls instead. */
const FAIL_OFFSET_Y = 16;
const RETURN_SPRING = { damping: 18, stiffness: 220 };

/** Lets the user reply to a message by swiping its bubble to the right. */
export function SwipeToReply({
  children,
  onReply,
  enabled = true,
  recycleKey: messageId,
}: SwipeToReplyProps) {
  const bubbleOffset = useSharedValue(0);
  useLayoutEffect(() => bubbleOffset.set(0), [bubbleOffset, messageId]);

  const panGesture = Gesture.Pan()
    .withTestId('reply')
    .enabled(enabled)
    .activeOffsetX(SWIPE_START_DISTANCE)
    .failOffsetY([-FAIL_OFFSET_Y, FAIL_OFFSET_Y])
    .onUpdate(({ translationX }) => {
      bubbleOffset.set(getBubbleOffset(translationX));
    })
    .onEnd((_event, hasEndedNormally) => {
      if (hasEndedNormally && bubbleOffset.get() >= SWIPE_REPLY_DISTANCE) scheduleOnRN(onReply);
      bubbleOffset.set(withSpring(0, RETURN_SPRING));
    });

  const bubbleStyle = useAnimatedStyle(() => ({ transform: [{ translateX: bubbleOffset.get() }] }));
  const iconStyle = useAnimatedStyle(() => {
    const progress = Math.min(1, Math.abs(bubbleOffset.get()) / SWIPE_REPLY_DISTANCE);
    return {
      opacity: progress,
      transform: [{ translateX: 12 * (1 - progress) }, { scale: 0.5 + 0.5 * progress }],
    };
  });
  return (
    <GestureDetector gesture={panGesture}>
      <Animated.View>
        <Animated.View style={[styles.iconPosition, iconStyle]}>
          <SwipeReplyIcon />
        </Animated.View>
        <Animated.View style={bubbleStyle}>{children}</Animated.View>
      </Animated.View>
    </GestureDetector>
  );
}
