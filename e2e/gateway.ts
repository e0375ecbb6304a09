import { type ChildProcess, spawn } from 'node:child_process';
import { join } from 'node:path';
import type { LoggedRequest, ResponseOverride } from '@mirvela/gateway/src/controls';

/** A seed for all domains, and by its name another one for a domain that has some of its own. */
export type SeedOptions = { seed?: string; now?: string; [domain: string]: string | undefined };
// biome-ignore lint/suspicious/noExplicitAny: each request has its own body
export type ReceivedRequest = LoggedRequest & { body: any };
export type SessionTokens = { access: string; refresh: string };

type AnalyticsEvent = { service: string; name?: string; properties?: Record<string, unknown> };

const REPORTS = ['/analytics/', '/api/35/envelope/'];

/** A gateway in a process of its own, and what tests ask of it. */
export class Gateway {
  private constructor(
    private readonly child: ChildProcess,
    readonly origin: string,
    private readonly lines: string[],
  ) {}

  static start(site = process.env.SITE, settings: Record<string, string> = {}): Promise<Gateway> {
    const child = spawn(process.execPath, ['--import', 'tsx', 'src/main.ts'], {
      cwd: join(import.meta.dirname, '../gateway'),
      env: { ...process.env, PORT: '0', SITE: site, ...settings },
    });
    const lines: string[] = [];
    return new Promise((resolve, reject) => {
      const keep = (chunk: Buffer) => {
        lines.push(String(chunk));
        const origin = lines.join('').match(/http:\/\/localhost:\d+/)?.[0];
        if (origin) resolve(new Gateway(child, origin, lines));
      };
      child.stdout.on('data', keep);
      child.stderr.on('data', keep);
      child.on('exit', () => reject(new Error(`The gateway did not start.\n${lines.join('')}`)));
    });
  }

  stop() {
    this.child.removeAllListeners('exit');
    this.child.kill();
  }

  /** What the gateway has printed. */
  log() {
    return this.lines.join('');
  }

  async control<Answer>(method: string, name: string, body?: unknown): Promise<Answer> {
    const response = await fetch(`${this.origin}/_control/${name}`, {
      method,
      headers: { 'content-type': 'application/json' },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    if (!response.ok) throw new Error(`${method} ${name}: ${await response.text()}`);
    return response.json() as Promise<Answer>;
  }

  /** Posts as another device of the account does. */
  async post(access: string, path: string, body: object, method = 'POST') {
    const headers = { 'content-type': 'application/json', authorization: `Bearer ${access}` };
    const { ok, status } = await fetch(this.origin + path, { method, headers, body: JSON.stringify(body) });
    if (!ok) throw new Error(`${method} ${path}: ${status}`);
  }

  reset = (to: SeedOptions = {}) => this.control<SessionTokens>('POST', 'reset', to);
  setClock = (now: string) => this.control('POST', 'clock', { now });
  overrideResponse = (answer: ResponseOverride) => this.control('POST', 'answers', answer);
  clearOverrides = () => this.control('DELETE', 'answers');
  clearRequests = () => this.control('DELETE', 'requests');
  telemetry = () => this.control<{ sink: string; at: number; record: unknown }[]>('GET', 'sinks');
  /** What one of them got, in order: "crashes" or "analytics". */
  received = async <Sent>(sink: string) =>
    (await this.telemetry()).filter((item) => item.sink === sink).map(({ record }) => record as Sent);

  /** The names of all that analytics was told, in order. */
  eventNames = async () => (await this.received<AnalyticsEvent>('analytics')).map(({ name }) => name);

  /** What came with each event of a name. Several services get each; this is what one of them got. */
  eventProperties = async (event: string) =>
    (await this.received<AnalyticsEvent>('analytics'))
      .filter(({ service, name }) => service === 'pulsora' && name === event)
      .map(({ properties }) => properties);

  /** The last code that was sent. Before it is asked for, the page must show that one was. */
  async code() {
    const { code } = await this.control<{ code: string | null }>('GET', 'code');
    if (!code) throw new Error('No code has been sent yet.');
    return code;
  }

  /**
   * What came, in order; of one method and path when they are given ("GET", "/api/v2/period/"). What the app
   * reports about itself is asked for by path.
   */
  async requests(method?: string, path?: string): Promise<ReceivedRequest[]> {
    const all = await this.control<ReceivedRequest[]>('GET', 'requests');
    return all.filter(
      (item) =>
        (!method || item.method === method) && (path ? item.path === path : !REPORTS.includes(item.path)),
    );
  }

  /** The queries with which a path was read, in order. */
  queryParams = async (path: string) => (await this.requests('GET', path)).map(({ query }) => query);
}
