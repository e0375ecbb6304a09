import type { Domain } from './domain.ts';
import { Sessions } from './sessions.ts';

/** `sink` is the service that the app reports to: "crashes" or "analytics". `at` is a timestamp. */
export type TelemetryRecord = { sink: string; at: number; record: unknown };

/** Id of the account that tests use. Accounts that sign up later always start with the data of a new user. */
export const TEST_ACCOUNT_ID = '1';

/** All data of the simulated servers. It exists only in memory, and each reset creates a new instance. */
export class Simulation {
  readonly sessions = new Sessions(this);
  /** What the app has sent to crash reporting and analytics, oldest first. */
  readonly telemetry: TelemetryRecord[] = [];
  /** The latest sign-in code. No SMS or email is really sent, so tests read the code here. */
  lastSignInCode: string | undefined;
  /** Tokens of links that sign the user in when they open the app. Each token can be used only once. */
  readonly signInLinkTokens = new Set<string>();
  /** If set, responses to GET requests contain null for optional values. See `replaceOptionalFieldsWithNull`. */
  maxDepthOfNullValues: number | undefined;
  /** When this data was created. Seed data uses it to calculate dates, because tests may move the clock later. */
  readonly createdAt: number;
  private readonly states = new Map<string, unknown>();

  constructor(
    readonly seed: string,
    private fixedTime: number | undefined,
    /** Seeds of single domains, by domain name. All other domains use `seed`. */
    private readonly domainSeeds: Record<string, string> = {},
  ) {
    this.createdAt = this.now();
  }

  now(): number {
    return this.fixedTime ?? globalThis.Date.now();
  }

  setClock(now: number | undefined) {
    this.fixedTime = now;
  }

  /** Returns the data of a domain for an account. The first call creates it from the seed. */
  getState<State>(domain: Domain<State>, accountId = TEST_ACCOUNT_ID): State {
    const key = domain.isSharedByAllAccounts ? domain.name : `${domain.name} ${accountId}`;
    if (!this.states.has(key)) {
      const seed = this.domainSeeds[domain.name] ?? this.seed;
      this.states.set(key, domain.createState(accountId === TEST_ACCOUNT_ID ? seed : 'new', this, accountId));
    }
    return this.states.get(key) as State;
  }

  recordTelemetry(sink: string, record: unknown) {
    this.telemetry.push({ sink, at: this.now(), record });
  }

  sendCode(recipient: string, code: string) {
    this.lastSignInCode = code;
    console.log(`Sign-in code for ${recipient}: ${code}`);
  }
}
