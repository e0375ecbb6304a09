import { useEffectEvent, useLayoutEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { numberRows } from './rows';
import { WheelPicker, type WheelPickerProps } from './WheelPicker';

type Props = Omit<WheelPickerProps<number>, 'dataItems'> & {
  minValue: number;
  maxValue: number;
  /** Reported as the first choice, and again whenever it changes. */
  initialValue: number;
  /** Makes a row's label of its position, counted from 0. */
  labelGenerator?: (position: number) => string;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A wheel of whole numbers. It shows once its caller has stored the first choice as `selectedItem`. */
export function Picker({
  minValue,
  maxValue,
  initialValue,
  labelGenerator,
  containerStyle,
  onChange,
  selectedItem,
  ...wheel
}: Props) {
  const choose = useEffectEvent((value: number) => onChange?.({ label: String(value), value }));
  useLayoutEffect(() => choose(initialValue), [initialValue]);

  return (
    <View style={[styles.container, containerStyle]}>
      {selectedItem?.value !== undefined && (
        <WheelPicker
          {...wheel}
          dataItems={numberRows(minValue, maxValue, labelGenerator)}
          selectedItem={selectedItem}
          onChange={onChange}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ container: { width: '80%' } });
