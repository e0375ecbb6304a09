import { Input, type InputProps } from '@mirvela/ui/src/inputs/Input';
import { Validator } from '@mirvela/ui/src/validator/Validator';
import { StyleSheet } from 'react-native';
import { AuthField } from './contact';

type Props = Omit<InputProps, 'onChangeText'> & { field: AuthField; onChangeText?: (text: string) => void };

/** Takes a phone number or an e-mail address, neither of which has blanks in it. */
export function ContactInput({ field, onChangeText, ...input }: Props) {
  const isEmail = field === AuthField.Email;
  return (
    <Input
      {...input}
      keyboardType={isEmail ? 'email-address' : 'phone-pad'}
      autoComplete={isEmail ? 'email' : 'tel'}
      autoCapitalize="none"
      autoCorrect={false}
      maxLength={Validator.lengths[field]}
      onChangeText={(text) => onChangeText?.(text.replace(/\s/g, ''))}
      inputStyle={styles.text}
      inputContainerStyle={styles.container}
    />
  );
}

const styles = StyleSheet.create({
  text: { textAlign: 'left', writingDirection: 'ltr' },
  container: { flexGrow: 0 },
});
