/*
 * Wraps the shared input for contacts: the type selects the keyboard and autofill, and each edit
 * is normalized before the parent receives it.
 */
import { Input, type InputProps } from '@mirvela/ui/src/inputs/Input';
import { StyleSheet } from 'react-native';
import { AuthField, normalizeContact } from './contact';

type Props = Omit<InputProps, 'onChangeText'> & {
  contactType: AuthField;
  onChangeText?: (text: string) => void;
};

/** An input for a phone number or an e-mail address. It removes spaces and other invalid characters. */
export function ContactInput({ contactType, onChangeText, ...inputProps }: Props) {
  const isEmail = contactType === AuthField.Email;
  // The caller's props are spread first, so they can't replace the settings below.
  return (
    <Input
      {...inputProps}
      keyboardType={isEmail ? 'email-address' : 'phone-pad'}
      autoComplete={isEmail ? 'email' : 'tel-national'}
      autoCapitalize="none"
      autoCorrect={false}
      onChangeText={(text) => onChangeText?.(normalizeContact(contactType, text))}
      inputStyle={styles.text}
      inputContainerStyle={styles.container}
    />
  );
}

/**
 * Numbers and addresses stay left to right in a right-to-left layout too.
 */
const styles = StyleSheet.create({
  text: { textAlign: 'left', writingDirection: 'ltr' },
  container: { flexGrow: 0 },
});
