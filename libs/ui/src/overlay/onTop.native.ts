import { useEffect, useLayoutEffect } from 'react';
import { BackHandler, Keyboard } from 'react-native';
import { type OpenLayer, topmost, useIsUnderAnother } from './layers';

/** Gives a layer the back button while it is the topmost. Returns what hides it while it is covered. */
export function useOnTop(layer: OpenLayer) {
  // As in a browser, what lies beneath loses the focus, and so the keyboard goes. A field of the layer takes it later.
  useLayoutEffect(() => {
    if (topmost() === layer) Keyboard.dismiss();
  }, [layer]);

  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      if (topmost() !== layer) return false;
      layer.back();
      return true;
    });
    return () => subscription.remove();
  }, [layer]);

  return { 'aria-hidden': useIsUnderAnother(layer) };
}
