import type { InfiniteData } from '@tanstack/react-query';
import { PAGE_SIZE } from '../client/constants';
import type { ApiResponse } from './types';

export type PageParam = { limit: number; offset: number };

export type PagedList<Item> = {
  count: number;
  /** URL of the next page. Empty on the last page. */
  next?: string | null;
  previous?: string | null;
  results: Item[];
};

/** Some endpoints return an object with the list and paging fields, others only the list. */
export type ListResponseBody<Item> = PagedList<Item> | Item[];
export type Pages<Item> = InfiniteData<ApiResponse<ListResponseBody<Item>>, PageParam>;

export const FIRST_PAGE: PageParam = { limit: PAGE_SIZE, offset: 0 };

const isListOrUndefined = (body: unknown) => body === undefined || Array.isArray(body);
const isPage = (body: unknown) =>
  typeof body === 'object' &&
  Object.keys(body ?? {}).length > 0 &&
  isListOrUndefined((body as PagedList<unknown>).results);

/**
 * Throws if the body has an unexpected type, such as an empty object. The query then fails and keeps its cached data.
 */
function validateBody<Body>(response: ApiResponse<Body>, isValid: (body: unknown) => boolean) {
  if (!isValid(response.data)) throw new TypeError('Unexpected body');
  return response;
}
export const validateList = <Body>(response: ApiResponse<Body>) => validateBody(response, isListOrUndefined);
/** A missing body is valid: it means that the record no longer exists. */
export const validateRecord = <Item extends { id: unknown }>(response: ApiResponse<Item>) =>
  validateBody(response, (body) => body == null || Boolean((body as Item).id));
/** Sets a missing list to `[]`. Otherwise each function that edits cached pages would have to expect a missing one. */
export function validatePage<Item>(
  response: ApiResponse<ListResponseBody<Item>>,
): ApiResponse<ListResponseBody<Item>> {
  const { data } = validateBody(response, (body) => isListOrUndefined(body) || isPage(body));
  return Array.isArray(data) ? response : { ...response, data: { ...data, results: data?.results ?? [] } };
}

/** Reads limit and offset from the `next` link. A response without this link is the last page. */
export function getNextPageParam<Item>({ data }: ApiResponse<ListResponseBody<Item>>): PageParam | undefined {
  const next = !Array.isArray(data) && data?.next;
  if (!next || typeof next !== 'string') return undefined;
  const query = new URLSearchParams(next.split('?')[1]);
  return { limit: Number(query.get('limit')) || PAGE_SIZE, offset: Number(query.get('offset')) || 0 };
}

/** If items are added to the list between two requests, the next page repeats some that are already loaded. */
function deduplicate<Item>(items: Item[]) {
  const seenIds = new Set<unknown>();
  return items.filter((item) => {
    const id = (item as { id?: unknown } | null)?.id;
    return id == null || (!seenIds.has(id) && seenIds.add(id));
  });
}

export function flattenPages<Item>({ pages }: Pages<Item>) {
  const items = pages.flatMap(({ data }) => (Array.isArray(data) ? data : (data?.results ?? [])));
  const firstPage = pages[0]?.data;
  return { items: deduplicate(items), pagingInfo: Array.isArray(firstPage) ? undefined : firstPage };
}
