/** A text that she has sent, what it answers, and the field that it came from. */
export type Sent<Quoted = unknown> = {
  text: string;
  quoted?: Quoted;
  from?: unknown;
  /** From who sends it: calls back if it turns up after all, and returns how to stop waiting for that. */
  whenFound?: (onFound: () => void) => () => void;
};

/** What she has written in one place, and the server may not have. */
export type Unsent<Quoted> = {
  /** In the field. */
  text: string;
  quoted?: Quoted;
  onItsWay?: Sent<Quoted>;
  /** Stands on top of the text again. */
  failed?: Sent<Quoted>;
};

export type UnsentEvent<Quoted> =
  | { type: 'typed'; text: string }
  | { type: 'quoted'; quoted?: Quoted }
  | { type: 'sent' | 'arrived' | 'failed'; sent: Sent<Quoted> }
  | { type: 'found' | 'left' };

/**
 * What is sent leaves the field. What fails is in it again, above what she has written since, and leaves it if it is
 * found where it was sent to. Whether she has left meanwhile makes no difference.
 */
export function nextUnsent<Quoted>(now: Unsent<Quoted>, event: UnsentEvent<Quoted>): Unsent<Quoted> {
  const { text, quoted, failed } = now;
  // Of two that are on their way, this is the later one: she has come back before the first was answered.
  const onItsWay = 'sent' in event && event.sent === now.onItsWay ? undefined : now.onItsWay;
  switch (event.type) {
    case 'typed':
      return { ...now, text: event.text, failed: event.text ? failed : undefined };
    case 'quoted':
      return { ...now, quoted: event.quoted };
    case 'sent':
      return { text: '', onItsWay: event.sent };
    case 'arrived':
      return { ...now, onItsWay };
    case 'failed': {
      const both = [event.sent.text, text].filter(Boolean).join('\n');
      return { ...now, text: both, quoted: quoted ?? event.sent.quoted, onItsWay, failed: event.sent };
    }
    case 'found': {
      const rest = { ...now, failed: undefined };
      // What she has changed is another text.
      if (!failed || !`${text}\n`.startsWith(`${failed.text}\n`)) return rest;
      const isAnswered = quoted === failed.quoted;
      return { ...rest, text: text.slice(failed.text.length + 1), quoted: isAnswered ? undefined : quoted };
    }
    case 'left':
      return text ? now : { ...now, quoted: undefined };
  }
}
