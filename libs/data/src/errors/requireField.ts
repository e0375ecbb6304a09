import type { ApiResponse } from '../query/types';
import { getErrorText } from './getErrorText';

/**
 * Throws if the response lacks a field that every valid record has. After such a response to a write, it is unknown
 * whether the write took effect.
 */
export function requireField<Body>(response: ApiResponse<Body>, field: keyof Body): ApiResponse<Body> {
  if (!Object(response.data)[field]) throw new Error(getErrorText('SERVER_ERROR'));
  return response;
}
