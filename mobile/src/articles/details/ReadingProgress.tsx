import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';

/** How much of the page lies above her, from 0 to 100, growing from the right. It moves without a re-render. */
export function ReadingProgress({ percent }: { percent: SharedValue<number> }) {
  const { PRIMARY } = useTheme().tokens;
  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: `${100 - percent.get()}%` }] }));
  return (
    <View style={[styles.track, { backgroundColor: PRIMARY.LIGHT }]}>
      <Animated.View
        testID="reading progress"
        style={[styles.fill, { backgroundColor: PRIMARY.REGULAR }, moved]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { height: 3, overflow: 'hidden' },
  fill: { width: '100%', height: 3 },
});
