/*
 * Renders a row of icon steps with labels and dashed connectors, coloured up to the current step.
 * Two inputs shape it after the first render: the measured row width sets the length and place of
 * the connectors, and a scroll offset drives the labels. The scroll part runs in animated styles,
 * so scrolling needs no React render.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, {
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
} from 'react-native-reanimated';
import { usePage } from '../basics/PageContext';
import { ShrinkToFitText } from '../basics/ShrinkToFitText';
import { Icon, type IconProps } from '../icons/Icon';
import { useTextScale } from '../theme/textScale';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';

type Step = { icon: IconProps['name']; text: string; iconProps?: Partial<IconProps> };

/**
 * Without `steps`, nothing is rendered. Each `text` is also a React key, so it must be unique
 * within the steps.
 */
type Props = {
  steps?: Step[];
  /** Starts at 1. This step and all steps before it are highlighted. */
  currentStep?: number;
  /** Scroll distance in pixels after which the step names are completely hidden. */
  scrollOffsetThreshold?: number;
  /** Vertical scroll offset to use instead of that of the surrounding `Page`. */
  customOffsetY?: SharedValue<number>;
  containerStyle?: StyleProp<ViewStyle>;
};

const CIRCLE_SIZE = 40;
/**
 * Also the space between a circle and the ends of its connectors.
 */
const CIRCLE_MARGIN = 4;
const LABEL_HEIGHT = 20;

/**
 * The steps of a purchase, from right to left. The names below the icons collapse while the page scrolls, which leaves
 * more space for the page.
 */
