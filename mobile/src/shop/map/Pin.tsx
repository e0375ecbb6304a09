import { useReducedMotion } from '@mirvela/core';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Theme } from '@mirvela/ui/src/theme/preference';
import { TOKENS } from '@mirvela/ui/src/theme/tokens';
import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle, withSpring } from 'react-native-reanimated';

const ICON_SIZE = 40;
/** The icon has this much empty space below the tip of the pin. */
const SPACE_BELOW_TIP = ICON_SIZE * (1.5 / 24);
const CROSS_SIZE = 12;
const LIFTED_PIN_OFFSET_Y = -15;
/** Use the colours of the light theme, because the map is light in both themes. */
const { PRIMARY, TEXT } = TOKENS[Theme.Light];

type Props = {
  /** True while the user presses the map to move it. */
  isMapPressed: SharedValue<boolean>;
};

/** Points at the center of the map. While the user moves the map, the pin rises and a cross marks the exact point. */
export function Pin({ isMapPressed }: Props) {
  const prefersReducedMotion = useReducedMotion();
  const pinStyle = useAnimatedStyle(
    () => ({
      transform: [
        {
          translateY: withSpring(isMapPressed.get() && !prefersReducedMotion ? LIFTED_PIN_OFFSET_Y : 0, {
            mass: 0.1,
          }),
        },
      ],
    }),
    [prefersReducedMotion],
  );
  const crossStyle = useAnimatedStyle(() => ({ opacity: isMapPressed.get() ? 1 : 0 }));
  return (
    <View style={styles.container}>
      <View>
        <Animated.View style={[styles.cross, crossStyle]}>
          <Icon name="Close" size={CROSS_SIZE} color={TEXT.LIGHT} />
        </Animated.View>
        <Animated.View style={[styles.pin, pinStyle]}>
          <Icon name="MapMarker" size={ICON_SIZE} color={PRIMARY.REGULAR} />
        </Animated.View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  container: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  pin: { position: 'absolute', left: -ICON_SIZE / 2, bottom: -SPACE_BELOW_TIP },
  cross: { position: 'absolute', left: -CROSS_SIZE / 2, top: -CROSS_SIZE / 2, transform: [{ scaleX: 2 }] },
});
