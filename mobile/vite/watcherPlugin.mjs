import { stat } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';

const LIBRARIES_FOLDER = join(import.meta.dirname, '../../libs');
/** Vite's file watcher ignores a second change of a file within 50 ms, so files are checked again after this time. */
const SECOND_CHECK_DELAY_MS = 100;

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
    // Vite restarts after a change of a file that its configuration imports. tsx loads the TypeScript files among them: it
    // adds queries to their paths, omits files that they import, and keeps them in Node's cache.
    const { cache } = createRequire(import.meta.url);
    const loadedPaths = Object.keys(cache).filter((path) => path.endsWith('.ts'));
    for (const path of loadedPaths) delete cache[path];
    const dependencies = configFileDependencies.map((path) => path.replace(/\?.*/, ''));
    configFileDependencies.splice(0, Number.POSITIVE_INFINITY, ...dependencies, ...loadedPaths);
  },
  configureServer({ environments, watcher }) {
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
