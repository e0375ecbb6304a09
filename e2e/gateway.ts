import { type ChildProcess, spawn } from 'node:child_process';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import type { LoggedRequest, ResponseOverride } from '@mirvela/gateway/src/testControls';

/**
 * Which test data the gateway loads. `seed` is the name of a data set ("cycle" by default), and `now` freezes the
 * clock. In the data set "late", the user's next period is overdue. A domain is one part of the gateway, such as the
 * assistant. To load another data set for one domain, add its name: `{ seed: 'cycle', assistant: 'late' }`.
 */
export type SeedOptions = { seed?: string; now?: string; [domain: string]: string | undefined };
// biome-ignore lint/suspicious/noExplicitAny: each request has its own body
export type ReceivedRequest = LoggedRequest & { body: any };
export type SessionTokens = { access: string; refresh: string };

type AnalyticsEvent = { service: string; name?: string; properties?: Record<string, unknown> };

/** Where the app sends analytics events and crash reports. */
const TELEMETRY_PATHS = ['/analytics/', '/api/35/envelope/'];

/** Without a request for this time, the app is idle. */
const IDLE_TIME_MS = 500;

type TestResponseOverride = Omit<ResponseOverride, 'drop'> & {
  /**
   * Simulates a lost connection. If the request is lost, the server never handles it. If the response is lost, the
   * server has changed its data, but the app doesn't know that.
   */
  lostPart?: 'request' | 'response';
};

/** Runs the local gateway in a separate process and controls it from tests. */
export class Gateway {
  private constructor(
    private readonly gatewayProcess: ChildProcess,
    readonly origin: string,
    private readonly outputChunks: string[],
  ) {}

  /** Starts a gateway that serves the web build in `siteFolder`. */
  static start(siteFolder = process.env.SITE, environment: Record<string, string> = {}): Promise<Gateway> {
    const gatewayProcess = spawn(process.execPath, ['--import', 'tsx', 'src/main.ts'], {
      cwd: join(import.meta.dirname, '../gateway'),
      env: { ...process.env, PORT: '0', SITE: siteFolder, ...environment },
    });
    const outputChunks: string[] = [];
    return new Promise((resolve, reject) => {
      const handleOutput = (chunk: Buffer) => {
        outputChunks.push(String(chunk));
        // The gateway chooses a free port and prints its address when it is ready.
        const origin = outputChunks.join('').match(/http:\/\/localhost:\d+/)?.[0];
        if (origin) resolve(new Gateway(gatewayProcess, origin, outputChunks));
      };
      gatewayProcess.stdout.on('data', handleOutput);
      gatewayProcess.stderr.on('data', handleOutput);
      gatewayProcess.on('exit', () =>
        reject(new Error(`The gateway did not start.\n${outputChunks.join('')}`)),
      );
    });
  }

  stop() {
    this.gatewayProcess.removeAllListeners('exit');
    this.gatewayProcess.kill();
  }

  getLog() {
    return this.outputChunks.join('');
  }

  /** Reads or changes the gateway's state, through an API that only tests use. Each domain defines its endpoints. */
  async callControlApi<ResponseBody>(
    method: string,
    endpointName: string,
    body?: unknown,
  ): Promise<ResponseBody> {
    const response = await fetch(`${this.origin}/_control/${endpointName}`, {
      method,
      headers: { 'content-type': 'application/json' },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    if (!response.ok) throw new Error(`${method} ${endpointName}: ${await response.text()}`);
    return response.json() as Promise<ResponseBody>;
  }

  /** Sends a request outside the browser, as if the user had changed something on another device. */
  async sendRequest(accessToken: string, path: string, body: object, method = 'POST') {
    const headers = { 'content-type': 'application/json', authorization: `Bearer ${accessToken}` };
    const { ok, status } = await fetch(this.origin + path, { method, headers, body: JSON.stringify(body) });
    if (!ok) throw new Error(`${method} ${path}: ${status}`);
  }

  reset = (options: SeedOptions = {}) => this.callControlApi<SessionTokens>('POST', 'reset', options);
  setClock = (now: string) => this.callControlApi('POST', 'clock', { now });
  overrideResponse = ({ lostPart, ...override }: TestResponseOverride) =>
    this.callControlApi('POST', 'answers', {
      ...override,
      drop: lostPart && (lostPart === 'request' ? 'before' : 'after'),
    });
  clearOverrides = () => this.callControlApi('DELETE', 'answers');
  /** Replaces the banners that the server offers. The keys of both objects are names of screens. */
  setBanners = (banners: { banners?: object; adBanners?: object }) =>
    this.callControlApi('POST', 'frame', banners);
  clearRequests = () => this.callControlApi('DELETE', 'requests');
  getTelemetry = () => this.callControlApi<{ sink: string; at: number; record: unknown }[]>('GET', 'sinks');
  /** Returns what the app has sent to one service, in order. `sink` is "crashes" or "analytics". */
  getTelemetryRecords = async <TelemetryRecord>(sink: string) =>
    (await this.getTelemetry())
      .filter((item) => item.sink === sink)
      .map(({ record }) => record as TelemetryRecord);

  getAnalyticsEventNames = async () =>
    (await this.getTelemetryRecords<AnalyticsEvent>('analytics')).map(({ name }) => name);

  /**
   * Returns the properties of each analytics event with this name. The app sends every event to several services:
   * only the events of one service are read, so that each event counts once.
   */
  getAnalyticsEventProperties = async (eventName: string) =>
    (await this.getTelemetryRecords<AnalyticsEvent>('analytics'))
      .filter(({ service, name }) => service === 'pulsora' && name === eventName)
      .map(({ properties }) => properties);

  /**
   * Returns the latest verification code. Call it after the page shows that a code was sent: before that, the request
   * for the code may not have reached the gateway.
   */
  async getVerificationCode() {
    const { code } = await this.callControlApi<{ code: string | null }>('GET', 'code');
    if (!code) throw new Error('No code has been sent yet.');
    return code;
  }

  /**
   * Returns the requests that the gateway has received, in order. Pass a method and a path to filter them, as in
   * `getRequests('GET', '/api/v2/period/')`. Without a path, analytics events and crash reports are left out.
   */
  async getRequests(method?: string, path?: string): Promise<ReceivedRequest[]> {
    const requests = await this.callControlApi<ReceivedRequest[]>('GET', 'requests');
    return requests.filter(
      (request) =>
        (!method || request.method === method) &&
        (path ? request.path === path : !TELEMETRY_PATHS.includes(request.path)),
    );
  }

  /**
   * Waits until the app has sent no request for half a second. Analytics events and crash reports don't count.
   * Playwright's `networkidle` can wait forever: the app doesn't read the responses to crash reports, and Chromium
   * then sometimes never reports that these requests have ended.
   */
  async waitUntilIdle() {
    const countRequests = async () => (await this.getRequests()).length;
    let previousCount: number;
    do {
      previousCount = await countRequests();
      await wait(IDLE_TIME_MS);
    } while ((await countRequests()) !== previousCount);
  }

  /** Returns the query parameters of each GET request to a path, in order. */
  getQueryParams = async (path: string) => (await this.getRequests('GET', path)).map(({ query }) => query);
}
