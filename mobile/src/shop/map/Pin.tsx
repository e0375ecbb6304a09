import { useReducedMotion } from '@mirvela/core';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Theme } from '@mirvela/ui/src/theme/preference';
import { TOKENS } from '@mirvela/ui/src/theme/tokens';
import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle, withSpring } from 'react-native-reanimated';

const SIZE = 40;
/** How far the drawing ends above the lower edge of its square. */
const BELOW_FOOT = SIZE * (1.5 / 24);
const MARK = 12;
const LIFT = -15;
/** The map beneath is light in both themes. */
const { PRIMARY, TEXT } = TOKENS[Theme.Light];

type Props = {
  /** 1 while she holds the map. */
  held: SharedValue<number>;
};

/** Its foot stands on the middle of the map beneath. While she moves the map it rises, and a cross marks the point. */
export function Pin({ held }: Props) {
  const still = useReducedMotion();
  const lifted = useAnimatedStyle(
    () => ({ transform: [{ translateY: withSpring(held.get() && !still ? LIFT : 0, { mass: 0.1 }) }] }),
    [still],
  );
  const marked = useAnimatedStyle(() => ({ opacity: held.get() }));
  return (
    <View style={styles.map}>
      <View>
        <Animated.View style={[styles.mark, marked]}>
          <Icon name="Close" size={MARK} color={TEXT.LIGHT} />
        </Animated.View>
        <Animated.View style={[styles.pin, lifted]}>
          <Icon name="MapMarker" size={SIZE} color={PRIMARY.REGULAR} />
        </Animated.View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  map: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  pin: { position: 'absolute', left: -SIZE / 2, bottom: -BELOW_FOOT },
  mark: { position: 'absolute', left: -MARK / 2, top: -MARK / 2, transform: [{ scaleX: 2 }] },
});
