/*
 * Shows a labelled field that opens a bottom sheet of options when it is pressed. The component
 * keeps no choice of its own: the parent passes `value` in, a pressed option hands its value to
 * `onChange`, and the field shows the new text once the parent renders again with that value. The
 * ref held here opens and dismisses the sheet.
 */
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { OptionsBottomSheet } from '@mirvela/ui/src/sheets/OptionsBottomSheet';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';

type Props<Value> = {
  label: string;
  placeholder: string;
  items: { value: Value; text: string }[];
  value?: Value;
  onChange: (value: Value) => void;
};

export function SelectField<Value extends string>({
  label,
  placeholder,
  items,
  value,
  onChange,
}: Props<Value>) {
  const styles = getStyles(useTheme().tokens);
  const sheet = useRef<BottomSheetHandle>(null);
  // Without a `value`, or with one that isn't in `items`, this is undefined. The field and its
  // aria-label then both fall back to the placeholder.
  const selectedText = items.find((item) => item.value === value)?.text;
  return (
    <View>
      <Text style={styles.label}>{label}</Text>
      <Press
        fadeOnPress
        role="button"
        aria-haspopup="dialog"
        aria-label={`${label} ${selectedText ?? placeholder}`}
        style={styles.field}
        onPress={() => sheet.current?.present()}
      >
        <Text numberOfLines={1} style={[styles.value, !selectedText && styles.placeholder]}>
          {selectedText ?? placeholder}
        </Text>
        <Icon name="ExpandMore" />
      </Press>
      <OptionsBottomSheet
        ref={sheet}
        title={label}
        options={items.map((item) => ({
          text: item.text,
          // There is no comparison with the current value, so pressing the option that is already
          // selected calls `onChange` again. A parent that resets other fields in `onChange`
          // resets them then too.
          onPress() {
            onChange(item.value);
            sheet.current?.dismiss();
          },
        }))}
      />
    </View>
  );
}

const getStyles = themed(({ DIVIDER, TEXT }) =>
  StyleSheet.create({
    label: { marginBottom: 8, color: TEXT.REGULAR, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 12 },
    field: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 8,
      height: 50,
      paddingHorizontal: 16,
      borderWidth: 1,
      borderRadius: 7,
      borderColor: DIVIDER,
    },
    value: { flex: 1, fontSize: 16 },
    placeholder: { color: TEXT.REGULAR },
  }),
);
