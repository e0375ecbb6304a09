import { GatewayResponse } from './domain.ts';
import { domains } from './domains/index.ts';
import { Simulation, TEST_ACCOUNT_ID } from './simulation.ts';

export type LoggedRequest = {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: unknown;
  /** Name of the GraphQL operation, for example "LastCheckout". Undefined for other requests. */
  operation?: string;
  status: number;
};

export type ResponseOverride = {
  method?: string;
  /** Path of the request. The leading "/api/" is optional. */
  path: string;
  /** Only overrides this GraphQL operation. All GraphQL requests have the same path, so the path isn't enough. */
  operation?: string;
  /** How many requests get this response. Default: 1. */
  times?: number;
  status?: number;
  body?: unknown;
  /** Delays the response by this many milliseconds. */
  delay?: number;
  /** Breaks the connection instead of responding: before or after the request has changed any data. */
  drop?: 'before' | 'after';
};

type ControlRequest = { method: string; path: string; query: Record<string, string>; body: unknown };

const toTimestamp = (value: unknown) =>
  value === undefined || value === null ? undefined : new Date(value as string).getTime();

/**
 * Creates the data of all domains at once. Seed data is relative to the current time, so it would be wrong if a domain
 * created it later, after a test has moved the clock.
 */
function createSeededSimulation(seed: string, now?: number, domainSeeds?: Record<string, string>) {
  const simulation = new Simulation(seed, now, domainSeeds);
  for (const domain of domains) simulation.getState(domain);
  return simulation;
}

/** Finds the name of a GraphQL operation: "LastCheckout" in "query LastCheckout {…}". */
export const getOperationName = (body: unknown) =>
  /^\s*(?:query|mutation)\s+(\w+)/.exec((body as { query?: string } | null)?.query ?? '')?.[1];

const KNOWN_SEEDS = new Set(domains.flatMap(({ seedNames = [] }) => seedNames));

/** Returns an error message if a reset names an unknown seed, or a domain that doesn't have the seed. */
function getSeedError(seed: string, domainSeeds: Record<string, string>): string | undefined {
  if (!KNOWN_SEEDS.has(seed)) return `No domain knows the seed "${seed}".`;
  for (const [domainName, domainSeed] of Object.entries(domainSeeds))
    if (!domains.find((domain) => domain.name === domainName)?.seedNames?.includes(domainSeed))
      return `There is no domain "${domainName}" with a seed "${domainSeed}".`;
  return undefined;
}

type RequestToMatch = Pick<LoggedRequest, 'method' | 'path' | 'operation'>;

/** Handles `/_control/…` requests. Tests send them to prepare and inspect the gateway. The app never does. */
export class TestControls {
  simulation = createSeededSimulation('cycle');
  requests: LoggedRequest[] = [];
  private overrides: ResponseOverride[] = [];

  /** Returns the override for a request, if a test has set one. Each call counts as one use of the override. */
  takeOverride({ method, path, operation }: RequestToMatch): ResponseOverride | undefined {
    const override = this.overrides.find(
      (candidate) =>
        (candidate.path === path || `/api/${candidate.path.replace(/^\//, '')}` === path) &&
        (candidate.method ?? method) === method &&
        (candidate.operation ?? operation) === operation,
    );
    if (!override) return undefined;
    override.times = (override.times ?? 1) - 1;
    if (override.times <= 0) this.overrides = this.overrides.filter((candidate) => candidate !== override);
    return override;
  }

  async handle({ method, path, query, body }: ControlRequest): Promise<GatewayResponse> {
    // biome-ignore lint/suspicious/noExplicitAny: each control has its own type of body
    const controlBody = (body ?? {}) as any;
    const responseOptions = { keepKeyCase: true };
    switch (`${method} ${path}`) {
      case 'POST /_control/reset': {
        const { seed = 'cycle', now, ...domainSeeds } = controlBody;
        const error = getSeedError(seed, domainSeeds);
        if (error) return new GatewayResponse(400, { error }, responseOptions);
        this.simulation = createSeededSimulation(seed, toTimestamp(now), domainSeeds);
        this.requests = [];
        this.overrides = [];
        return new GatewayResponse(
          200,
          this.simulation.sessions.issueTokens(TEST_ACCOUNT_ID),
          responseOptions,
        );
      }
      case 'POST /_control/clock':
        this.simulation.setClock(toTimestamp(controlBody.now));
        return new GatewayResponse(200, { now: this.simulation.now() }, responseOptions);
      case 'POST /_control/nulls':
        this.simulation.maxDepthOfNullValues = controlBody.layers;
        return new GatewayResponse(200);
      case 'GET /_control/requests':
        return new GatewayResponse(200, this.requests, responseOptions);
      case 'DELETE /_control/requests':
        this.requests = [];
        return new GatewayResponse(200);
      case 'POST /_control/answers':
        this.overrides.push(controlBody);
        return new GatewayResponse(200);
      case 'DELETE /_control/answers':
        this.overrides = [];
        return new GatewayResponse(200);
      case 'GET /_control/sinks':
        return new GatewayResponse(200, this.simulation.telemetry, responseOptions);
      case 'GET /_control/code':
        return new GatewayResponse(200, { code: this.simulation.lastSignInCode ?? null }, responseOptions);
    }
    const controlName = `${method} ${path.replace('/_control/', '')}`;
    const domain = domains.find((candidate) => candidate.testControls?.[controlName]);
    if (!domain)
      return new GatewayResponse(404, { error: `No such control: ${controlName}` }, responseOptions);
    const request = {
      method,
      path,
      query,
      params: {},
      headers: {},
      body,
      rawBody: body,
      bodyBytes: Buffer.alloc(0),
      accountId: TEST_ACCOUNT_ID,
    };
    const result = await domain.testControls?.[controlName]?.(
      request,
      this.simulation.getState(domain),
      this.simulation,
    );
    return result instanceof GatewayResponse
      ? result
      : new GatewayResponse(200, result ?? {}, responseOptions);
  }
}
