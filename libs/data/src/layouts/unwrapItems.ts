type Wrapped = { items?: unknown; results?: unknown } | null | undefined;

/** What an answer holds for a block, whichever way it is wrapped. */
export const unwrapItems = (body: unknown) => (body as Wrapped)?.items ?? (body as Wrapped)?.results ?? body;
