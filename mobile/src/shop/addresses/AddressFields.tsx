/*
 * Draws the inputs of a delivery address from the values and errors that its parent passes down,
 * and keeps no state of its own. An edit leaves as a field name with its text, and the new text
 * appears once the parent passes it back in `form`. Province and city are shown as plain values,
 * and the map button asks the parent to change them. One helper connects each input to its field
 * by the same key in the values, the errors and the registered inputs.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Notice } from '@mirvela/ui/src/basics/Notice';
import { Input, type InputProps } from '@mirvela/ui/src/inputs/Input';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Validator } from '@mirvela/ui/src/validator/Validator';
import type { ReactNode } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import type { AddressForm } from './addressForm';

type Props = {
  form: AddressForm;
  /**
   * A field without an entry shows no error. For a new address the parent passes an empty object
   * until the first submit, so a missing entry doesn't prove that the field is valid.
   */
  errors: Partial<Record<keyof AddressForm, string>>;
  /**
   * Receives the text as typed. The parent runs it through `digitsToEn` before storing it, so the
   * value that comes back can differ from the typed one.
   */
  onFieldChange: (field: keyof AddressForm, text: string) => void;
  onMapPress: () => void;
  /** Receives the text input of each field, so that the form can focus the first invalid one. */
  registerInput: (field: keyof AddressForm, input: TextInput | null) => void;
};

/** The province and the city come from the map and can't be edited as text. The user fills in the other fields. */
export function AddressFields({ form, errors, onFieldChange, onMapPress, registerInput }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ADDRESS_DETAIL' });
  const styles = getStyles(useTheme().tokens);

  // With 'unit', for example, the input shows `form.unit` and `errors.unit`, and reports edits as
  // `onFieldChange('unit', text)`. The key must be the one that validation uses, because the
  // parent looks up the input to focus by the key of the first error.
  const getInputProps = (field: keyof AddressForm): InputProps => ({
    ref: (input) => registerInput(field, input),
    value: form[field],
    errorMessage: errors[field],
    onChangeText: (text) => onFieldChange(field, text),
  });

  return (
    <View style={styles.column}>
      <View style={styles.location}>
        <View style={styles.row}>
          <LabeledValue
            label={t('PROVINCE')}
            value={form.province.replace(t('PROVINCE_REPLACE_STRING'), '')}
          />
          <LabeledValue label={t('CITY')} value={form.city} />
        </View>
        <Notice type="warning" message={t('CITY_WARNING')} />
        <Button
          type="outlined"
          label={t('EDIT_ON_MAP')}
          labelStyle={styles.mapButtonLabel}
          rightIcon={{ name: 'Edit' }}
          style={styles.mapButton}
          onPress={onMapPress}
        />
        <View>
          <Input
            required
            multiline
            label={t('FULL_ADDRESS')}
            inputStyle={styles.fullAddress}
            hasError={Boolean(errors.fullAddress)}
            {...getInputProps('fullAddress')}
          />
          {!errors.fullAddress && <Text style={styles.hint}>{t('FULL_ADDRESS_NOTICE')}</Text>}
        </View>
      </View>
      <View style={styles.row}>
        <HalfWidth>
          <Input required label={t('PLAQUE')} {...getInputProps('plaque')} />
        </HalfWidth>
        <HalfWidth>
          <Input required label={t('UNIT')} {...getInputProps('unit')} />
        </HalfWidth>
      </View>
      <Input
        label={t('POSTAL_CODE')}
        required={form.city !== t('TEHRAN_CITY')}
        inputMode="numeric"
        maxLength={Validator.lengths.postalCode}
        {...getInputProps('postalCode')}
      />
      <Divider style={styles.divider} />
      <Input required label={t('FIRST_NAME')} {...getInputProps('firstName')} />
      <Input required label={t('LAST_NAME')} {...getInputProps('lastName')} />
      <Input
        required
        label={t('PHONE')}
        inputMode="tel"
        maxLength={Validator.lengths.phone}
        {...getInputProps('phone')}
      />
    </View>
  );
}

const HalfWidth = ({ children }: { children: ReactNode }) => <View style={halfWidth}>{children}</View>;
/**
 * Two of these in one row get equal widths, whatever their content.
 */
const halfWidth = { flex: 1 };

/**
 * An empty value still keeps its line, because the value style has a minimum height. The box
 * therefore doesn't grow when the map fills it in.
 */
function LabeledValue({ label, value }: { label: string; value: string }) {
  const styles = getStyles(useTheme().tokens);
  return (
    <View style={styles.labeledValue}>
      <Text style={styles.label}>{label}</Text>
      <Text style={styles.value}>{value}</Text>
    </View>
  );
}

const getStyles = themed(({ BACKGROUND, TEXT }) =>
  StyleSheet.create({
    column: { gap: 8, paddingVertical: 16 },
    location: { gap: 12, marginBottom: 8 },
    row: { flexDirection: 'row-reverse', gap: 12 },
    labeledValue: { flex: 1, gap: 4, padding: 12, borderRadius: 8, backgroundColor: BACKGROUND.SUBTLE },
    label: { color: TEXT.REGULAR, fontSize: 12 },
    value: { minHeight: 22, fontFamily: FONTS.PERSIAN.MEDIUM },
    mapButton: { height: 32 },
    mapButtonLabel: { fontSize: 12 },
    fullAddress: { height: 80 },
    divider: { marginBottom: 12 },
    hint: { marginTop: 8, color: TEXT.REGULAR, fontSize: 12 },
  }),
);
