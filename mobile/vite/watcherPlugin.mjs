import { stat } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';

const LIBRARIES_FOLDER = join(import.meta.dirname, '../../libs');
/** Vite's file watcher ignores a second change of a file within 50 ms, so files are checked again after this time. */
const SECOND_CHECK_DELAY_MS = 100;

const { cache } = createRequire(import.meta.url);
/** Returns the paths of the TypeScript files of Vite's configuration that Node keeps in its cache. */
const getCachedPaths = () => Object.keys(cache).filter((path) => path.endsWith('.ts'));

/** Without this, Vite would restart with the old content of these files. */
function clearCache() {
  for (const path of getCachedPaths()) delete cache[path];
}

/** Returns when a file was changed, or undefined if it doesn't exist. */
const getChangeTime = (path) =>
  stat(path).then(
    ({ mtimeMs }) => mtimeMs,
    () => undefined,
  );

/** Returns the path without the end that imports leave out, such as `.web.ts` or `/index.ts`. */
const getImportPath = (path) => path.replace(/(\/index)?\.[^/]*$/, '');

/** Makes all changes of the code appear in development, also after git has replaced files. */
export const watcherPlugin = {
  name: 'watcher',
  apply: 'serve',
  configResolved({ configFileDependencies }) {
    // Vite restarts when one of these files changes. tsx adds queries to the paths of TypeScript files, and omits the
    // files that they import.
    const paths = configFileDependencies.map((path) => path.replace(/\?.*/, ''));
    configFileDependencies.splice(0, paths.length, ...paths, ...getCachedPaths());
  },
  configureServer({ environments, watcher }) {
    for (const eventName of ['add', 'change', 'unlink']) watcher.on(eventName, clearCache);
    // Vite itself only watches the single files in `libs` that the app has loaded, and loses replaced files.
    watcher.add(LIBRARIES_FOLDER);
    watcher.on('change', async (path) => {
      const changeTime = await getChangeTime(path);
      await setTimeout(SECOND_CHECK_DELAY_MS);
      const newChangeTime = await getChangeTime(path);
      if (newChangeTime && newChangeTime !== changeTime) watcher.emit('change', path);
    });
    // Vite remembers which file each import means. A new file can replace another one: `x.web.ts` replaces `x.ts`.
    for (const eventName of ['add', 'unlink'])
      watcher.on(eventName, (path) => {
        const { hot, moduleGraph } = environments.client;
        const importPath = getImportPath(path);
        if (![...moduleGraph.fileToModulesMap.keys()].some((file) => getImportPath(file) === importPath))
          return;
        moduleGraph.invalidateAll();
        hot.send({ type: 'full-reload' });
      });
  },
};
