import { Analytics, type EventName } from '@mirvela/telemetry';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';

/** Logs an analytics event each time the screen gets focus, and when the parameters change while it has focus. */
export function useLogScreenVisit(event: EventName, parameters: Record<string, unknown> = {}) {
  // Compare the parameters by content: callers create a new object at each render, which would log the visit again.
  const serializedParameters = JSON.stringify(parameters);
  useFocusEffect(
    useCallback(() => {
      Analytics.logEvent(event, JSON.parse(serializedParameters));
    }, [event, serializedParameters]),
  );
}
