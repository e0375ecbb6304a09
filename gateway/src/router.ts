import type { AnyDomain, Handler } from './domain.ts';
import { domains } from './domains/index.ts';

type RouteEntry = {
  method: string;
  parts: string[];
  domain: AnyDomain;
  handle: Handler<unknown>;
  isPublic: boolean;
};

const splitPath = (path: string) => path.split('/').slice(1);

const routeEntries: RouteEntry[] = domains.flatMap((domain: AnyDomain) =>
  Object.entries(domain.routes).map(([key, route]) => {
    const [method = '', path = ''] = key.split(' ');
    const isPublic = typeof route !== 'function';
    const parts = splitPath(path.startsWith('/') ? path : `/api/${path}`);
    return { method, parts, domain, handle: isPublic ? route.handle : route, isPublic };
  }),
);
// Check fixed paths before placeholders. Otherwise "questions/:id" would handle requests for "questions/search".
const getSortKey = (entry: RouteEntry) =>
  entry.parts.map((part) => (part.startsWith(':') ? '1' : '0')).join('');
routeEntries.sort((first, second) => getSortKey(first).localeCompare(getSortKey(second)));

function decode(text: string) {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

export function findRoute(method: string, path: string) {
  const parts = splitPath(path);
  const entry = routeEntries.find(
    (candidate) =>
      candidate.method === method &&
      candidate.parts.length === parts.length &&
      candidate.parts.every((part, index) =>
        part.startsWith(':') ? parts[index] !== '' : part === parts[index],
      ),
  );
  if (!entry) return undefined;
  const params = Object.fromEntries(
    entry.parts.flatMap((part, index) =>
      part.startsWith(':') ? [[part.slice(1), decode(parts[index] ?? '')]] : [],
    ),
  );
  return { ...entry, params };
}
