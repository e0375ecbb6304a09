import type { InfiniteData } from '@tanstack/react-query';
import { PAGE_SIZE } from '../client/constants';
import type { ApiResponse } from './types';

export type PageParam = { limit: number; offset: number };

export type PagedList<Item> = {
  count: number;
  /** The link to the next page; empty on the last one. */
  next?: string | null;
  previous?: string | null;
  results: Item[];
};

/** A page comes in its envelope, which may hold more than the list, or as a bare list. */
export type PageBody<Item> = PagedList<Item> | Item[];
export type Pages<Item> = InfiniteData<ApiResponse<PageBody<Item>>, PageParam>;

export const FIRST_PAGE: PageParam = { limit: PAGE_SIZE, offset: 0 };

const isList = (body: unknown) => body === undefined || Array.isArray(body);
const isPage = (body: unknown) =>
  typeof body === 'object' &&
  Object.keys(body ?? {}).length > 0 &&
  isList((body as PagedList<unknown>).results);

/** Anything but what is due, such as {}, is a failed reading. */
function checked<Body>(reply: ApiResponse<Body>, isDue: (body: unknown) => boolean) {
  if (!isDue(reply.data)) throw new TypeError('Unexpected body');
  return reply;
}
export const validateList = <Body>(reply: ApiResponse<Body>) => checked(reply, isList);
/** Null says that there is no such record any more. */
export const validateRecord = <Item extends { id: unknown }>(reply: ApiResponse<Item>) =>
  checked(reply, (body) => body == null || Boolean((body as Item).id));
export const validatePage = <Item>(reply: ApiResponse<PageBody<Item>>) =>
  checked(reply, (body) => isList(body) || isPage(body));

/** The server's own link decides how a list goes on. A bare list has no further page. */
export function getNextPageParam<Item>({ data }: ApiResponse<PageBody<Item>>): PageParam | undefined {
  const next = !Array.isArray(data) && data?.next;
  if (!next || typeof next !== 'string') return undefined;
  const query = new URLSearchParams(next.split('?')[1]);
  return { limit: Number(query.get('limit')) || PAGE_SIZE, offset: Number(query.get('offset')) || 0 };
}

/** New items push the others on between two pages, so that the next page may repeat what is already there. */
function deduplicate<Item>(items: Item[]) {
  const known = new Set<unknown>();
  return items.filter((item) => {
    const id = (item as { id?: unknown } | null)?.id;
    return id == null || (!known.has(id) && known.add(id));
  });
}

export function flattenPages<Item>({ pages }: Pages<Item>) {
  const items = pages.flatMap(({ data }) => (Array.isArray(data) ? data : (data?.results ?? [])));
  const first = pages[0]?.data;
  return { items: deduplicate(items), pagingInfo: Array.isArray(first) ? undefined : first };
}
