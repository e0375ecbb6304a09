import { useLayoutEffect } from 'react';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { ReplyMark, styles } from './ReplyMark';
import { FAR_ENOUGH, START, type SwipeProps, wayOf } from './swipeProps';

/** Up or down, the finger scrolls the list. */
const FAIL_OFFSET_Y = 16;
const SPRING = { damping: 18, stiffness: 220 };

/** Lets a finger draw a bubble to the right to answer it. */
export function SwipeToReply({ children, onReply, enabled = true, recycleKey }: SwipeProps) {
  const way = useSharedValue(0);
  useLayoutEffect(() => way.set(0), [way, recycleKey]);

  const pan = Gesture.Pan()
    .withTestId('reply')
    .enabled(enabled)
    .activeOffsetX(START)
    .failOffsetY([-FAIL_OFFSET_Y, FAIL_OFFSET_Y])
    .onUpdate(({ translationX }) => {
      way.set(wayOf(translationX));
    })
    .onEnd((_event, wasLifted) => {
      if (wasLifted && way.get() >= FAR_ENOUGH) scheduleOnRN(onReply);
      way.set(withSpring(0, SPRING));
    });

  const bubble = useAnimatedStyle(() => ({ transform: [{ translateX: way.get() }] }));
  const mark = useAnimatedStyle(() => {
    const share = Math.min(1, Math.abs(way.get()) / FAR_ENOUGH);
    return {
      opacity: share,
      transform: [{ translateX: 12 * (1 - share) }, { scale: 0.5 + 0.5 * share }],
    };
  });
  return (
    <GestureDetector gesture={pan}>
      <Animated.View>
        <Animated.View style={[styles.place, mark]}>
          <ReplyMark />
        </Animated.View>
        <Animated.View style={bubble}>{children}</Animated.View>
      </Animated.View>
    </GestureDetector>
  );
}
