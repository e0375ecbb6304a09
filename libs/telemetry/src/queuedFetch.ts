import { appState } from '@mirvela/core';

const LIMIT = 10_000;
const KEPT = 200;

/**
 * A `fetch` for reports: one after the other, each with a time limit. A browser opens only a few connections to
 * a server, and a service that answers late must never take them all from the app.
 */
export function createQueuedFetch(): typeof fetch {
  const waiting: { send: () => Promise<void>; drop: () => void }[] = [];
  let busy = false;

  async function work() {
    if (busy) return;
    busy = true;
    for (let next = waiting.shift(); next; next = waiting.shift()) await next.send();
    busy = false;
  }

  appState.subscribe((active) => {
    // The page may be gone in a moment.
    if (!active) for (const { send } of waiting.splice(0)) send();
  });

  return (input, init) =>
    new Promise((resolve, reject) => {
      const send = async () => {
        const limit = new AbortController();
        const timer = setTimeout(() => limit.abort(), LIMIT);
        try {
          resolve(await fetch(input, { ...init, signal: limit.signal }));
        } catch (error) {
          reject(error);
        }
        clearTimeout(timer);
      };
      waiting.push({ send, drop: () => reject(new Error('Too many reports are waiting.')) });
      if (waiting.length > KEPT) waiting.shift()?.drop();
      work();
    });
}
