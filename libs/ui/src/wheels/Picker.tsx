import { useEffectEvent, useLayoutEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { WheelPicker, type WheelPickerProps } from './WheelPicker';
import { createNumberItems } from './wheelItems';

type Props = Omit<WheelPickerProps<number>, 'dataItems'> & {
  minValue: number;
  maxValue: number;
  /**
   * `onChange` is called with this value on mount and whenever this value changes. The caller should then pass it back
   * as `selectedItem`.
   */
  initialValue: number;
  /** Receives the index of a row, not its value, and returns the label. */
  labelGenerator?: (index: number) => string;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A wheel for selecting a whole number. It renders nothing until the caller passes a `selectedItem`. */
export function Picker({
  minValue,
  maxValue,
  initialValue,
  labelGenerator: getLabelByIndex,
  containerStyle,
  onChange,
  selectedItem,
  ...wheelProps
}: Props) {
  const selectValue = useEffectEvent((value: number) => onChange?.({ label: String(value), value }));
  useLayoutEffect(() => selectValue(initialValue), [initialValue]);

  return (
    <View style={[styles.container, containerStyle]}>
      {selectedItem?.value !== undefined && (
        <WheelPicker
          {...wheelProps}
          dataItems={createNumberItems(minValue, maxValue, getLabelByIndex)}
          selectedItem={selectedItem}
          onChange={onChange}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ container: { width: '80%' } });
