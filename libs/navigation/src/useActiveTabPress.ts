import { type EventArg, NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';

type TabPress = EventArg<'tabPress', true>;

/** Calls `onPress` when the user presses the tab that is already open. */
export function useActiveTabPress(onPress: () => void) {
  const navigation = useContext(NavigationContext);
  const handlePress = useEffectEvent(onPress);
  useEffect(
    () =>
      navigation?.addListener('tabPress' as never, (event: TabPress) => {
        // The focused screen gets this event for presses on all tabs. If another tab was pressed, this screen has
        // lost focus by the next frame.
        requestAnimationFrame(() => {
          if (!event.defaultPrevented && navigation.isFocused()) handlePress();
        });
      }),
    [navigation],
  );
}
