import { isRejectedRequest } from '@mirvela/data/src/errors/errors';
import { getErrorText } from '@mirvela/data/src/errors/getErrorText';
import type { GraphqlError, GraphqlResponse } from './requests';

/** The shop server rejected a request. Axios doesn't throw then, because the response has the HTTP status 200. */
export class ShopError extends Error {
  constructor(errors?: GraphqlError[]) {
    super(errors?.[0]?.message || getErrorText('SERVER_ERROR'));
  }
}

type MutationResult = { errors?: GraphqlError[] } | null | undefined;

/** Throws a `ShopError` if the result of the mutation `mutationName` is missing or lists errors. */
export function throwIfMutationFailed<Data>(
  { data, errors }: GraphqlResponse<Data>,
  mutationName: keyof Data,
) {
  const mutationResult = data?.[mutationName] as MutationResult;
  if (!mutationResult || mutationResult.errors?.length)
    throw new ShopError(mutationResult?.errors?.length ? mutationResult.errors : errors);
}

/**
 * Whether the server rejected the request. After any other error, such as a timeout, the change may have been saved.
 */
export const isRejectedByShop = (error: unknown) => error instanceof ShopError || isRejectedRequest(error);
