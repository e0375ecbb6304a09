import type { AnyDomain, Handler } from './domain.ts';
import { domains } from './domains/index.ts';

type Entry = {
  method: string;
  parts: string[];
  domain: AnyDomain;
  handle: Handler<unknown>;
  isPublic: boolean;
};

const partsOf = (path: string) => path.split('/').slice(1);

const entries: Entry[] = domains.flatMap((domain: AnyDomain) =>
  Object.entries(domain.routes).map(([key, route]) => {
    const [method = '', path = ''] = key.split(' ');
    const isPublic = typeof route !== 'function';
    const parts = partsOf(path.startsWith('/') ? path : `/api/${path}`);
    return { method, parts, domain, handle: isPublic ? route.handle : route, isPublic };
  }),
);
// A fixed part goes before a placeholder in the same position.
const rank = (entry: Entry) => entry.parts.map((part) => (part.startsWith(':') ? '1' : '0')).join('');
entries.sort((one, other) => rank(one).localeCompare(rank(other)));

function decode(text: string) {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

export function findRoute(method: string, path: string) {
  const parts = partsOf(path);
  const entry = entries.find(
    (item) =>
      item.method === method &&
      item.parts.length === parts.length &&
      item.parts.every((part, index) => (part.startsWith(':') ? parts[index] !== '' : part === parts[index])),
  );
  if (!entry) return undefined;
  const params = Object.fromEntries(
    entry.parts.flatMap((part, index) =>
      part.startsWith(':') ? [[part.slice(1), decode(parts[index] ?? '')]] : [],
    ),
  );
  return { ...entry, params };
}
