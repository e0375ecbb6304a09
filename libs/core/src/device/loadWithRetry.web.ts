import { network } from './network';

const RETRY_DELAYS_MS = [500, 1000, 2000, 4000, 8000];

const waitUntilOnline = () =>
  new Promise<void>((resolve) => {
    const unsubscribe = network.subscribe((isOnline) => {
      if (!isOnline) return;
      unsubscribe();
      resolve();
    });
  });

/**
 * Checks whether the server no longer has the file that failed to load. Most browsers name that file in the error.
 * Some hosts send an HTML page instead of a 404 response.
 */
async function isMissingOnServer(error: unknown) {
  const [url] = String(error).match(/https?:\/\/\S+/) ?? [];
  const response = url && (await fetch(url, { method: 'HEAD' }).catch(() => undefined));
  if (!response) return false;
  return response.status === 404 || /^text\/html/.test(response.headers.get('content-type') ?? '');
}

/** After a failed `import()`, only Chromium requests the same script again. Other browsers repeat the error. */
const canRetryImport = () => /Chrom(e|ium)\//.test(navigator.userAgent);

/**
 * Fetches the page and all its preloaded scripts. After that, Safari can import a script that failed before. Returns
 * false if a request fails: reloading the page would then show an empty page.
 */
async function fetchPreloadedScripts() {
  const links = document.querySelectorAll<HTMLLinkElement>('link[rel=modulepreload]');
  const urls = ['/', ...[...links].map(({ href }) => href)];
  const downloads = urls.map((url) => fetch(url).then((response) => response.blob()));
  return Promise.all(downloads).then(
    () => true,
    () => false,
  );
}

/**
 * Loads a part of the app's code and retries if the connection fails. What helps depends on the browser:
 * - Chromium: call `import()` again after a delay.
 * - Safari: first fetch all preloaded scripts again with `fetch()`, then call `import()` again.
 * - Firefox: only reloading the page helps. The text `ReloadNeeded` in the error makes the error boundary do that.
 * Don't retry if the server no longer has the file, or if a service worker is active: it has already retried.
 */
export async function loadWithRetry<Module>(load: () => Promise<Module>): Promise<Module> {
  for (const delayMs of RETRY_DELAYS_MS)
    try {
      return await load();
    } catch (error) {
      if (!(await network.isOnline())) await waitUntilOnline();
      else if (navigator.serviceWorker?.controller || (await isMissingOnServer(error))) throw error;
      else if (!canRetryImport() && (await fetchPreloadedScripts()))
        return load().catch(() => {
          throw new Error(`ReloadNeeded: ${error}`);
        });
      else await new Promise((resolve) => setTimeout(resolve, delayMs));
    }
  return load();
}
