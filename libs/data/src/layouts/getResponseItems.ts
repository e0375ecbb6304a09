type ItemsResponse = { items?: unknown; results?: unknown } | null | undefined;

/** Returns the items in a response. Some servers put them into `items` or `results`, others send only the list. */
export const getResponseItems = (body: unknown) =>
  (body as ItemsResponse)?.items ?? (body as ItemsResponse)?.results ?? body;
