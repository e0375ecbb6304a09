import { getErrorText } from './getErrorText';

/**
 * Servers can reject a request with status 200 and an `errors` field. Returns the message to show, or undefined if the
 * response lists no errors.
 */
export function findErrorInBody(body: unknown): string | undefined {
  const { errors } = Object(body) as { errors?: unknown };
  const [firstError] = Array.isArray(errors) ? errors : [errors];
  if (!firstError || Object.keys(firstError).length === 0) return undefined;
  const messages = [firstError, firstError.fa, firstError.message];
  return messages.find((message) => message && typeof message === 'string') ?? getErrorText('SERVER_ERROR');
}
