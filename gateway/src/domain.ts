import type { WebSocket } from 'ws';
import type { Simulation } from './simulation.ts';

export type Query = Record<string, string>;

export type GatewayRequest = {
  method: string;
  path: string;
  /** Values of the placeholders in the route's path, URL-decoded. `:id` becomes `params.id`. */
  params: Record<string, string>;
  query: Query;
  headers: Record<string, string>;
  /** The body with camelCase keys. */
  // biome-ignore lint/suspicious/noExplicitAny: each route has its own type of body
  body: any;
  /** The body as the client sent it, with its own keys: parsed if it is JSON, otherwise text. */
  rawBody: unknown;
  /** The body as bytes. File uploads need it, because text would damage them. */
  bodyBytes: Buffer;
  /** Id of the signed-in account. Empty on public routes if the user isn't signed in. */
  accountId: string;
};

export class GatewayResponse {
  constructor(
    readonly status: number,
    readonly body: unknown = {},
    readonly options: { headers?: Record<string, string>; keepKeyCase?: boolean } = {},
  ) {}
}

/** An error with the message that the app shows to the user. */
export const errorResponse = (status: number, text: string) =>
  new GatewayResponse(status, { errors: { fa: text } });

/** Sends a text, bytes or JSON. Unlike other responses, JSON isn't converted to snake_case. */
export const unconvertedResponse = (body: unknown, headers?: Record<string, string>) =>
  new GatewayResponse(200, body, { headers, keepKeyCase: true });

/** Returns one page of a list in the API's format. `next` and `previous` are full URLs, as the app expects. */
export function paginate<Item>(request: GatewayRequest, items: Item[], defaultLimit = 40) {
  const limit = Number(request.query.limit ?? defaultLimit);
  const offset = Number(request.query.offset ?? 0);
  const createPageUrl = (pageOffset: number) => {
    const query = new URLSearchParams({ ...request.query, limit: String(limit), offset: String(pageOffset) });
    return `http://${request.headers.host}${request.path}?${query}`;
  };
  return {
    count: items.length,
    next: offset + limit < items.length ? createPageUrl(offset + limit) : null,
    previous: offset > 0 ? createPageUrl(Math.max(0, offset - limit)) : null,
    results: items.slice(offset, offset + limit),
  };
}

type HandlerResult = unknown | Promise<unknown>;
export type Handler<State> = (request: GatewayRequest, state: State, simulation: Simulation) => HandlerResult;

/** Public routes work without a session. All others respond with 401 if the access token is missing or has expired. */
export type Route<State> = Handler<State> | { isPublic: true; handle: Handler<State> };

export type Domain<State = unknown> = {
  name: string;
  /**
   * Creates the data of an account after a reset. `seed` is the name of a set of test data, such as "cycle" or "new".
   * Dates in this data are relative to the gateway's clock.
   */
  createState: (seed: string, simulation: Simulation, accountId: string) => State;
  /** Names of the seeds for which this domain has special data. For all other seeds, it uses its default data. */
  seedNames?: string[];
  /** All accounts use the same data, for example the questions of the community. */
  isSharedByAllAccounts?: boolean;
  /** Routes by method and path. Paths without a leading slash are under /api/, as in "GET v2/period/". */
  routes: Record<string, Route<State>>;
  /** Routes under /_control/, which only tests call. */
  testControls?: Record<string, Handler<State>>;
  /** Handlers for new WebSocket connections, by path. `query` contains the parameters of the URL. */
  webSocketHandlers?: Record<string, (socket: WebSocket, simulation: Simulation, query: Query) => void>;
};

// biome-ignore lint/suspicious/noExplicitAny: each domain has its own type of state
export type AnyDomain = Domain<any>;

export const defineDomain = <State>(domain: Domain<State>) => domain;
