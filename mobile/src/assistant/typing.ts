export type TypingSpeed = {
  /** A tick is one step of the typing animation. It reveals a random number of characters between these two values. */
  minCharsPerTick: number;
  maxCharsPerTick: number;
  /** Each tick is followed by a random pause between these two values. */
  minDelayMs: number;
  maxDelayMs: number;
  /** Reveals spaces together with the character before them, without counting them. */
  spaceInstant: boolean;
  /** Extra pauses in ms after certain characters. For other characters, `PUNCTUATION_DELAYS_MS` applies. */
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

/** Approximate limit. Longer texts are typed faster, so that the user doesn't have to wait. */
const MAX_TYPING_MS = 6000;

/** Increases the speed for texts that would take longer than `MAX_TYPING_MS`. */
export function getTypingSpeed(text: string, speed = DEFAULT_TYPING_SPEED): TypingSpeed {
  const { minCharsPerTick, maxCharsPerTick, minDelayMs, maxDelayMs, newlineExtraDelayMs } = speed;
  const tickCount = (2 * text.length) / (minCharsPerTick + maxCharsPerTick);
  const newlineCount = text.split('\n').length - 1;
  const totalMs = (tickCount * (minDelayMs + maxDelayMs)) / 2 + newlineCount * newlineExtraDelayMs;
  const speedFactor = Math.max(1, totalMs / MAX_TYPING_MS);
  return {
    ...speed,
    minCharsPerTick: Math.round(minCharsPerTick * speedFactor),
    maxCharsPerTick: Math.round(maxCharsPerTick * speedFactor),
    newlineExtraDelayMs: newlineExtraDelayMs / speedFactor,
  };
}

const PUNCTUATION_DELAYS_MS: Record<string, number> = { '.': 240, '!': 220, '؟': 240, '،': 160, '…': 260 };

export type RandomInteger = (min: number, max: number) => number;
const randInt: RandomInteger = (min, max) => min + Math.floor(Math.random() * (max - min + 1));

const isInsideSurrogatePair = (text: string, index: number) =>
  /[\uD800-\uDBFF]/.test(text.charAt(index - 1)) && /[\uDC00-\uDFFF]/.test(text.charAt(index));

/**
 * Returns how many characters are visible after the next tick, which is one step of the typing animation. Never splits
 * an emoji, because half of one is unreadable.
 */
export function computeNextIndex(
  text: string,
  visibleCharCount: number,
  speed = DEFAULT_TYPING_SPEED,
  getRandomInteger = randInt,
): number {
  const { minCharsPerTick, maxCharsPerTick, spaceInstant: skipsSpaces } = speed;
  const charCount = Math.min(
    Math.max(getRandomInteger(minCharsPerTick, maxCharsPerTick), 1),
    maxCharsPerTick,
  );
  const isInstantSpace = (position: number) => skipsSpaces && text.charAt(position) === ' ';
  let nextIndex = visibleCharCount;
  for (let countedChars = 0; nextIndex < text.length && countedChars < charCount; ) {
    if (!isInstantSpace(nextIndex)) countedChars += 1;
    nextIndex += 1;
    while (isInstantSpace(nextIndex)) nextIndex += 1;
  }
  return isInsideSurrogatePair(text, nextIndex) ? nextIndex + 1 : nextIndex;
}

/**
 * Returns the pause in ms after one step of the typing animation. It is longer if the characters of this step end with
 * a punctuation mark or contain a line break.
 */
export function computeDelayForNextTick(
  text: string,
  nextIndex: number,
  previousIndex: number,
  speed = DEFAULT_TYPING_SPEED,
  getRandomInteger = randInt,
): number {
  const punctuationDelays = { ...PUNCTUATION_DELAYS_MS, ...speed.punctuationExtraDelays };
  const newlineDelayMs = text.slice(previousIndex, nextIndex).includes('\n') ? speed.newlineExtraDelayMs : 0;
  return (
    getRandomInteger(speed.minDelayMs, speed.maxDelayMs) +
    (punctuationDelays[text.charAt(nextIndex - 1)] ?? 0) +
    newlineDelayMs
  );
}

type TypingCallbacks = { onProgress: (visibleLength: number) => void; onDone: () => void };

/** Reveals a text step by step. `onProgress` receives the number of visible characters, or -1 after a reset. */
export class TypingAnimation {
  private visibleLength = -1;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly text: string,
    private readonly speed: TypingSpeed,
    private readonly callbacks: TypingCallbacks,
  ) {}

  start(startDelayMs = 0) {
    if (this.visibleLength >= 0) return;
    this.setVisibleLength(0);
    this.timer = setTimeout(() => this.tick(), Math.max(0, startDelayMs));
  }

  skip() {
    this.stop();
    this.setVisibleLength(this.text.length);
    this.callbacks.onDone();
  }

  reset() {
    this.stop();
    this.setVisibleLength(-1);
  }

  isDone() {
    return this.visibleLength >= this.text.length;
  }

  stop() {
    clearTimeout(this.timer);
  }

  private tick() {
    const { text, visibleLength, speed } = this;
    const nextIndex = computeNextIndex(text, visibleLength, speed);
    if (nextIndex >= text.length) return this.skip();
    this.timer = setTimeout(
      () => this.tick(),
      computeDelayForNextTick(text, nextIndex, visibleLength, speed),
    );
    this.setVisibleLength(nextIndex);
  }

  private setVisibleLength(length: number) {
    this.visibleLength = length;
    this.callbacks.onProgress(length);
  }
}
