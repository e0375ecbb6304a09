import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, {
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
} from 'react-native-reanimated';
import { FitText } from '../basics/FitText';
import { usePage } from '../basics/PageContext';
import { Icon, type IconProps } from '../icons/Icon';
import { useTextScale } from '../theme/textScale';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';

type Step = { icon: IconProps['name']; text: string; iconProps?: Partial<IconProps> };

type Props = {
  steps?: Step[];
  /** Counted from 1. This step and those before it are reached. */
  currentStep?: number;
  /** How far the page scrolls until the names are gone. */
  scrollOffsetThreshold?: number;
  /** Takes the place of the page's own scrolling. */
  customOffsetY?: SharedValue<number>;
  containerStyle?: StyleProp<ViewStyle>;
};

const CIRCLE = 40;
const MARGIN = 4;
const LABEL = 20;

/** The steps of a purchase, the first at the right. Their names make room while the page scrolls. */
export function Stepper({
  steps,
  currentStep = 0,
  scrollOffsetThreshold = 100,
  customOffsetY,
  containerStyle,
}: Props) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const page = usePage(!customOffsetY);
  const offset = customOffsetY ?? page.offsetY;
  const [width, setWidth] = useState(0);
  const label = LABEL * useTextScale();

  const room = useAnimatedStyle(() => {
    const y = offset?.get() ?? 0;
    return { height: interpolate(y, [0, scrollOffsetThreshold], [label, 0], Extrapolation.CLAMP) };
  });
  const name = useAnimatedStyle(() => {
    const y = offset?.get() ?? 0;
    const tween = (from: number, to: number) =>
      interpolate(y, [0, scrollOffsetThreshold / 2], [from, to], Extrapolation.CLAMP);
    return { opacity: tween(1, 0), transform: [{ translateY: tween(0, -7) }, { scale: tween(1, 0.5) }] };
  });

  if (!steps) return null;
  const share = width / steps.length;
  const length = Math.max(0, share - CIRCLE - 2 * MARGIN);
  const dashes = <Dashes length={length} color={tokens.DEACTIVE.LIGHT} />;
  return (
    <View
      role="list"
      style={[styles.row, containerStyle]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {steps.map(({ icon, text, iconProps }, index) => {
        const isReached = index < currentStep;
        const current = { 'aria-current': index + 1 === currentStep ? 'step' : undefined };
        return (
          <View key={text} role="listitem" {...current} style={styles.step}>
            <View style={[styles.circle, !isReached && styles.ahead]}>
              <Icon
                name={icon}
                color={isReached ? tokens.PRIMARY.REGULAR : tokens.DEACTIVE.REGULAR}
                {...iconProps}
              />
            </View>
            <Animated.View style={[styles.room, room]}>
              <Animated.View style={[styles.name, { height: label }, name]}>
                <FitText style={[styles.text, isReached && styles.reached]}>{text}</FitText>
              </Animated.View>
            </Animated.View>
            {index < steps.length - 1 && (
              <View style={[styles.connector, { width: length, right: share / 2 + CIRCLE / 2 + MARGIN }]}>
                {dashes}
                {index + 1 < currentStep && <View style={styles.passed} />}
              </View>
            )}
          </View>
        );
      })}
    </View>
  );
}

const DASHES = [1, 2, 2, 2, 2, 1];

const Dashes = ({ length, color }: { length: number; color: string }) => (
  <View style={lines.dashes}>
    {DASHES.map((part, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: they never change places
      <View key={place} style={[lines.line, { width: (part * length) / 22, backgroundColor: color }]} />
    ))}
  </View>
);

const lines = StyleSheet.create({
  dashes: { flexDirection: 'row', justifyContent: 'space-between' },
  line: { height: 1.5 },
});

const stylesOf = themed(({ BACKGROUND, PRIMARY, TEXT }) =>
  StyleSheet.create({
    row: { flexDirection: 'row-reverse', justifyContent: 'center' },
    step: { flex: 1, alignItems: 'center' },
    circle: {
      alignItems: 'center',
      justifyContent: 'center',
      width: CIRCLE,
      height: CIRCLE,
      margin: MARGIN,
      borderRadius: CIRCLE / 2,
    },
    ahead: { backgroundColor: BACKGROUND.LIGHTER },
    room: { alignSelf: 'stretch' },
    name: { flexDirection: 'row', justifyContent: 'center', paddingHorizontal: 2 },
    text: { color: TEXT.REGULAR, fontSize: 12, lineHeight: LABEL, textAlign: 'center' },
    reached: { color: PRIMARY.REGULAR },
    connector: { position: 'absolute', top: CIRCLE / 2 + MARGIN },
    passed: { position: 'absolute', width: '100%', height: 1.5, backgroundColor: PRIMARY.REGULAR },
  }),
);
