import { existsSync, readFileSync } from 'node:fs';
import { decodedMappings, TraceMap } from '@jridgewell/trace-mapping';

/** Returns the npm package or the project folder (such as "libs/ui") to which a source file belongs. */
const getPackageName = (sourcePath: string) => {
  const pathInNodeModules = sourcePath.split('/node_modules/').at(-1) ?? sourcePath;
  if (pathInNodeModules === sourcePath)
    return sourcePath.match(/(?:^|\/)(libs\/[^/]+|mobile)\//)?.[1] ?? 'bundler';
  return pathInNodeModules
    .split('/')
    .slice(0, pathInNodeModules.startsWith('@') ? 2 : 1)
    .join('/');
};

/** Reads the source map of a built script and returns how many bytes come from each package, the largest first. */
export function getPackageSizes(scriptFile: string): [string, number][] {
  if (!existsSync(`${scriptFile}.map`)) return [];
  const sourceMap = new TraceMap(readFileSync(`${scriptFile}.map`, 'utf8'));
  const lines = readFileSync(scriptFile, 'utf8').split('\n');
  const sizes = new Map<string, number>();
  decodedMappings(sourceMap).forEach((segments, lineIndex) => {
    segments.forEach(([startColumn, sourceIndex], index) => {
      const endColumn = segments[index + 1]?.[0] ?? lines[lineIndex]?.length ?? startColumn;
      // Code without a source file was added by the bundler.
      const packageName =
        sourceIndex === undefined ? 'bundler' : getPackageName(sourceMap.sources[sourceIndex] ?? '');
      sizes.set(packageName, (sizes.get(packageName) ?? 0) + endColumn - startColumn);
    });
  });
  return [...sizes].sort(([, firstSize], [, secondSize]) => secondSize - firstSize);
}
