import { getErrorText } from './getErrorText';

/** What an answer of 200 refuses all the same, in the server's words. Without errors it is nothing. */
export function findErrorInBody(body: unknown): string | undefined {
  const { errors } = Object(body) as { errors?: unknown };
  const [first] = Array.isArray(errors) ? errors : [errors];
  if (!first || Object.keys(first).length === 0) return undefined;
  const texts = [first, first.fa, first.message];
  return texts.find((text) => text && typeof text === 'string') ?? getErrorText('SERVER_ERROR');
}
