import { Slider } from '@mirvela/ui/src/choice/Slider';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = {
  max: number;
  value: number;
  name: string;
  /** The value in words. */
  valueText: string;
  /** Called on the way. */
  onSlide: (value: number) => void;
  /** Called where it ends. */
  onChange: (value: number) => void;
};

/** A slider from 0 at the right, with a number for each step. */
export function QuestionRangeSlider({ max, value, name, valueText, onSlide, onChange }: Props) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const { WARNING } = tokens.SEMANTIC;
  const steps = Array.from({ length: max + 1 }, (_, step) => step);
  return (
    <View style={styles.slider}>
      <Slider
        value={value}
        maximumValue={max}
        step={1}
        startsAt="right"
        minimumTrackTintColor={WARNING.REGULAR}
        maximumTrackTintColor={tokens.DEACTIVE.LIGHT}
        thumbTintColor={WARNING.REGULAR}
        trackStyle={styles.track}
        thumbStyle={styles.thumb}
        aria-label={name}
        aria-valuetext={valueText}
        onValueChange={onSlide}
        onSlidingComplete={onChange}
      />
      <View aria-hidden style={[styles.steps, styles.ticks]}>
        {steps.map((step) => (
          <View key={step} style={styles.step}>
            {step > value && step < max && <View style={styles.tick} />}
          </View>
        ))}
      </View>
      <View aria-hidden style={styles.steps}>
        {steps.map((step) => (
          <Text key={step} style={[styles.step, styles.number]}>
            {step}
          </Text>
        ))}
      </View>
    </View>
  );
}

const THUMB = 24;
const HEIGHT = 44;

const stylesOf = themed(({ BACKGROUND, PRIMARY, TEXT }) =>
  StyleSheet.create({
    // The slider is higher than its track, so that a finger finds it.
    slider: { width: '100%', marginTop: 32 },
    track: { height: 12 },
    thumb: { width: THUMB, height: THUMB, borderWidth: 1, borderColor: BACKGROUND.WHITE },
    // Each step is as wide as the thumb, and so lies under its middle.
    steps: { flexDirection: 'row-reverse', justifyContent: 'space-between', pointerEvents: 'none' },
    step: { alignItems: 'center', width: THUMB },
    ticks: { position: 'absolute', top: 0, right: 0, left: 0, alignItems: 'center', height: HEIGHT },
    tick: { width: 2, height: 8, backgroundColor: PRIMARY.REGULAR },
    number: { color: TEXT.REGULAR, fontSize: 12, textAlign: 'center' },
  }),
);
