import { foregroundState } from '@mirvela/core';

const REQUEST_TIMEOUT_MS = 10_000;
/** If more requests are waiting, the oldest one is dropped. */
const MAX_WAITING_REQUESTS = 200;

/**
 * Creates a `fetch` for analytics and crash reports that sends one request at a time. Browsers allow only a few
 * connections per server, so a slow report service could otherwise block the app's own requests.
 */
export function createQueuedFetch(): typeof fetch {
  const waitingRequests: { send: () => Promise<void>; drop: () => void }[] = [];
  let isSending = false;

  async function sendWaitingRequests() {
    if (isSending) return;
    isSending = true;
    for (let nextRequest = waitingRequests.shift(); nextRequest; nextRequest = waitingRequests.shift())
      await nextRequest.send();
    isSending = false;
  }

  foregroundState.subscribe((isActive) => {
    // The app is in the background and may be closed soon, so send all waiting requests immediately.
    if (!isActive) for (const { send } of waitingRequests.splice(0)) send();
  });

  return (input, init) =>
    new Promise((resolve, reject) => {
      const send = async () => {
        const abortController = new AbortController();
        const timer = setTimeout(() => abortController.abort(), REQUEST_TIMEOUT_MS);
        try {
          resolve(await fetch(input, { ...init, signal: abortController.signal }));
        } catch (error) {
          reject(error);
        }
        clearTimeout(timer);
      };
      waitingRequests.push({ send, drop: () => reject(new Error('Too many reports are waiting.')) });
      if (waitingRequests.length > MAX_WAITING_REQUESTS) waitingRequests.shift()?.drop();
      sendWaitingRequests();
    });
}
