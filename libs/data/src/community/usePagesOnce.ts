import {
  FIRST_PAGE,
  nextPage,
  type PageBody,
  type PagedList,
  type PageParam,
  readPages,
} from '../query/pages';
import { type PagedQueryOptions, type Paging, usePagedQuery } from '../query/usePagedQuery';

type Listed = { id: number };

const EACH_ONCE: Paging<PageBody<Listed>, PageParam, Listed, PagedList<Listed>> = {
  first: FIRST_PAGE,
  next: nextPage,
  read(entry) {
    const { items, pagingInfo } = readPages(entry);
    const known = new Set<number>();
    return { items: items.filter(({ id }) => !known.has(id) && known.add(id)), pagingInfo };
  },
};

/**
 * A list to which others write all the time. What comes in meanwhile moves the rest on, so that the next page may repeat
 * what is already there.
 */
export const usePagesOnce = <Item extends Listed, Envelope = PagedList<Item>>(
  options: PagedQueryOptions<PageBody<Item>, PageParam>,
) => usePagedQuery(options, EACH_ONCE as unknown as Paging<PageBody<Item>, PageParam, Item, Envelope>);
