import type { ComponentMatch } from '@mirvela/data/src/store/slices';
import { LINKING, type LinkingScreens } from './linking';

/** An address from outside may hold anything: what can't be decoded stays as it stands. */
export function decodeSafely(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

const segmentsOf = (path: string) => path.split('/').filter(Boolean);

function matchSegments(pattern: string, segments: string[]): Record<string, string> | undefined {
  const params: Record<string, string> = {};
  const parts = segmentsOf(pattern);
  if (!parts.length || segments.length > parts.length) return undefined;
  for (const [index, part] of parts.entries()) {
    const segment = segments[index];
    if (part.startsWith(':')) {
      if (segment !== undefined) params[part.replace(/^:|\?$/g, '')] = decodeSafely(segment);
      else if (!part.endsWith('?')) return undefined;
    } else if (segment?.toLowerCase() !== part.toLowerCase()) return undefined;
  }
  return params;
}

function search(segments: string[], config: LinkingScreens): Omit<ComponentMatch, 'path'> | undefined {
  for (const [component, { path, screens }] of Object.entries(config)) {
    if (screens) {
      const inner = search(segments, screens);
      if (inner) return inner;
      continue;
    }
    const params = matchSegments(path, segments);
    if (params) return { regex: path.startsWith('/') ? path : `/${path}`, component, params };
  }
  return undefined;
}

/**
 * The screen behind a path as it stands in an address, or nothing. A closing "/" doesn't count, and the query's
 * keys join the parameters.
 */
export function convertPathToComponent(
  path: string,
  config = LINKING.config.screens,
): ComponentMatch | undefined {
  const [bare = '', query = ''] = path.replace(/#.*$/, '').split(/\?(.*)/s);
  const found = search(segmentsOf(bare), config);
  if (!found) return undefined;
  const params = { ...Object.fromEntries(new URLSearchParams(query)), ...found.params };
  return { path: decodeSafely(bare), ...found, params };
}
