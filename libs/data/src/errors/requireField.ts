import type { ApiResponse } from '../query/types';
import { getErrorText } from './getErrorText';

/**
 * Passes on a record, known by a field that it always has. An answer without it tells nothing: whether a write took
 * effect is as unknown as after a lost answer.
 */
export function requireField<Body>(reply: ApiResponse<Body>, field: keyof Body): ApiResponse<Body> {
  if (!Object(reply.data)[field]) throw new Error(getErrorText('SERVER_ERROR'));
  return reply;
}
