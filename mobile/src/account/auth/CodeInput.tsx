import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Validator } from '@mirvela/ui/src/validator/Validator';
import { type Ref, useId, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';

const CODE_LENGTH = Validator.lengths.otp;
const DIGIT_INDEXES = Array.from({ length: CODE_LENGTH }, (_, index) => index);
const NON_DIGITS = /[^0-9۰-۹٠-٩]/g;

type Props = {
  ref?: Ref<TextInput>;
  value: string;
  onChange: (code: string) => void;
  errorMessage: string;
  editable: boolean;
  /** The cells stay highlighted while the keyboard is open, even if the field has lost the focus. */
  isKeyboardOpen: boolean;
  'aria-label': string;
};

/**
 * Shows each digit in its own cell. One invisible text field covers all cells, so that phones can fill in the whole
 * code from a text message.
 */
export function CodeInput({
  ref,
  value,
  onChange,
  errorMessage,
  editable,
  isKeyboardOpen,
  ...accessibilityProps
}: Props) {
  const { tokens } = useTheme();
  const errorMessageId = useId();
  const [isFocused, setFocused] = useState(true);
  const hasError = value !== '' && errorMessage !== '';
  const errorColor = tokens.SEMANTIC.ERROR.REGULAR;
  const activeColor = isFocused || isKeyboardOpen ? tokens.PRIMARY.REGULAR : tokens.DEACTIVE.REGULAR;

  return (
    <View style={styles.input}>
      <View style={styles.cells}>
        {DIGIT_INDEXES.map((index) => (
          <View
            key={index}
            aria-hidden
            style={[styles.cell, { borderColor: hasError ? errorColor : activeColor }]}
          >
            {isFocused && index === value.length ? (
              <View style={[styles.caret, { backgroundColor: activeColor }]} />
            ) : (
              <Text style={styles.digit}>{value[index]}</Text>
            )}
          </View>
        ))}
        <TextInput
          {...accessibilityProps}
          {...{ 'aria-invalid': hasError, 'aria-describedby': errorMessageId }}
          ref={ref}
          value={value}
          editable={editable}
          inputMode="numeric"
          autoComplete="one-time-code"
          textContentType="oneTimeCode"
          // After an error, the field gets the focus again. This selects the wrong code, so that typing replaces it.
          selectTextOnFocus
          caretHidden
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          onChangeText={(text) => {
            const code = text.replace(NON_DIGITS, '').slice(0, CODE_LENGTH);
            if (code !== value) onChange(code);
          }}
          style={styles.hiddenField}
        />
      </View>
      <Text id={errorMessageId} aria-live="polite" style={[styles.message, { color: errorColor }]}>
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
  // Safari on iPhones zooms into the page if the font of a text field is smaller than 16 pixels.
  hiddenField: { ...StyleSheet.absoluteFill, opacity: 0, fontSize: 16 },
  message: { fontFamily: FONTS.PERSIAN.BOLD, textAlign: 'center' },
});
