import type { WebSocket } from 'ws';
import type { World } from './world.ts';

export type Query = Record<string, string>;

export type GatewayRequest = {
  method: string;
  path: string;
  /** What stands at the pattern's ":name" places, decoded. */
  params: Record<string, string>;
  query: Query;
  headers: Record<string, string>;
  /** The body with camelCase keys. */
  // biome-ignore lint/suspicious/noExplicitAny: each route knows its own body
  body: any;
  /** The body as it came: parsed JSON, else text. */
  raw: unknown;
  /** The bytes, for uploads. */
  bytes: Buffer;
  /** The signed-in account. Empty on routes that are open to everyone. */
  account: string;
};

export class GatewayResponse {
  constructor(
    readonly status: number,
    readonly body: unknown = {},
    readonly options: { headers?: Record<string, string>; asIs?: boolean } = {},
  ) {}
}

/** A refusal as the server words it. */
export const errorResponse = (status: number, text: string) =>
  new GatewayResponse(status, { errors: { fa: text } });

/** Sends the body's keys just as they are, or a text or bytes of another type. */
export const rawResponse = (body: unknown, headers?: Record<string, string>) =>
  new GatewayResponse(200, body, { headers, asIs: true });

/** One page of a list. The link to the next page names its own limit and offset. */
export function paginate<Item>(request: GatewayRequest, items: Item[], size = 40) {
  const limit = Number(request.query.limit ?? size);
  const offset = Number(request.query.offset ?? 0);
  const link = (start: number) => {
    const query = new URLSearchParams({ ...request.query, limit: String(limit), offset: String(start) });
    return `http://${request.headers.host}${request.path}?${query}`;
  };
  return {
    count: items.length,
    next: offset + limit < items.length ? link(offset + limit) : null,
    previous: offset > 0 ? link(Math.max(0, offset - limit)) : null,
    results: items.slice(offset, offset + limit),
  };
}

type Answer = unknown | Promise<unknown>;
export type Handler<State> = (request: GatewayRequest, state: State, world: World) => Answer;

/** An open route answers everyone; any other needs a living session. */
export type Route<State> = Handler<State> | { isPublic: true; handle: Handler<State> };

export type Domain<State = unknown> = {
  name: string;
  /** What the domain knows when a seed is loaded, for each account anew. */
  seed: (seed: string, world: World, account: string) => State;
  /** The names that `seed` tells apart. Any other counts as the usual one. */
  seeds?: string[];
  /** Shared by all accounts, as a community is. */
  shared?: boolean;
  /** "GET v2/period/" stands under /api/, "GET /pictures/:name" at the root. */
  routes: Record<string, Route<State>>;
  /** Calls of the tests, under /_control/. */
  controls?: Record<string, Handler<State>>;
  /** Websockets by path, with the query of the address. */
  sockets?: Record<string, (socket: WebSocket, world: World, query: Query) => void>;
};

// biome-ignore lint/suspicious/noExplicitAny: a list holds domains with states of all kinds
export type AnyDomain = Domain<any>;

export const defineDomain = <State>(domain: Domain<State>) => domain;
