import { setStringAsync } from 'expo-clipboard';

/** Returns false if the device refuses to copy. */
export const copyText = (text: string): Promise<boolean> => setStringAsync(text).catch(() => false);
