import { appState } from '@mirvela/core';

type Letter = { address: string; body: string };

const LIMIT = 10_000;
const KEPT = 200;

/**
 * Sends letters one after the other and forgets them. A browser opens only a few connections to a server: a
 * service that answers late must never take them all from the app.
 */
export function createOutbox(type: string) {
  let waiting: Letter[] = [];
  let sending = false;

  const post = ({ address, body }: Letter, signal?: AbortSignal) =>
    fetch(address, {
      method: 'POST',
      headers: { 'content-type': type },
      body,
      keepalive: true,
      signal,
    }).catch(() => undefined);

  async function work() {
    if (sending) return;
    sending = true;
    for (let letter = waiting.shift(); letter; letter = waiting.shift()) {
      const abort = new AbortController();
      const timer = setTimeout(() => abort.abort(), LIMIT);
      await post(letter, abort.signal);
      clearTimeout(timer);
    }
    sending = false;
  }

  appState.subscribe((active) => {
    // The page may be gone in a moment.
    if (!active) for (const letter of waiting.splice(0)) post(letter);
  });

  return (address: string, body: string) => {
    waiting.push({ address, body });
    waiting = waiting.slice(-KEPT);
    work();
  };
}
