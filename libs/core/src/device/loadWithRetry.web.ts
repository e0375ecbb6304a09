import { network } from './network';

const BACKOFF = [500, 1000, 2000, 4000, 8000];

const backOnline = () =>
  new Promise<void>((resolve) => {
    const unsubscribe = network.subscribe((online) => {
      if (!online) return;
      unsubscribe();
      resolve();
    });
  });

/** Most browsers name the file that they could not load. Some hosts answer with the page in place of one that is gone. */
async function isGone(failure: unknown) {
  const [file] = String(failure).match(/https?:\/\/\S+/) ?? [];
  const answer = file && (await fetch(file, { method: 'HEAD' }).catch(() => undefined));
  if (!answer) return false;
  return answer.status === 404 || /^text\/html/.test(answer.headers.get('content-type') ?? '');
}

/** Chromium alone asks again for a file that it has once failed to get. Elsewhere that takes a fresh page. */
const asksAgain = () => /Chrom(e|ium)\//.test(navigator.userAgent);

/** Without the server a fresh page would be an empty one. */
const isAnswered = () =>
  fetch('/', { method: 'HEAD', cache: 'no-store' }).then(
    ({ ok }) => ok,
    () => false,
  );

/**
 * Loads a piece of the app's code, with retries: a weak connection loses some. Only one that stays away, or that the
 * server no longer has, is missing. Where the service worker stands between, it has retried already.
 */
export async function loadWithRetry<Piece>(load: () => Promise<Piece>): Promise<Piece> {
  for (const pause of BACKOFF)
    try {
      return await load();
    } catch (failure) {
      if (!(await network.isOnline())) await backOnline();
      else if (navigator.serviceWorker?.controller || (await isGone(failure))) throw failure;
      else if (!asksAgain() && (await isAnswered())) throw new Error(`LostCode: ${failure}`);
      else await new Promise((resolve) => setTimeout(resolve, pause));
    }
  return load();
}
