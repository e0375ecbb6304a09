import { build } from 'vite';
import { mergeChunks } from './mergeChunks.ts';
import { chunksIn, scriptsFor, sources } from './screensAhead.mjs';

/** What a request costs on a slow line, in bytes of a script as it is before it is packed. */
const REQUEST = 25_000;
/** She opens it every day. */
const HOME = 20;

/** All that is there before the first screen. */
const START = { name: 'start', tags: ['$initial'], priority: 1 };

/** All that is opened or pressed: the scripts that are fetched for it at once. */
function visitsIn(chunks) {
  const screens = Object.entries(sources()).map(([name, files]) => ({
    pieces: new Set(scriptsFor(files, chunks)),
    weight: name === 'Home' ? HOME : 1,
  }));
  const others = [...chunks.values()]
    .filter(({ isDynamicEntry }) => isDynamicEntry)
    .map(({ moduleIds }) => ({ pieces: new Set(scriptsFor(moduleIds.slice(-1), chunks)) }));
  return [...screens, ...others];
}

/** Builds with a script for everything that is needed by itself: some hundreds. */
async function cutSmall({ plugins, build: options, ...config }, mode) {
  const { output } = await build({
    ...config,
    configFile: false,
    mode,
    logLevel: 'error',
    plugins: plugins.flat().filter((plugin) => plugin !== pieces && !plugin.generateBundle),
    build: {
      ...options,
      write: false,
      sourcemap: false,
      rolldownOptions: {
        ...options.rolldownOptions,
        output: {
          codeSplitting: { groups: [START, { name: 'shared', minShareCount: 2, entriesAware: true }] },
        },
      },
    },
  });
  return chunksIn(output);
}

/** The name of the script into which each file goes. */
function namesIn(chunks) {
  const late = [...chunks.values()].filter(({ isEntry }) => !isEntry);
  const found = mergeChunks(
    late.map(({ fileName, code, imports }) => ({ name: fileName, size: code.length, imports })),
    visitsIn(chunks),
    REQUEST,
  );
  const names = new Map();
  for (const [index, fileNames] of found.entries()) {
    const members = fileNames.map((fileName) => chunks.get(fileName));
    const { name } = members.find(({ isDynamicEntry }) => isDynamicEntry) ?? members[0];
    for (const { moduleIds } of members) for (const id of moduleIds) names.set(id, `${name}~${index}`);
  }
  return names;
}

/**
 * Cuts the app into the start and into scripts that come later. What nearly the same screens need goes together: each
 * script costs a request, and whatever a screen doesn't need costs her line.
 */
export const pieces = {
  name: 'pieces',
  apply: 'build',
  async config(config, { mode }) {
    const names = namesIn(await cutSmall(config, mode));
    const late = { name: (id) => names.get(id) ?? null, includeDependenciesRecursively: false };
    return { build: { rolldownOptions: { output: { codeSplitting: { groups: [START, late] } } } } };
  },
};
