import { isWeb } from '@mirvela/core';
import { View } from 'react-native';
import { useBottomInset } from './useBottomInset';

/** Stands beneath what she reads while she types, where no footer does. A browser scrolls its page out from behind the keyboard. */
export function KeyboardSpacer() {
  const height = useBottomInset();
  return !isWeb && <View style={{ height }} />;
}
