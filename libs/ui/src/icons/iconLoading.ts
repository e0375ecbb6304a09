import { useSyncExternalStore } from 'react';
import type { IconComponent } from './iconTypes';
import { loaders } from './loaders';
import { ICON_SOURCES, type IconGroup } from './names';

/** Wait time between a failed download and the next attempt. */
const RETRY_DELAY_MS = 5000;

const loadedIcons = new Map<string, IconComponent>();
const requestedGroups = new Set<IconGroup>();
const downloadedGroups: Array<Record<string, IconComponent>> = [];
const listeners = new Set<() => void>();
let pendingRequestCount = 0;

// The icons of one screen can belong to several groups. Show them when the last pending group has loaded, so that they
// appear together and not one after another.
function finishRequest() {
  pendingRequestCount -= 1;
  if (pendingRequestCount > 0) return;
  for (const drawings of downloadedGroups.splice(0))
    for (const [name, drawing] of Object.entries(drawings)) loadedIcons.set(name, drawing);
  for (const listener of listeners) listener();
}

function loadIconGroup(iconGroup: IconGroup) {
  if (requestedGroups.has(iconGroup)) return;
  requestedGroups.add(iconGroup);
  pendingRequestCount += 1;
  loaders[iconGroup]()
    .then(({ drawings }) => downloadedGroups.push(drawings))
    .catch(() => {
      // The connection was probably lost, so try again after a pause.
      setTimeout(() => {
        requestedGroups.delete(iconGroup);
        loadIconGroup(iconGroup);
      }, RETRY_DELAY_MS);
    })
    .finally(finishRequest);
}

/** Downloads icons before they are needed, so that the next screen can show them at once. */
export function preloadIcons(names: string[]) {
  for (const name of names) {
    const source = ICON_SOURCES.get(name);
    if (source) loadIconGroup(source.group);
  }
}

/** Returns the component of an icon. Starts the download if necessary, and returns undefined until it is done. */
export function useIconComponent(name: string): IconComponent | undefined {
  const source = ICON_SOURCES.get(name);
  return useSyncExternalStore(
    (listener) => {
      if (source) loadIconGroup(source.group);
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    () => source && loadedIcons.get(source.drawingName),
  );
}
