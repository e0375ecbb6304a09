import type { FilterChoice, FilterDescriptor } from '@mirvela/data/src/telehealth/types';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Chips } from '@mirvela/ui/src/choice/Chips';
import { Toggle } from '@mirvela/ui/src/choice/Toggle';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { StyleSheet, View } from 'react-native';
import { isSameValue, isValueSelected, toggleValue } from './selection';

export type FilterInputProps = {
  filter: FilterDescriptor;
  value: unknown;
  onChange: (value: unknown) => void;
  showTitle?: boolean;
};

/** Lets the user select one choice, or several with `isMultiple`. Pressing a selected choice deselects it. */
export function ChoiceFilter({
  filter: { label, choices = [] },
  value,
  onChange,
  showTitle = true,
  isMultiple = false,
}: FilterInputProps & { isMultiple?: boolean }) {
  const isChosen = (choice: FilterChoice) =>
    isMultiple ? isValueSelected(value, choice.value) : isSameValue(value, choice.value);
  const toggle = (choice: FilterChoice) => {
    if (isMultiple) onChange(toggleValue(value, choice.value));
    else onChange(isChosen(choice) ? null : choice.value);
  };
  return (
    <View role="group" aria-label={label} style={styles.choice}>
      {showTitle && <Text style={styles.title}>{label}</Text>}
      <View style={styles.chips}>
        {choices.map((choice) => (
          <Chips
            key={choice.value}
            label={choice.label}
            icon={choice.metaData?.iconUrl}
            isSelected={isChosen(choice)}
            titleStyle={styles.chipLabel}
            onPress={() => toggle(choice)}
          />
        ))}
      </View>
    </View>
  );
}

export const MultipleChoiceFilter = (props: FilterInputProps) => <ChoiceFilter {...props} isMultiple />;

/**
 * A button for filters with too many options to show them here. It opens a searchable list of the options. The server
 * calls this type of filter `ModelMultipleChoiceFilter`.
 */
export function ModelMultipleChoiceFilter({
  filter: { label },
  onShowSearch,
}: Pick<FilterInputProps, 'filter'> & { onShowSearch: () => void }) {
  return (
    <Press fadeOnPress role="button" aria-label={label} style={styles.row} onPress={onShowSearch}>
      <Text style={[styles.title, styles.flexible]}>{label}</Text>
      <Icon name="ChevronLeft" size={14} />
    </Press>
  );
}

export function BooleanFilter({ filter: { label }, value, onChange, showTitle = true }: FilterInputProps) {
  const isOn = isSameValue(value, true);
  return (
    <Press
      role="switch"
      aria-checked={isOn}
      aria-label={label}
      style={styles.row}
      onPress={() => onChange(isOn ? null : 'true')}
    >
      {showTitle && <Text style={[styles.title, styles.flexible]}>{label}</Text>}
      <Toggle isOn={isOn} />
    </Press>
  );
}

const styles = StyleSheet.create({
  choice: { width: '100%', gap: 16 },
  title: { fontFamily: FONTS.PERSIAN.BOLD },
  chips: { flexDirection: 'row-reverse', flexWrap: 'wrap', gap: 6 },
  chipLabel: { fontSize: 14 },
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12, minHeight: 28 },
  flexible: { flex: 1 },
});
