/*
 * Shows one RadioButton per item and passes the whole item to `onSelect` after a press; the parent
 * keeps the selection.
 */
import { StyleSheet, View } from 'react-native';
import { RadioButton } from './RadioButton';

type Item<Value> = { label: string; value: Value };

type Props<Value> = {
  items: Item<Value>[];
  selectedItem?: { value: Value } | null;
  onSelect: (item: Item<Value>) => void;
};

/** Radio buttons in a row. The first option is at the left. */
export function RadioGroup<Value>({ items, selectedItem, onSelect }: Props<Value>) {
  // Labels serve as keys, so they must be unique. Values are compared with `===`, so an object
  // counts as selected only if it is the same instance.
  return (
    <View role="radiogroup" style={styles.row}>
      {items.map((item) => (
        <RadioButton
          key={item.label}
          item={item}
          selected={selectedItem ? item.value === selectedItem.value : false}
          style={styles.item}
          onSelect={() => onSelect(item)}
        />
      ))}
    </View>
  );
}

/**
 * `flexBasis: 0` and the `flexGrow: 1` from ChoiceRow give the options equal widths, however long
 * their labels are.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexGrow: 1, paddingVertical: 14 },
  item: { flexBasis: 0, paddingHorizontal: 12 },
});
