import { useInFront } from '@mirvela/navigation';
import { useContext, useEffect, useEffectEvent, useId, useLayoutEffect, useSyncExternalStore } from 'react';
import { BackHandler, Keyboard } from 'react-native';
import type { OnTop } from './layerProps';
import { addLayer, HostName, isCovered, onCoverChange } from './phoneHosts';

/** Makes a layer the one that hears the back button until it goes. Returns what hides it while it is covered. */
export function useOnTop({ isOfScreen, onBack }: OnTop) {
  const host = useContext(HostName);
  const layer = useId();
  const inFront = useInFront();
  const back = useEffectEvent(() => {
    // A screen that lies beneath another doesn't hear the button.
    if (isOfScreen && !inFront()) return false;
    onBack();
    return true;
  });

  // As in a browser, what lies beneath loses the focus, and so the keyboard goes. A field of the layer takes it later.
  const takeFocus = useEffectEvent(() => {
    if (!isOfScreen || inFront()) Keyboard.dismiss();
  });
  useLayoutEffect(() => takeFocus(), []);

  useEffect(() => {
    // The platform asks the last one first.
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => back());
    return () => subscription.remove();
  }, []);

  useEffect(() => addLayer(host, layer), [host, layer]);
  const hidden = useSyncExternalStore(onCoverChange, () => isCovered(host, layer));
  return { 'aria-hidden': hidden };
}
