import type { AxiosRequestConfig } from 'axios';
import { FetchApi, type FetchApiClass } from '../client/FetchApi';
import { requireField } from '../errors/requireField';
import { runWhileSignedIn } from '../store/runWhileSignedIn';

type Options<Body> = AxiosRequestConfig & {
  /**
   * A field that every valid response has. The request fails if the response lacks this field. Otherwise an
   * empty response would count as an empty record, and saving it would delete the user's data.
   */
  requiredField?: keyof Body;
};

/**
 * Reads the current record before a write changes parts of it. If the user signs out in the meantime, the request is
 * aborted. Otherwise the write would be sent without a user or as the next user.
 */
export async function fetchLatest<Body>(
  path: string,
  { requiredField, ...options }: Options<Body> = {},
  client: FetchApiClass = FetchApi,
): Promise<Body> {
  const abortController = new AbortController();
  const sendRequest = () => client.instance.get<Body>(path, { ...options, signal: abortController.signal });
  const response = await runWhileSignedIn(() => abortController.abort(), sendRequest);
  return (requiredField ? requireField(response, requiredField) : response).data;
}
