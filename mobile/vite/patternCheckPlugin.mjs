import { findUnusedReplacements, forgetUsedReplacements } from './plugins.mjs';

/** Returns the patterns that select the files that a Vite plugin handles. */
function getFilePatterns({ load, transform }) {
  const { id } = (load ?? transform).filter;
  return id.include ?? [id];
}

/**
 * Stops the build if a pattern for library files no longer matches, usually after an update of the library. Without
 * this check, the app would silently become larger or slower.
 *
 * `plugins` are Vite plugins that select files by patterns. `sideEffectFreePackages` are patterns from vite.config.mjs.
 * Each pattern must match at least one file.
 */
export const createPatternCheckPlugin = (plugins, sideEffectFreePackages) => ({
  name: 'pattern-check',
  // The development server loads files one by one, so it can't know whether a pattern will match later.
  apply: 'build',
  buildStart: forgetUsedReplacements,
  buildEnd(error) {
    if (error) return;
    const moduleIds = [...this.getModuleIds()];
    const matchesNothing = (pattern) => !moduleIds.some((moduleId) => pattern.test(moduleId));
    const problems = [
      ...findUnusedReplacements().map(
        ({ importerPathPart, importedPathPattern }) =>
          `mobile/vite/plugins.mjs, REPLACEMENTS: no file in "${importerPathPart}" imports ${importedPathPattern}`,
      ),
      ...plugins.flatMap((plugin) =>
        getFilePatterns(plugin)
          .filter(matchesNothing)
          .map((pattern) => `mobile/vite, plugin "${plugin.name}": no file matches ${pattern}`),
      ),
      ...sideEffectFreePackages
        .filter(matchesNothing)
        .map((pattern) => `mobile/vite.config.mjs, SIDE_EFFECT_FREE_PACKAGES: no file matches ${pattern}`),
    ];
    if (problems.length)
      this.error(
        `These patterns no longer match:\n${problems.map((problem) => `  - ${problem}\n`).join('')}` +
          'Probably a library has renamed or removed a file. Find the new path in node_modules and correct the pattern. ' +
          'If the app no longer contains this code, delete the pattern. docs/versions.md lists these libraries.',
      );
  },
});
