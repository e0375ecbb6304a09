import { build } from 'vite';
import { getSourcePathsByScreen } from './getSourcePathsByScreen.mjs';
import { mergeChunks } from './mergeChunks.ts';
import { findChunkFiles, getChunksByFile } from './preloadPlugin.mjs';

/** The cost of one request: on a slow connection, downloading this much minified, uncompressed code takes as long. */
const REQUEST_COST_BYTES = 25_000;
/** Users open the home screen every day, so its loading time counts as much as that of 20 other screens. */
const HOME_WEIGHT = 20;

/** The chunk with all code that runs before the first screen. The bundler marks its modules with `$initial`. */
const START_GROUP = { name: 'start', tags: ['$initial'], priority: 1 };

/** Lists everything that loads code after the start: each screen, and each other `import()`. */
function getCodeLoadingActions(chunksByFile) {
  const screenActions = Object.entries(getSourcePathsByScreen()).map(([screenName, sourcePathPrefixes]) => ({
    chunkNames: new Set(findChunkFiles(sourcePathPrefixes, chunksByFile)),
    weight: screenName === 'Home' ? HOME_WEIGHT : 1,
  }));
  const importActions = [...chunksByFile.values()]
    .filter(({ isDynamicEntry }) => isDynamicEntry)
    .map(({ moduleIds }) => ({ chunkNames: new Set(findChunkFiles(moduleIds.slice(-1), chunksByFile)) }));
  return [...screenActions, ...importActions];
}

/** Builds the app in memory with the smallest possible chunks (several hundred), to learn which screen needs which. */
async function buildSmallChunks({ plugins, build: buildOptions, ...config }, mode) {
  const { output } = await build({
    ...config,
    configFile: false,
    mode,
    logLevel: 'error',
    plugins: plugins.flat().filter((plugin) => plugin !== chunksPlugin && !plugin.generateBundle),
    build: {
      ...buildOptions,
      write: false,
      sourcemap: false,
      rolldownOptions: {
        ...buildOptions.rolldownOptions,
        output: {
          codeSplitting: { groups: [START_GROUP, { name: 'shared', minShareCount: 2, entriesAware: true }] },
        },
      },
    },
  });
  return getChunksByFile(output);
}

/** Maps each module to the name of its merged chunk. */
function getChunkNamesByModule(chunksByFile) {
  const lazyChunks = [...chunksByFile.values()].filter(({ isEntry }) => !isEntry);
  const fileNameGroups = mergeChunks(
    lazyChunks.map(({ fileName, code, imports }) => ({ name: fileName, size: code.length, imports })),
    getCodeLoadingActions(chunksByFile),
    REQUEST_COST_BYTES,
  );
  const chunkNamesByModule = new Map();
  for (const [index, fileNames] of fileNameGroups.entries()) {
    const mergedChunks = fileNames.map((fileName) => chunksByFile.get(fileName));
    const { name } = mergedChunks.find(({ isDynamicEntry }) => isDynamicEntry) ?? mergedChunks[0];
    // The index keeps names unique. `chunkFileNames` in vite.config.mjs removes it from the file name.
    for (const { moduleIds } of mergedChunks)
      for (const moduleId of moduleIds) chunkNamesByModule.set(moduleId, `${name}~${index}`);
  }
  return chunkNamesByModule;
}

/**
 * Splits the app into one chunk for the start and chunks that are loaded later. If mostly the same screens need two
 * pieces of code, both are in one chunk, because each chunk costs a request, and unused code in a chunk costs download
 * time.
 *
 * The options of Rolldown 1.5.1 can't replace this plugin. Its chunks cost 329 requests and 2.6 MB for all 66 screens
 * together. `entriesAware` costs 1442 requests and 2.0 MB. With `entriesAwareMergeThreshold: 400_000`, it costs 267
 * requests, but 10.8 MB. `inlineChunks` costs only 155 requests and 1.5 MB, but makes the first load 4 to 5 % larger.
 */
export const chunksPlugin = {
  name: 'chunks',
  apply: 'build',
  async config(config, { mode }) {
    const chunkNamesByModule = getChunkNamesByModule(await buildSmallChunks(config, mode));
    const lazyGroup = {
      name: (moduleId) => chunkNamesByModule.get(moduleId) ?? null,
      includeDependenciesRecursively: false,
    };
    return {
      build: { rolldownOptions: { output: { codeSplitting: { groups: [START_GROUP, lazyGroup] } } } },
    };
  },
};
