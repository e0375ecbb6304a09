import { Linking } from 'react-native';
import { isSafeUrl } from './urls';

/** Opens an address outside the app. Answers false when it is refused or nothing can open it. */
export async function openUrl(address: string): Promise<boolean> {
  if (!isSafeUrl(address)) return false;
  return Linking.openURL(address.trim()).then(
    () => true,
    () => false,
  );
}
