import { useSyncExternalStore } from 'react';
import type { Drawing } from './drawing';
import { loaders } from './loaders';
import { type Group, groupOf } from './names';

const loaded = new Map<string, Drawing>();
const requested = new Set<Group>();
const arrived: Array<Record<string, Drawing>> = [];
const listeners = new Set<() => void>();
let awaited = 0;

// The icons of one screen may come from several groups: they show together, when the last one is there.
function settle() {
  awaited -= 1;
  if (awaited > 0) return;
  for (const drawings of arrived.splice(0))
    for (const [name, drawing] of Object.entries(drawings)) loaded.set(name, drawing);
  for (const listener of listeners) listener();
}

function request(group: Group) {
  if (requested.has(group)) return;
  requested.add(group);
  awaited += 1;
  loaders[group]()
    .then(({ drawings }) => arrived.push(drawings))
    // Lost on the way: the next icon that mounts asks again.
    .catch(() => requested.delete(group))
    .finally(settle);
}

/** The drawing of a name once it is there. The first use of a name starts to load it. */
export function useDrawing(name: string): Drawing | undefined {
  return useSyncExternalStore(
    (listener) => {
      const group = groupOf.get(name);
      if (group) request(group);
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    () => loaded.get(name),
  );
}
