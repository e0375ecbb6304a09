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

/** Chromium alone asks the server again for a script that it has once failed to get. */
const asksAgain = () => /Chrom(e|ium)\//.test(navigator.userAgent);

/**
 * Fetches all files that a link has announced, which has Safari forget that it failed to get one. Answers whether the
 * server gave them and the page: without it a fresh page would be empty.
 */
async function fetchAnnounced() {
  const links = document.querySelectorAll<HTMLLinkElement>('link[rel=modulepreload]');
  const files = ['/', ...[...links].map(({ href }) => href)];
  const answers = files.map((file) => fetch(file).then((answer) => answer.blob()));
  return Promise.all(answers).then(
    () => true,
    () => false,
  );
}

/**
 * Loads a piece of the app's code. A weak connection loses some, and the browser decides what helps:
 * - Chromium is asked again, with pauses between;
 * - Safari is asked again once the page has fetched the announced files;
 * - Firefox never gets it in this page. `LostCode` says that a fresh one will (`missingCode.ts`).
 * What the server no longer has is missing, and so is what the service worker couldn't get: it has retried already.
 */
export async function loadWithRetry<Piece>(load: () => Promise<Piece>): Promise<Piece> {
  for (const pause of BACKOFF)
    try {
      return await load();
    } catch (failure) {
      if (!(await network.isOnline())) await backOnline();
      else if (navigator.serviceWorker?.controller || (await isGone(failure))) throw failure;
      else if (!asksAgain() && (await fetchAnnounced()))
        return load().catch(() => {
          throw new Error(`LostCode: ${failure}`);
        });
      else await new Promise((resolve) => setTimeout(resolve, pause));
    }
  return load();
}
