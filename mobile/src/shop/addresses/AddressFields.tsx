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
  errors: Partial<Record<keyof AddressForm, string>>;
  onFieldChange: (field: keyof AddressForm, text: string) => void;
  onMapPress: () => void;
  /** Hands over each field, so that it can be focused. */
  registerInput: (field: keyof AddressForm, input: TextInput | null) => void;
};

/** What the map says of an address, and what only she knows. */
export function AddressFields({ form, errors, onFieldChange, onMapPress, registerInput }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ADDRESS_DETAIL' });
  const styles = stylesOf(useTheme().tokens);

  const field = (name: keyof AddressForm): InputProps => ({
    ref: (input) => registerInput(name, input),
    value: form[name],
    errorMessage: errors[name],
    onChangeText: (text) => onFieldChange(name, text),
  });

  return (
    <View style={styles.column}>
      <View style={styles.top}>
        <View style={styles.row}>
          <Place label={t('PROVINCE')} name={form.province.replace(t('PROVINCE_REPLACE_STRING'), '')} />
          <Place label={t('CITY')} name={form.city} />
        </View>
        <Notice type="warning" message={t('CITY_WARNING')} />
        <Button
          type="outlined"
          label={t('EDIT_ON_MAP')}
          labelStyle={styles.mapLabel}
          rightIcon={{ name: 'Edit' }}
          style={styles.map}
          onPress={onMapPress}
        />
        <View>
          <Input
            required
            multiline
            label={t('FULL_ADDRESS')}
            inputStyle={styles.fullAddress}
            hasError={Boolean(errors.fullAddress)}
            {...field('fullAddress')}
          />
          {!errors.fullAddress && <Text style={styles.hint}>{t('FULL_ADDRESS_NOTICE')}</Text>}
        </View>
      </View>
      <View style={styles.row}>
        <Half>
          <Input required label={t('PLAQUE')} {...field('plaque')} />
        </Half>
        <Half>
          <Input required label={t('UNIT')} {...field('unit')} />
        </Half>
      </View>
      <Input
        label={t('POSTAL_CODE')}
        required={form.city !== t('TEHRAN_CITY')}
        inputMode="numeric"
        maxLength={Validator.lengths.postalCode}
        {...field('postalCode')}
      />
      <Divider style={styles.divider} />
      <Input required label={t('FIRST_NAME')} {...field('firstName')} />
      <Input required label={t('LAST_NAME')} {...field('lastName')} />
      <Input
        required
        label={t('PHONE')}
        inputMode="tel"
        maxLength={Validator.lengths.phone}
        {...field('phone')}
      />
    </View>
  );
}

const Half = ({ children }: { children: ReactNode }) => <View style={half}>{children}</View>;
const half = { flex: 1 };

function Place({ label, name }: { label: string; name: string }) {
  const styles = stylesOf(useTheme().tokens);
  return (
    <View style={styles.place}>
      <Text style={styles.label}>{label}</Text>
      <Text style={styles.name}>{name}</Text>
    </View>
  );
}

const stylesOf = themed(({ BACKGROUND, TEXT }) =>
  StyleSheet.create({
    column: { gap: 8, paddingVertical: 16 },
    top: { gap: 12, marginBottom: 8 },
    row: { flexDirection: 'row-reverse', gap: 12 },
    place: { flex: 1, gap: 4, padding: 12, borderRadius: 8, backgroundColor: BACKGROUND.SUBTLE },
    label: { color: TEXT.REGULAR, fontSize: 12 },
    name: { minHeight: 22, fontFamily: FONTS.PERSIAN.MEDIUM },
    map: { height: 32 },
    mapLabel: { fontSize: 12 },
    fullAddress: { height: 80 },
    divider: { marginBottom: 12 },
    hint: { marginTop: 8, color: TEXT.REGULAR, fontSize: 12 },
  }),
);
