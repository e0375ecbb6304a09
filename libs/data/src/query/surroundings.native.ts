import { appState, network } from '@mirvela/core';
import { focusManager, onlineManager } from '@tanstack/react-query';

onlineManager.setEventListener((setOnline) => network.subscribe(setOnline));

/** Tells the cache when the app comes to the front. */
export const followApp = () => appState.subscribe((active) => focusManager.setFocused(active));
