import type { AxiosRequestConfig } from 'axios';
import { FetchApi } from '../client/FetchApi';
import { store } from '../store/store';

/**
 * Reads what a write builds upon. Who signs out meanwhile writes nothing any more: it would go out in nobody's name, or
 * in that of the next user.
 */
export async function readBeforeWrite<Body>(path: string, options?: AxiosRequestConfig): Promise<Body> {
  const session = new AbortController();
  const look = () => {
    if (!store.getState().auth.access) session.abort();
  };
  const stop = store.subscribe(look);
  look();
  try {
    const { data } = await FetchApi.instance.get<Body>(path, { ...options, signal: session.signal });
    return data;
  } finally {
    stop();
  }
}
