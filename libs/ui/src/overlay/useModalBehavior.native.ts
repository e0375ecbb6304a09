import { useEffect, useLayoutEffect } from 'react';
import { BackHandler, Keyboard } from 'react-native';
import { getTopLayer, type OpenLayer, useIsCovered } from './layers';

/** Lets the topmost layer handle Android's back button. Returns props that hide a covered layer from screen readers. */
export function useModalBehavior(layer: OpenLayer) {
  // The keyboard would stay open for a field below the new layer. A field in the layer can open it again.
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
