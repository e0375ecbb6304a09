import { appState, network } from '@mirvela/core';
import { focusManager, onlineManager } from '@tanstack/react-query';

onlineManager.setEventListener((setOnline) => network.subscribe(setOnline));

/** Lets queries refetch when the app comes to the foreground. */
export const subscribeToAppFocus = () => appState.subscribe((active) => focusManager.setFocused(active));
