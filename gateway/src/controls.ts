import { GatewayResponse } from './domain.ts';
import { domains } from './domains/index.ts';
import { SEED_ACCOUNT, World } from './world.ts';

export type LoggedRequest = {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: unknown;
  /** What a GraphQL document is called. */
  operation?: string;
  status: number;
};

export type ResponseOverride = {
  method?: string;
  /** As it stands in the address, or without its leading "/api/". */
  path: string;
  /** The GraphQL document that is answered so. All of them share one path. */
  operation?: string;
  times?: number;
  status?: number;
  body?: unknown;
  /** Milliseconds that the answer comes late. */
  delay?: number;
  /** The answer is lost, before or after the request took effect. */
  drop?: 'before' | 'after';
};

type Control = { method: string; path: string; query: Record<string, string>; body: unknown };

const time = (value: unknown) =>
  value === undefined || value === null ? undefined : new Date(value as string).getTime();

/** A world with its seeds laid down: they count from the moment of loading, wherever the clock moves later. */
function load(seed: string, now?: number, ownSeeds?: Record<string, string>) {
  const world = new World(seed, now, ownSeeds);
  for (const domain of domains) world.state(domain);
  return world;
}

/** The name in a body's document: "LastCheckout" of "query LastCheckout {…}". */
export const getOperationName = (body: unknown) =>
  /^\s*(?:query|mutation)\s+(\w+)/.exec((body as { query?: string } | null)?.query ?? '')?.[1];

const ALL_SEEDS = new Set(domains.flatMap(({ seeds = [] }) => seeds));

/** What is wrong with the seeds that a reset names: one for all, and others by domain. */
function wrongSeed(seed: string, ownSeeds: Record<string, string>): string | undefined {
  if (!ALL_SEEDS.has(seed)) return `No domain knows the seed "${seed}".`;
  for (const [name, own] of Object.entries(ownSeeds))
    if (!domains.find((domain) => domain.name === name)?.seeds?.includes(own))
      return `There is no domain "${name}" with a seed "${own}".`;
  return undefined;
}

type Asked = Pick<LoggedRequest, 'method' | 'path' | 'operation'>;

/** What tests ask of the gateway and the app never does. */
export class Controls {
  world = load('cycle');
  requests: LoggedRequest[] = [];
  private answers: ResponseOverride[] = [];

  /** The next scripted answer to a request, used up by this call. */
  takeOverride({ method, path, operation }: Asked): ResponseOverride | undefined {
    const answer = this.answers.find(
      (item) =>
        (item.path === path || `/api/${item.path.replace(/^\//, '')}` === path) &&
        (item.method ?? method) === method &&
        (item.operation ?? operation) === operation,
    );
    if (!answer) return undefined;
    answer.times = (answer.times ?? 1) - 1;
    if (answer.times <= 0) this.answers = this.answers.filter((item) => item !== answer);
    return answer;
  }

  async handle({ method, path, query, body }: Control): Promise<GatewayResponse> {
    // biome-ignore lint/suspicious/noExplicitAny: each call has its own body
    const given = (body ?? {}) as any;
    const asIs = { asIs: true };
    switch (`${method} ${path}`) {
      case 'POST /_control/reset': {
        const { seed = 'cycle', now, ...ownSeeds } = given;
        const error = wrongSeed(seed, ownSeeds);
        if (error) return new GatewayResponse(400, { error }, asIs);
        this.world = load(seed, time(now), ownSeeds);
        this.requests = [];
        this.answers = [];
        return new GatewayResponse(200, this.world.sessions.open(SEED_ACCOUNT), asIs);
      }
      case 'POST /_control/clock':
        this.world.setClock(time(given.now));
        return new GatewayResponse(200, { now: this.world.now() }, asIs);
      case 'POST /_control/nulls':
        this.world.nullDepth = given.layers;
        return new GatewayResponse(200);
      case 'GET /_control/requests':
        return new GatewayResponse(200, this.requests, asIs);
      case 'DELETE /_control/requests':
        this.requests = [];
        return new GatewayResponse(200);
      case 'POST /_control/answers':
        this.answers.push(given);
        return new GatewayResponse(200);
      case 'DELETE /_control/answers':
        this.answers = [];
        return new GatewayResponse(200);
      case 'GET /_control/sinks':
        return new GatewayResponse(200, this.world.telemetry, asIs);
      case 'GET /_control/code':
        return new GatewayResponse(200, { code: this.world.signInCode ?? null }, asIs);
    }
    const key = `${method} ${path.replace('/_control/', '')}`;
    const domain = domains.find((item) => item.controls?.[key]);
    if (!domain) return new GatewayResponse(404, { error: `No such control: ${key}` }, asIs);
    const request = {
      method,
      path,
      query,
      params: {},
      headers: {},
      body,
      raw: body,
      bytes: Buffer.alloc(0),
      account: SEED_ACCOUNT,
    };
    const answer = await domain.controls?.[key]?.(request, this.world.state(domain), this.world);
    return answer instanceof GatewayResponse ? answer : new GatewayResponse(200, answer ?? {}, asIs);
  }
}
