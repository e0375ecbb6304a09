import { useInFront } from '@mirvela/navigation';
import { useContext, useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';
import type { OnTop } from './layerProps';
import { countLayer, HostName } from './phoneHosts';

/** Makes a layer the one that hears the back button until it goes. */
export function useOnTop({ isOfScreen, onBack }: Pick<OnTop, 'isOfScreen' | 'onBack'>) {
  const host = useContext(HostName);
  const inFront = useInFront();
  const back = useEffectEvent(() => {
    // A screen that lies beneath another doesn't hear the button.
    if (isOfScreen && !inFront()) return false;
    onBack();
    return true;
  });

  useEffect(() => {
    // The platform asks the last one first.
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => back());
    return () => subscription.remove();
  }, []);

  useEffect(() => {
    countLayer(host, 1);
    return () => countLayer(host, -1);
  }, [host]);
}
