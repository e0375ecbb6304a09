import { setStringAsync } from 'expo-clipboard';

/** Copies a text. Answers false when the device refuses it. */
export const copyText = (text: string): Promise<boolean> => setStringAsync(text).catch(() => false);
