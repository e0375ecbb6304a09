import type { Domain } from './domain.ts';
import { Sessions } from './sessions.ts';

export type TelemetryRecord = { sink: string; at: number; record: unknown };

/** The seed's own account. Further ones come with sign-ups and start from the seed "new". */
export const SEED_ACCOUNT = '1';

/** All that the servers know, in memory. A reset makes a new one. */
export class World {
  readonly sessions = new Sessions(this);
  /** What crash reporting and analytics sent, in order. */
  readonly telemetry: TelemetryRecord[] = [];
  /** The last sign-in code that was "sent". */
  signInCode: string | undefined;
  /** Tokens of launch links, each good for one sign-in. */
  readonly launchTokens = new Set<string>();
  /** Set while reads answer null in place of what they hold: see `nullOptionalFields`. */
  nullDepth: number | undefined;
  /** When its seed was loaded. */
  readonly seededAt: number;
  private readonly states = new Map<string, unknown>();

  constructor(
    readonly seed: string,
    private frozen: number | undefined,
    /** By domain, where one has another seed than the rest. */
    private readonly ownSeeds: Record<string, string> = {},
  ) {
    this.seededAt = this.now();
  }

  now(): number {
    return this.frozen ?? globalThis.Date.now();
  }

  setClock(now: number | undefined) {
    this.frozen = now;
  }

  /** What a domain knows of an account, laid down on first use. */
  state<State>(domain: Domain<State>, account = SEED_ACCOUNT): State {
    const key = domain.shared ? domain.name : `${domain.name} ${account}`;
    if (!this.states.has(key)) {
      const seed = this.ownSeeds[domain.name] ?? this.seed;
      this.states.set(key, domain.seed(account === SEED_ACCOUNT ? seed : 'new', this, account));
    }
    return this.states.get(key) as State;
  }

  recordTelemetry(sink: string, record: unknown) {
    this.telemetry.push({ sink, at: this.now(), record });
  }

  sendCode(to: string, code: string) {
    this.signInCode = code;
    console.log(`Sign-in code for ${to}: ${code}`);
  }
}
