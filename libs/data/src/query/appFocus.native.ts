import { foregroundState, network } from '@mirvela/core';
import { focusManager, onlineManager } from '@tanstack/react-query';

onlineManager.setEventListener((setOnline) => network.subscribe(setOnline));

/** Notifies TanStack Query when the app returns to the foreground, so that it can refetch stale queries. */
export const subscribeToAppFocus = () =>
  foregroundState.subscribe((isActive) => focusManager.setFocused(isActive));
