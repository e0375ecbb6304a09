import { Linking } from 'react-native';
import { isSafeAddress } from './addresses';

/** Opens an address outside the app. Answers false when it is refused or nothing can open it. */
export async function openAddress(address: string): Promise<boolean> {
  if (!isSafeAddress(address)) return false;
  return Linking.openURL(address.trim()).then(
    () => true,
    () => false,
  );
}
