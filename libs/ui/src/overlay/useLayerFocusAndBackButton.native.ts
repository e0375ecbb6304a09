import { useEffect, useLayoutEffect } from 'react';
import { BackHandler, type GestureResponderEvent, Keyboard } from 'react-native';
import { getFocusedLayer, type OpenLayer, useIsCovered } from './layers';

/**
 * Lets the topmost layer handle Android's back button. Returns props that hide a covered or closing layer from screen
 * readers, and that let a closing layer ignore touches and keys.
 */
export function useLayerFocusAndBackButton(layer: OpenLayer, isVisible: boolean) {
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

  const isCovered = useIsCovered(layer);
  return isVisible ? { 'aria-hidden': isCovered } : CLOSING_LAYER_PROPS;
}

const CLOSING_LAYER_PROPS = {
  'aria-hidden': true,
  pointerEvents: 'box-only',
  // Android sends a click, and no touch, if the user presses Enter on an external keyboard.
  onClickCapture: (event: GestureResponderEvent) => event.stopPropagation(),
} as const;
