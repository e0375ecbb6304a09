import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Validator } from '@mirvela/ui/src/validator/Validator';
import { type Ref, useId, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';

const LENGTH = Validator.lengths.otp;
const PLACES = Array.from({ length: LENGTH }, (_, place) => place);
const NO_DIGITS = /[^0-9۰-۹٠-٩]/g;

type Props = {
  ref?: Ref<TextInput>;
  value: string;
  onChange: (code: string) => void;
  errorMessage: string;
  editable: boolean;
  /** Colours the cells while the keyboard stands, with or without focus. */
  isKeyboardOpen: boolean;
  'aria-label': string;
};

/** A cell for each digit. Under them lies one field, which phones fill from the message by themselves. */
export function CodeInput({
  ref,
  value,
  onChange,
  errorMessage,
  editable,
  isKeyboardOpen,
  ...spoken
}: Props) {
  const { tokens } = useTheme();
  const message = useId();
  const [isFocused, setFocused] = useState(true);
  const isWrong = value !== '' && errorMessage !== '';
  const error = tokens.SEMANTIC.ERROR.REGULAR;
  const active = isFocused || isKeyboardOpen ? tokens.PRIMARY.REGULAR : tokens.DEACTIVE.REGULAR;

  return (
    <View style={styles.input}>
      <View style={styles.cells}>
        {PLACES.map((place) => (
          <View key={place} aria-hidden style={[styles.cell, { borderColor: isWrong ? error : active }]}>
            {isFocused && place === value.length ? (
              <View style={[styles.caret, { backgroundColor: active }]} />
            ) : (
              <Text style={styles.digit}>{value[place]}</Text>
            )}
          </View>
        ))}
        <TextInput
          {...spoken}
          {...{ 'aria-invalid': isWrong, 'aria-describedby': message }}
          ref={ref}
          value={value}
          editable={editable}
          inputMode="numeric"
          autoComplete="one-time-code"
          textContentType="oneTimeCode"
          // A wrong code is typed over at once.
          selectTextOnFocus
          caretHidden
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          onChangeText={(text) => {
            const code = text.replace(NO_DIGITS, '').slice(0, LENGTH);
            if (code !== value) onChange(code);
          }}
          style={styles.field}
        />
      </View>
      <Text id={message} aria-live="polite" style={[styles.message, { color: error }]}>
        {errorMessage || ' '}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  input: { alignItems: 'center', gap: 12 },
  cells: { flexDirection: 'row', justifyContent: 'space-between', width: 220 },
  cell: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 44,
    height: 44,
    borderWidth: 1,
    borderRadius: 10,
  },
  digit: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 20, textAlign: 'center' },
  caret: { width: 1.5, height: 20 },
  // Into a smaller text an iPhone's browser would zoom.
  field: { ...StyleSheet.absoluteFill, opacity: 0, fontSize: 16 },
  message: { fontFamily: FONTS.PERSIAN.BOLD, textAlign: 'center' },
});
