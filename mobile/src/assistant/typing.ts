export type TypingSpeed = {
  /** How many letters come at once. */
  minCharsPerTick: number;
  maxCharsPerTick: number;
  /** The pause before the next ones. */
  minDelayMs: number;
  maxDelayMs: number;
  /** Blanks come along for free. */
  spaceInstant: boolean;
  /** Longer pauses after marks, beside the usual ones. */
  punctuationExtraDelays?: Record<string, number>;
  newlineExtraDelayMs: number;
};

export const DEFAULT_TYPING_SPEED: TypingSpeed = {
  minCharsPerTick: 1,
  maxCharsPerTick: 3,
  minDelayMs: 60,
  maxDelayMs: 120,
  spaceInstant: true,
  newlineExtraDelayMs: 180,
};

/** Milliseconds for which she waits for a long text at most, more or less. */
const LONGEST = 6000;

/** The pace at which a long text writes itself as fast as its length needs. A short one keeps its own. */
export function getTypingSpeed(text: string, pace = DEFAULT_TYPING_SPEED): TypingSpeed {
  const { minCharsPerTick, maxCharsPerTick, minDelayMs, maxDelayMs, newlineExtraDelayMs } = pace;
  const strokes = (2 * text.length) / (minCharsPerTick + maxCharsPerTick);
  const lines = text.split('\n').length - 1;
  const time = (strokes * (minDelayMs + maxDelayMs)) / 2 + lines * newlineExtraDelayMs;
  const haste = Math.max(1, time / LONGEST);
  return {
    ...pace,
    minCharsPerTick: Math.round(minCharsPerTick * haste),
    maxCharsPerTick: Math.round(maxCharsPerTick * haste),
    newlineExtraDelayMs: newlineExtraDelayMs / haste,
  };
}

const PAUSES: Record<string, number> = { '.': 240, '!': 220, '؟': 240, '،': 160, '…': 260 };

export type RandomInteger = (from: number, to: number) => number;
const randInt: RandomInteger = (from, to) => from + Math.floor(Math.random() * (to - from + 1));

const isSplit = (text: string, index: number) =>
  /[\uD800-\uDBFF]/.test(text.charAt(index - 1)) && /[\uDC00-\uDFFF]/.test(text.charAt(index));

/** How much of a text shows after the next stroke. No stroke ends within an emoji. */
export function computeNextIndex(
  text: string,
  index: number,
  pace = DEFAULT_TYPING_SPEED,
  draw = randInt,
): number {
  const { minCharsPerTick, maxCharsPerTick, spaceInstant } = pace;
  const wanted = Math.min(Math.max(draw(minCharsPerTick, maxCharsPerTick), 1), maxCharsPerTick);
  const isFree = (at: number) => spaceInstant && text.charAt(at) === ' ';
  let next = index;
  for (let counted = 0; next < text.length && counted < wanted; ) {
    if (!isFree(next)) counted += 1;
    next += 1;
    while (isFree(next)) next += 1;
  }
  return isSplit(text, next) ? next + 1 : next;
}

/** The pause after a stroke that went from `previous` to `next`. */
export function computeDelayForNextTick(
  text: string,
  next: number,
  previous: number,
  pace = DEFAULT_TYPING_SPEED,
  draw = randInt,
): number {
  const pauses = { ...PAUSES, ...pace.punctuationExtraDelays };
  const newline = text.slice(previous, next).includes('\n') ? pace.newlineExtraDelayMs : 0;
  return draw(pace.minDelayMs, pace.maxDelayMs) + (pauses[text.charAt(next - 1)] ?? 0) + newline;
}

type Report = { onIndex: (index: number) => void; onDone: () => void };

/** Writes a text out over time. Nothing shows below 0. */
export class TypingAnimation {
  private index = -1;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly text: string,
    private readonly pace: TypingSpeed,
    private readonly report: Report,
  ) {}

  start(delay = 0) {
    if (this.index >= 0) return;
    this.show(0);
    this.timer = setTimeout(() => this.tick(), Math.max(0, delay));
  }

  skip() {
    this.stop();
    this.show(this.text.length);
    this.report.onDone();
  }

  reset() {
    this.stop();
    this.show(-1);
  }

  isDone() {
    return this.index >= this.text.length;
  }

  stop() {
    clearTimeout(this.timer);
  }

  private tick() {
    const { text, index, pace } = this;
    const next = computeNextIndex(text, index, pace);
    if (next >= text.length) return this.skip();
    this.timer = setTimeout(() => this.tick(), computeDelayForNextTick(text, next, index, pace));
    this.show(next);
  }

  private show(index: number) {
    this.index = index;
    this.report.onIndex(index);
  }
}
