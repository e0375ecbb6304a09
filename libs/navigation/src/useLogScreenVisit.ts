import { Analytics, type EventName } from '@mirvela/telemetry';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';

/** Logs a visit each time its screen comes to the front, and when it shows something else while it is there. */
export function useLogScreenVisit(event: EventName, parameters: Record<string, unknown> = {}) {
  // By content: the caller builds new ones at each render.
  const told = JSON.stringify(parameters);
  useFocusEffect(
    useCallback(() => {
      Analytics.logEvent(event, JSON.parse(told));
    }, [event, told]),
  );
}
