import type { ApiResponse } from '../query/types';
import { getErrorText } from './getErrorText';

/**
 * Throws if the response lacks a field that every valid record has. If the request was a write, the server may have
 * saved the change anyway.
 */
export function requireField<Body>(response: ApiResponse<Body>, field: keyof Body): ApiResponse<Body> {
  if (!Object(response.data)[field]) throw new Error(getErrorText('SERVER_ERROR'));
  return response;
}
