import { isSecretKey } from '../isSecretKey';
import type { Event } from './types';

const SECRETS: [RegExp, string][] = [
  // The query and the fragment of an address.
  [/[?#][^\s"'<>()=]*=[^\s"'<>()]*/g, ''],
  [/\bbearer\s+[\w.~+/=-]+/gi, 'Bearer …'],
  [/\beyJ[\w-]+\.[\w-]+\.[\w-]*/g, '…'],
  [/(^|\D)(?:\+?98|0)9\d{9}(?!\d)/g, '$1…'],
  // A partner's code, which opens her cycle to whoever has it.
  [/(\/invitations\/validate\/)[^\s/"']+/g, '$1…'],
  // A link that she has opened, as her laboratory's.
  [/(\/browser-link\/)[^\s/"':]+/g, '$1…'],
];
/** The user is named on purpose. The others are the client's own and are not sent as they stand. */
const UNTOUCHED = ['user', 'sdk', 'sdkProcessingMetadata', 'debug_meta'];

function cleaned(value: unknown): unknown {
  if (typeof value === 'string')
    return SECRETS.reduce((text, [pattern, rest]) => text.replace(pattern, rest), value);
  if (Array.isArray(value)) return value.map(cleaned);
  if (value === null || typeof value !== 'object') return value;
  return Object.fromEntries(
    Object.entries(value).flatMap(([key, item]) => (isSecretKey(key) ? [] : [[key, cleaned(item)]])),
  );
}

/** An event without page addresses, queries, tokens and phone numbers, wherever they stand. */
export function removeSecrets<Sent extends Event>({ request: _, ...event }: Sent): Sent {
  return Object.fromEntries(
    Object.entries(event).map(([key, part]) => [key, UNTOUCHED.includes(key) ? part : cleaned(part)]),
  ) as Sent;
}

type FailedRequest = {
  code?: string;
  config?: { method?: string; url?: string };
  response?: { status?: number };
};

/** What may be told of a failed request. The error itself brings its headers and its body along. */
export function getFailedRequest(error: unknown) {
  const { code, config, response } = Object(error) as FailedRequest;
  if (!config?.url) return undefined;
  const [path = ''] = config.url.replace(/^\w+:\/\/[^/]+/, '').split(/[?#]/);
  return { method: (config.method ?? 'get').toUpperCase(), path, status: response?.status, code };
}

/** Diagnostic values in which an error is no more than its name, its message and its request. */
export function toDiagnosticValue(value: unknown): unknown {
  if (value instanceof Error) return { type: value.name, message: value.message, ...getFailedRequest(value) };
  if (Array.isArray(value)) return value.map(toDiagnosticValue);
  if (value === null || typeof value !== 'object' || Object.getPrototypeOf(value) !== Object.prototype)
    return value;
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, toDiagnosticValue(item)]));
}