export function Stepper({
  steps,
  currentStep = 0,
  scrollOffsetThreshold: collapseDistance = 100,
  customOffsetY,
  containerStyle,
}: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const page = usePage(!customOffsetY);
  // A custom offset takes precedence, and the page's offset is read only without one.
  const scrollOffset = customOffsetY ?? page.offsetY;
  // Stays 0 until the first layout, so the connectors have no length in the first render.
  const [width, setWidth] = useState(0);
  // Grows with the text scale: 1.5 gives 30 pixels. The container and the label inside it must
  // start from the same height.
  const labelHeight = LABEL_HEIGHT * useTextScale();

  // With the defaults and a text scale of 1, a scroll of 50 leaves a height of 10. Clamping keeps
  // the full height for negative offsets and 0 beyond the collapse distance.
  const collapsingStyle = useAnimatedStyle(() => {
    const y = scrollOffset?.get() ?? 0;
    return { height: interpolate(y, [0, collapseDistance], [labelHeight, 0], Extrapolation.CLAMP) };
  });
  // Fading takes only half the collapse distance, because the label keeps its full height while
  // its container shrinks. With the default of 100, a scroll of 25 gives opacity 0.5, a shift of
  // -3.5 and scale 0.75, and at 50 the label is invisible.
  const fadingStyle = useAnimatedStyle(() => {
    const y = scrollOffset?.get() ?? 0;
    const interpolateScroll = (from: number, to: number) =>
      interpolate(y, [0, collapseDistance / 2], [from, to], Extrapolation.CLAMP);
    return {
      opacity: interpolateScroll(1, 0),
      transform: [{ translateY: interpolateScroll(0, -7) }, { scale: interpolateScroll(1, 0.5) }],
    };
  });

  // This return must stay below the hooks, since React needs the same hooks in every render, also
  // when the steps arrive later.
  if (!steps) return null;
  const stepWidth = width / steps.length;
  // The free space between two neighbouring circles. A row of 360 pixels with 4 steps gives 90 per
  // step and 90 - 40 - 8 = 42 per connector. The lower limit of 0 covers the unmeasured row and
  // steps narrower than a circle.
  const connectorWidth = Math.max(0, stepWidth - CIRCLE_SIZE - 2 * CIRCLE_MARGIN);
  const dashedLine = <DashedLine length={connectorWidth} color={tokens.DEACTIVE.LIGHT} />;
  return (
    <View
      role="list"
      style={[styles.row, containerStyle]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {steps.map(({ icon, text, iconProps }, index) => {
        // `index` starts at 0 and `currentStep` at 1. With `currentStep` 2, indexes 0 and 1 are
        // reached, index 1 is the current one, and only the connector between them is drawn as
        // completed.
        const isReached = index < currentStep;
        const currentStepProps = { 'aria-current': index + 1 === currentStep ? 'step' : undefined };
        // `iconProps` is spread last, so it can override the name and the colour. The connector
        // belongs to the step on its right: with steps of 90 pixels it starts 45 + 20 + 4 = 69
        // from that step's right edge and extends into the next step.
        return (
          <View key={text} role="listitem" {...currentStepProps} style={styles.step}>
            <View style={[styles.circle, !isReached && styles.upcomingCircle]}>
              <Icon
                name={icon}
                color={isReached ? tokens.PRIMARY.REGULAR : tokens.DEACTIVE.REGULAR}
                {...iconProps}
              />
            </View>
            <Animated.View style={[styles.labelContainer, collapsingStyle]}>
              <Animated.View style={[styles.label, { height: labelHeight }, fadingStyle]}>
                <ShrinkToFitText style={[styles.text, isReached && styles.reachedText]}>
                  {text}
                </ShrinkToFitText>
              </Animated.View>
            </Animated.View>
            {index < steps.length - 1 && (
              <View
                style={[
                  styles.connector,
                  { width: connectorWidth, right: stepWidth / 2 + CIRCLE_SIZE / 2 + CIRCLE_MARGIN },
                ]}
              >
                {dashedLine}
                {index + 1 < currentStep && <View style={styles.completedLine} />}
              </View>
            )}
          </View>
        );
      })}
    </View>
  );
}

/** Lengths of the dashes, in units of 1/22 of the line. The dashes take 10 units, and the gaps between them 12. */
const DASH_LENGTHS = [1, 2, 2, 2, 2, 1];

/**
 * A length of 44 gives dashes of 2, 4, 4, 4, 4 and 2 pixels. The remaining 24 are split into five
 * gaps of 4.8.
 */
const DashedLine = ({ length, color }: { length: number; color: string }) => (
  <View style={lineStyles.dashes}>
    {DASH_LENGTHS.map((dashLength, index) => (
      <View
        // biome-ignore lint/suspicious/noArrayIndexKey: the dashes never change their order
        key={index}
        style={[lineStyles.line, { width: (dashLength * length) / 22, backgroundColor: color }]}
      />
    ))}
  </View>
);

/**
 * The thickness matches `completedLine`, which lies over the dashes and has to cover them.
 */
const lineStyles = StyleSheet.create({
  dashes: { flexDirection: 'row', justifyContent: 'space-between' },
  line: { height: 1.5 },
});

/**
 * The connector's `top` is the vertical centre of the circle: 20 + 4 = 24. It is positioned
 * absolutely so that it takes no space from the label.
 */
const getStyles = themed(({ BACKGROUND, PRIMARY, TEXT }) =>
  StyleSheet.create({
    row: { flexDirection: 'row-reverse', justifyContent: 'center' },
    step: { flex: 1, alignItems: 'center' },
    circle: {
      alignItems: 'center',
      justifyContent: 'center',
      width: CIRCLE_SIZE,
      height: CIRCLE_SIZE,
      margin: CIRCLE_MARGIN,
      borderRadius: CIRCLE_SIZE / 2,
    },
    upcomingCircle: { backgroundColor: BACKGROUND.LIGHTER },
    labelContainer: { alignSelf: 'stretch' },
    label: { flexDirection: 'row', justifyContent: 'center', paddingHorizontal: 2 },
    text: { color: TEXT.REGULAR, fontSize: 12, lineHeight: LABEL_HEIGHT, textAlign: 'center' },
    reachedText: { color: PRIMARY.REGULAR },
    connector: { position: 'absolute', top: CIRCLE_SIZE / 2 + CIRCLE_MARGIN },
    completedLine: { position: 'absolute', width: '100%', height: 1.5, backgroundColor: PRIMARY.REGULAR },
  }),
);
