import { isWeb } from '@mirvela/core';
import { View } from 'react-native';
import { useBottomRoom } from './useBottomRoom';

/** Stands beneath what she reads while she types, where no footer does. A browser scrolls its page out from behind the keyboard. */
export function KeyboardRoom() {
  const height = useBottomRoom();
  return !isWeb && <View style={{ height }} />;
}
