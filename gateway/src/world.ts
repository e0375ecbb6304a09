import type { Domain } from './domain.ts';
import { Sessions } from './sessions.ts';

export type Sink = { sink: string; at: number; record: unknown };

/** The seed's own account. Further ones come with sign-ups and start from the seed "new". */
export const OWNER = '1';

/** All that the servers know, in memory. A reset makes a new one. */
export class World {
  readonly sessions = new Sessions(this);
  /** What crash reporting and analytics sent, in order. */
  readonly sinks: Sink[] = [];
  /** The last sign-in code that was "sent". */
  code: string | undefined;
  /** Tokens of launch links, each good for one sign-in. */
  readonly launchTokens = new Set<string>();
  /** Set while reads answer null in place of what they hold: see `withNulls`. */
  nulls: number | undefined;
  /** When its seed was loaded. */
  readonly begun: number;
  private readonly states = new Map<string, unknown>();

  constructor(
    readonly seed: string,
    private frozen: number | undefined,
    /** By domain, where one has another seed than the rest. */
    private readonly ownSeeds: Record<string, string> = {},
  ) {
    this.begun = this.now();
  }

  now(): number {
    return this.frozen ?? globalThis.Date.now();
  }

  moveClock(now: number | undefined) {
    this.frozen = now;
  }

  /** What a domain knows of an account, laid down on first use. */
  state<State>(domain: Domain<State>, account = OWNER): State {
    const key = domain.shared ? domain.name : `${domain.name} ${account}`;
    if (!this.states.has(key)) {
      const seed = this.ownSeeds[domain.name] ?? this.seed;
      this.states.set(key, domain.seed(account === OWNER ? seed : 'new', this, account));
    }
    return this.states.get(key) as State;
  }

  receive(sink: string, record: unknown) {
    this.sinks.push({ sink, at: this.now(), record });
  }

  sendCode(to: string, code: string) {
    this.code = code;
    console.log(`Sign-in code for ${to}: ${code}`);
  }
}
