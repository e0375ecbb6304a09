import { createContext } from 'react';

/** On phones: the host in which a layer is drawn. */
export const HostName = createContext('');

const layers = new Map<string, number>();
const followers = new Set<() => void>();

export const isCovered = (host: string) => Boolean(layers.get(host));

export function onCoverChange(changed: () => void) {
  followers.add(changed);
  return () => followers.delete(changed);
}

export function countLayer(host: string, change: 1 | -1) {
  layers.set(host, (layers.get(host) ?? 0) + change);
  for (const changed of followers) changed();
}
