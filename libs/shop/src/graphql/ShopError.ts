import { isRejectedRequest } from '@mirvela/data/src/errors/errors';
import { getErrorText } from '@mirvela/data/src/errors/getErrorText';
import type { GraphqlBody, GraphqlError } from './requests';

/** What the shop refused, in its own words. It has changed nothing, although the answer is a success to HTTP. */
export class ShopError extends Error {
  constructor(errors?: GraphqlError[]) {
    super(errors?.[0]?.message || getErrorText('SERVER_ERROR'));
  }
}

type Payload = { errors?: GraphqlError[] } | null | undefined;

/** Throws unless the payload under a root field is there and lists no errors. */
export function throwPayloadErrors<Data>({ data, errors }: GraphqlBody<Data>, field: keyof Data) {
  const payload = data?.[field] as Payload;
  if (!payload || payload.errors?.length)
    throw new ShopError(payload?.errors?.length ? payload.errors : errors);
}

/** The server has said no. Any other failure may have come after the request took effect. */
export const isRejectedByShop = (failure: unknown) =>
  failure instanceof ShopError || isRejectedRequest(failure);
