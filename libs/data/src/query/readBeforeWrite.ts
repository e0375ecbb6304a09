import type { AxiosRequestConfig } from 'axios';
import { FetchApi, type FetchApiClass } from '../client/FetchApi';
import { whileSignedIn } from '../store/whileSignedIn';

/**
 * Reads what a write builds upon. Who signs out meanwhile writes nothing any more: it would go out in nobody's name, or
 * in that of the next user.
 */
export async function readBeforeWrite<Body>(
  path: string,
  options?: AxiosRequestConfig,
  client: FetchApiClass = FetchApi,
): Promise<Body> {
  const session = new AbortController();
  const read = () => client.instance.get<Body>(path, { ...options, signal: session.signal });
  const { data } = await whileSignedIn(() => session.abort(), read);
  return data;
}
