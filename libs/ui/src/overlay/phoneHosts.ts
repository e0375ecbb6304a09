import { createContext } from 'react';

/** On phones: the host in which a layer is drawn. */
export const HostName = createContext('');

/** The layers that are open, the last opened at the end. */
const open: { host: string; layer: string }[] = [];
const listeners = new Set<() => void>();

/** Whether a layer lies above all that a host holds, or above one of its layers. */
export function isCovered(host: string, layer?: string) {
  const place = open.findLastIndex((other) => other.host === host && other.layer === layer);
  return open.some((other, index) => other.host === host && index > place);
}

export function onCoverChange(changed: () => void) {
  listeners.add(changed);
  return () => listeners.delete(changed);
}

export function addLayer(host: string, layer: string) {
  const entry = { host, layer };
  const tell = () => {
    for (const changed of listeners) changed();
  };
  open.push(entry);
  tell();
  return () => {
    open.splice(open.indexOf(entry), 1);
    tell();
  };
}
