import { Linking } from 'react-native';
import { isSafeUrl } from './urls';

/** Opens a URL outside the app. Returns false if the URL isn't allowed or no app can open it. */
export async function openUrl(url: string): Promise<boolean> {
  if (!isSafeUrl(url)) return false;
  return Linking.openURL(url.trim()).then(
    () => true,
    () => false,
  );
}
