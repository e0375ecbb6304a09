import { type EventArg, NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';

type TabPress = EventArg<'tabPress', true>;

/** Runs when the tab in which this screen shows is pressed once more. */
export function useTabPress(onPress: () => void) {
  const navigation = useContext(NavigationContext);
  const latest = useEffectEvent(onPress);
  useEffect(
    () =>
      navigation?.addListener('tabPress' as never, (event: TabPress) => {
        // The screen in front hears of every tab. Where the press led shows once all have been told.
        requestAnimationFrame(() => {
          if (!event.defaultPrevented && navigation.isFocused()) latest();
        });
      }),
    [navigation],
  );
}
