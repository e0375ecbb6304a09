import { existsSync, readFileSync } from 'node:fs';
import { decodedMappings, TraceMap } from '@jridgewell/trace-mapping';

const packageOf = (source: string) => {
  const inner = source.split('/node_modules/').at(-1) ?? source;
  if (inner === source) return source.match(/(?:^|\/)(libs\/[^/]+|mobile)\//)?.[1] ?? 'bundler';
  return inner
    .split('/')
    .slice(0, inner.startsWith('@') ? 2 : 1)
    .join('/');
};

/** How many bytes of a built script come from each package, by its source map. */
export function getPackageSizes(script: string): [string, number][] {
  if (!existsSync(`${script}.map`)) return [];
  const map = new TraceMap(readFileSync(`${script}.map`, 'utf8'));
  const lines = readFileSync(script, 'utf8').split('\n');
  const sizes = new Map<string, number>();
  decodedMappings(map).forEach((segments, line) => {
    segments.forEach(([column, source], index) => {
      const end = segments[index + 1]?.[0] ?? lines[line]?.length ?? column;
      const name = source === undefined ? 'bundler' : packageOf(map.sources[source] ?? '');
      sizes.set(name, (sizes.get(name) ?? 0) + end - column);
    });
  });
  return [...sizes].sort(([, one], [, other]) => other - one);
}
