import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';

/** Shows how far the user has scrolled. `percentage` is a shared value, so the bar moves without being re-rendered. */
export function ReadingProgress({ percentage }: { percentage: SharedValue<number> }) {
  const { PRIMARY } = useTheme().tokens;
  const fillPositionStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: `${100 - percentage.get()}%` }],
  }));
  return (
    <View style={[styles.track, { backgroundColor: PRIMARY.LIGHT }]}>
      <Animated.View
        testID="reading progress"
        style={[styles.fill, { backgroundColor: PRIMARY.REGULAR }, fillPositionStyle]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { height: 3, overflow: 'hidden' },
  fill: { width: '100%', height: 3 },
});
