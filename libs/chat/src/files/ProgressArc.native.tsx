import { useEffect } from 'react';
import { View } from 'react-native';
import Animated, { useAnimatedProps, useSharedValue, withTiming } from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';
import { getRingGeometry, type ProgressArcProps } from './progressProps';

const AnimatedCircle = Animated.createAnimatedComponent(Circle);

export function ProgressArc({
  size,
  color,
  thickness,
  filledFraction,
  isReverse: isCountdown,
  animationDuration,
}: ProgressArcProps) {
  const { radius, circumference } = getRingGeometry(thickness);
  const visibleFraction = useSharedValue(isCountdown ? 1 : 0);
  useEffect(() => {
    visibleFraction.set(withTiming(filledFraction, { duration: animationDuration }));
  }, [visibleFraction, filledFraction, animationDuration]);
  const circleProps = useAnimatedProps(() => ({
    strokeDashoffset: circumference * (1 - visibleFraction.get()),
  }));
  return (
    <View style={{ transform: [{ scaleX: isCountdown ? -1 : 1 }] }}>
      <Svg width={size} height={size} viewBox="0 0 100 100" fill="none">
        <AnimatedCircle
          cx={50}
          cy={50}
          r={radius}
          stroke={color}
          strokeWidth={thickness}
          strokeLinecap="round"
          strokeDasharray={[circumference, circumference]}
          rotation={-90}
          origin="50, 50"
          animatedProps={circleProps}
        />
      </Svg>
    </View>
  );
}
