import { useLayoutEffect } from 'react';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { SwipeReplyIcon, styles } from './SwipeReplyIcon';
import { REPLY_DISTANCE, rubberBand, START_DISTANCE, type SwipeProps } from './swipeProps';

/** Up or down, the finger scrolls the list. */
const FAIL_OFFSET_Y = 16;
const SPRING = { damping: 18, stiffness: 220 };

/** Lets a finger draw a bubble to the right to answer it. */
export function SwipeToReply({ children, onReply, enabled = true, recycleKey }: SwipeProps) {
  const distance = useSharedValue(0);
  useLayoutEffect(() => distance.set(0), [distance, recycleKey]);

  const pan = Gesture.Pan()
    .withTestId('reply')
    .enabled(enabled)
    .activeOffsetX(START_DISTANCE)
    .failOffsetY([-FAIL_OFFSET_Y, FAIL_OFFSET_Y])
    .onUpdate(({ translationX }) => {
      distance.set(rubberBand(translationX));
    })
    .onEnd((_event, wasLifted) => {
      if (wasLifted && distance.get() >= REPLY_DISTANCE) scheduleOnRN(onReply);
      distance.set(withSpring(0, SPRING));
    });

  const bubble = useAnimatedStyle(() => ({ transform: [{ translateX: distance.get() }] }));
  const mark = useAnimatedStyle(() => {
    const share = Math.min(1, Math.abs(distance.get()) / REPLY_DISTANCE);
    return {
      opacity: share,
      transform: [{ translateX: 12 * (1 - share) }, { scale: 0.5 + 0.5 * share }],
    };
  });
  return (
    <GestureDetector gesture={pan}>
      <Animated.View>
        <Animated.View style={[styles.place, mark]}>
          <SwipeReplyIcon />
        </Animated.View>
        <Animated.View style={bubble}>{children}</Animated.View>
      </Animated.View>
    </GestureDetector>
  );
}
