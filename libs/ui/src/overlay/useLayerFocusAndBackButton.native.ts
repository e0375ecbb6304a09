import { useEffect, useLayoutEffect } from 'react';
import { BackHandler, Keyboard } from 'react-native';
import { getFocusedLayer, type OpenLayer, useIsCovered } from './layers';

/** Lets the topmost layer handle Android's back button. Returns props that hide a covered layer from screen readers. */
export function useLayerFocusAndBackButton(layer: OpenLayer) {
  // Close the keyboard, because the new layer covers the field that opened it. A field in the layer can open it again.
  useLayoutEffect(() => {
    if (getFocusedLayer() === layer) Keyboard.dismiss();
  }, [layer]);

  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      if (getFocusedLayer() !== layer) return false;
      layer.onBack();
      return true;
    });
    return () => subscription.remove();
  }, [layer]);

  return { 'aria-hidden': useIsCovered(layer) };
}
