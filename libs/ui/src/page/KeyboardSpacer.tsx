import { isWeb } from '@mirvela/core';
import { View } from 'react-native';
import { useBottomBarPadding } from './useBottomBarPadding';

/**
 * Put this below a list on a screen without a footer. Otherwise the keyboard would cover the end of the list on phones.
 * Browsers need no spacer: they can scroll the page above the keyboard.
 */
export function KeyboardSpacer() {
  const height = useBottomBarPadding();
  return !isWeb && <View style={{ height }} />;
}
