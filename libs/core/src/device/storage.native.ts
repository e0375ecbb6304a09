import AsyncStorage from '@react-native-async-storage/async-storage';

/** Small texts kept on the device. Every call may fail: a full or forbidden storage is the caller's to bear. */
export const storage = {
  getItem: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  setItem: (key: string, value: string): Promise<void> => AsyncStorage.setItem(key, value),
  removeItem: (key: string): Promise<void> => AsyncStorage.removeItem(key),
  multiGet: async (keys: string[]): Promise<Record<string, string>> =>
    Object.fromEntries(
      (await AsyncStorage.multiGet(keys)).filter((pair): pair is [string, string] => pair[1] !== null),
    ),
};
