import {
  type CancelOptions,
  type InvalidateOptions,
  type InvalidateQueryFilters,
  QueryClient,
  type QueryFilters,
} from '@tanstack/react-query';
import type { QueryKey } from './types';

const toFilters = <Filters extends QueryFilters>(filters?: Filters | QueryKey) =>
  (Array.isArray(filters) ? { queryKey: filters } : filters) as Filters | undefined;

/**
 * Selects queries also by the first elements of their key. TanStack Query accepts only filters: with a key, it would
 * select all queries.
 */
export class ApiQueryClient extends QueryClient {
  override invalidateQueries(filters?: InvalidateQueryFilters | QueryKey, options?: InvalidateOptions) {
    return super.invalidateQueries(toFilters(filters), options);
  }

  override removeQueries(filters?: QueryFilters | QueryKey) {
    super.removeQueries(toFilters(filters));
  }

  override cancelQueries(filters?: QueryFilters | QueryKey, options?: CancelOptions) {
    return super.cancelQueries(toFilters(filters), options);
  }
}
