import { Slider } from '@mirvela/ui/src/choice/Slider';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = {
  max: number;
  value: number;
  label: string;
  /** The value as screen readers announce it. */
  accessibilityValueText: string;
  /** Called for each value while the user drags the slider. */
  onDrag: (value: number) => void;
  /** Called once with the final value, when the user releases the slider. */
  onChange: (value: number) => void;
};

/** The slider starts with 0 at the right, because Persian is read from right to left. */
export function QuestionRangeSlider({
  max,
  value,
  label,
  accessibilityValueText,
  onDrag,
  onChange: onRelease,
}: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { WARNING } = tokens.SEMANTIC;
  const scaleNumbers = Array.from({ length: max + 1 }, (_, index) => index);
  return (
    <View style={styles.slider}>
      <Slider
        value={value}
        maximumValue={max}
        step={1}
        lowestValueSide="right"
        minimumTrackTintColor={WARNING.REGULAR}
        maximumTrackTintColor={tokens.DEACTIVE.LIGHT}
        thumbTintColor={WARNING.REGULAR}
        trackStyle={styles.track}
        thumbStyle={styles.thumb}
        aria-label={label}
        aria-valuetext={accessibilityValueText}
        onValueChange={onDrag}
        onSlidingComplete={onRelease}
      />
      <View aria-hidden style={[styles.scale, styles.ticks]}>
        {scaleNumbers.map((scaleNumber) => (
          <View key={scaleNumber} style={styles.scaleColumn}>
            {scaleNumber > value && scaleNumber < max && <View style={styles.tick} />}
          </View>
        ))}
      </View>
      <View aria-hidden style={styles.scale}>
        {scaleNumbers.map((scaleNumber) => (
          <Text key={scaleNumber} style={[styles.scaleColumn, styles.number]}>
            {scaleNumber}
          </Text>
        ))}
      </View>
    </View>
  );
}

const THUMB_SIZE = 24;
/** `Slider` is higher than its track, so that it's easy to touch. The tick marks are centred in this height. */
const SLIDER_HEIGHT = 44;

const getStyles = themed(({ BACKGROUND, PRIMARY, TEXT }) =>
  StyleSheet.create({
    slider: { width: '100%', marginTop: 32 },
    track: { height: 12 },
    thumb: { width: THUMB_SIZE, height: THUMB_SIZE, borderWidth: 1, borderColor: BACKGROUND.WHITE },
    scale: { flexDirection: 'row-reverse', justifyContent: 'space-between', pointerEvents: 'none' },
    // A column is as wide as the thumb, so that the selected number is centred below the thumb.
    scaleColumn: { alignItems: 'center', width: THUMB_SIZE },
    ticks: { position: 'absolute', top: 0, right: 0, left: 0, alignItems: 'center', height: SLIDER_HEIGHT },
    tick: { width: 2, height: 8, backgroundColor: PRIMARY.REGULAR },
    number: { color: TEXT.REGULAR, fontSize: 12, textAlign: 'center' },
  }),
);
