import type { ComponentMatch } from '@mirvela/data/src/store/slices';
import { LINKING, type LinkingScreens } from './linking';

/** Decodes a part of a URL. Returns malformed text unchanged, because `decodeURIComponent` would throw an error. */
export function decodeSafely(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

const splitPath = (path: string) => path.split('/').filter(Boolean);

function matchSegments(pattern: string, segments: string[]): Record<string, string> | undefined {
  const params: Record<string, string> = {};
  const patternSegments = splitPath(pattern);
  if (!patternSegments.length || segments.length > patternSegments.length) return undefined;
  for (const [index, patternSegment] of patternSegments.entries()) {
    const segment = segments[index];
    if (patternSegment.startsWith(':')) {
      if (segment !== undefined) params[patternSegment.replace(/^:|\?$/g, '')] = decodeSafely(segment);
      else if (!patternSegment.endsWith('?')) return undefined;
    } else if (segment?.toLowerCase() !== patternSegment.toLowerCase()) return undefined;
  }
  return params;
}

function findScreen(segments: string[], config: LinkingScreens): Omit<ComponentMatch, 'path'> | undefined {
  for (const [component, { path, screens }] of Object.entries(config)) {
    if (screens) {
      const nestedMatch = findScreen(segments, screens);
      if (nestedMatch) return nestedMatch;
      continue;
    }
    const params = matchSegments(path, segments);
    if (params) return { regex: path.startsWith('/') ? path : `/${path}`, component, params };
  }
  return undefined;
}

/**
 * Finds the screen for a URL path. In the result, `component` is the screen's name. Ignores a trailing "/", and adds
 * the query to the screen's parameters. If both contain the same name, the path parameter wins.
 */
export function convertPathToComponent(
  path: string,
  config = LINKING.config.screens,
): ComponentMatch | undefined {
  const [pathname = '', query = ''] = path.replace(/#.*$/, '').split(/\?(.*)/s);
  const match = findScreen(splitPath(pathname), config);
  if (!match) return undefined;
  const params = { ...Object.fromEntries(new URLSearchParams(query)), ...match.params };
  return { path: decodeSafely(pathname), ...match, params };
}
