import { useEffect, useLayoutEffect } from 'react';
import { BackHandler, Keyboard } from 'react-native';
import { getTopLayer, type OpenLayer, useIsCovered } from './layers';

/** Gives a layer the back button while it is the topmost. Returns what hides it while it is covered. */
export function useModalBehavior(layer: OpenLayer) {
  // As in a browser, what lies beneath loses the focus, and so the keyboard goes. A field of the layer takes it later.
  useLayoutEffect(() => {
    if (getTopLayer() === layer) Keyboard.dismiss();
  }, [layer]);

  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      if (getTopLayer() !== layer) return false;
      layer.onBack();
      return true;
    });
    return () => subscription.remove();
  }, [layer]);

  return { 'aria-hidden': useIsCovered(layer) };
}
