import { isSensitiveFieldName } from '../isSensitiveFieldName';
import type { Event } from './types';

/** Patterns of private data in texts, each with its replacement. */
const SECRET_PATTERNS: [pattern: RegExp, replacement: string][] = [
  // The query and fragment of a URL.
  [/[?#][^\s"'<>()=]*=[^\s"'<>()]*/g, ''],
  [/\bbearer\s+[\w.~+/=-]+/gi, 'Bearer …'],
  // JSON Web Tokens.
  [/\beyJ[\w-]+\.[\w-]+\.[\w-]*/g, '…'],
  // Iranian mobile phone numbers.
  [/(^|\D)(?:\+?98|0)9\d{9}(?!\d)/g, '$1…'],
  // A partner's invitation code: anyone who knows it can see the user's cycle.
  [/(\/invitations\/validate\/)[^\s/"']+/g, '$1…'],
  // External links that the user has opened, for example laboratory results.
  [/(\/browser-link\/)[^\s/"':]+/g, '$1…'],
];
/** `user` is sent on purpose. The other fields are technical data of the Sentry client. */
const UNCHANGED_EVENT_FIELDS = ['user', 'sdk', 'sdkProcessingMetadata', 'debug_meta'];

function redact(value: unknown): unknown {
  if (typeof value === 'string')
    return SECRET_PATTERNS.reduce(
      (text, [pattern, replacement]) => text.replace(pattern, replacement),
      value,
    );
  if (Array.isArray(value)) return value.map(redact);
  if (value === null || typeof value !== 'object') return value;
  return Object.fromEntries(
    Object.entries(value).flatMap(([key, item]) => (isSensitiveFieldName(key) ? [] : [[key, redact(item)]])),
  );
}

/**
 * Removes URL queries, tokens and phone numbers from all texts of an event. Also removes its `request` field, which
 * contains the URL and the headers of the page.
 */
export function removeSecrets<SentEvent extends Event>({ request: _, ...event }: SentEvent): SentEvent {
  return Object.fromEntries(
    Object.entries(event).map(([key, value]) => [
      key,
      UNCHANGED_EVENT_FIELDS.includes(key) ? value : redact(value),
    ]),
  ) as SentEvent;
}

type FailedRequest = {
  code?: string;
  config?: { method?: string; url?: string };
  response?: { status?: number };
};

/** Returns the parts of a failed request that may be reported. Don't report the error itself: it contains the body. */
export function getReportableRequestInfo(error: unknown) {
  const { code, config, response } = Object(error) as FailedRequest;
  if (!config?.url) return undefined;
  const [path = ''] = config.url.replace(/^\w+:\/\/[^/]+/, '').split(/[?#]/);
  return { method: (config.method ?? 'get').toUpperCase(), path, status: response?.status, code };
}

/** Replaces errors in a nested value with their name, message and request. Other fields of an error may be private. */
export function removePrivateErrorFields(value: unknown): unknown {
  if (value instanceof Error)
    return { type: value.name, message: value.message, ...getReportableRequestInfo(value) };
  if (Array.isArray(value)) return value.map(removePrivateErrorFields);
  if (value === null || typeof value !== 'object' || Object.getPrototypeOf(value) !== Object.prototype)
    return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, item]) => [key, removePrivateErrorFields(item)]),
  );
}
