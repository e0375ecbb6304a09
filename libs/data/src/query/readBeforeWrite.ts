import type { AxiosRequestConfig } from 'axios';
import { FetchApi, type FetchApiClass } from '../client/FetchApi';
import { requireField } from '../errors/requireField';
import { runWhileSignedIn } from '../store/runWhileSignedIn';

type Options<Body> = AxiosRequestConfig & {
  /** One that the answer always has. Without it there is nothing to build upon: {} is no empty record. */
  requiredField?: keyof Body;
};

/**
 * Reads what a write builds upon. Who signs out meanwhile writes nothing any more: it would go out in nobody's name, or
 * in that of the next user.
 */
export async function readBeforeWrite<Body>(
  path: string,
  { requiredField, ...options }: Options<Body> = {},
  client: FetchApiClass = FetchApi,
): Promise<Body> {
  const session = new AbortController();
  const read = () => client.instance.get<Body>(path, { ...options, signal: session.signal });
  const reply = await runWhileSignedIn(() => session.abort(), read);
  return (requiredField ? requireField(reply, requiredField) : reply).data;
}
