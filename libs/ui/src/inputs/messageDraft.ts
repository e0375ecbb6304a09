/** A text that she has sent, and what it answers. */
export type SentMessage<Quoted = unknown> = {
  text: string;
  quoted?: Quoted;
  /** From who sends it: calls back if it turns up after all, and returns how to stop waiting for that. */
  watchForLateDelivery?: (onFound: () => void) => () => void;
};

/** What she has written in one place, and the server may not have. */
export type MessageDraft<Quoted> = {
  /** In the field. */
  text: string;
  quoted?: Quoted;
  /** One at a time, also when she has come back meanwhile. */
  inFlight?: SentMessage<Quoted>;
  /** Stands on top of the text again. */
  failed?: SentMessage<Quoted>;
};

export type DraftEvent<Quoted> =
  | { type: 'typed'; text: string }
  | { type: 'quoted'; quoted?: Quoted }
  | { type: 'sent'; sent: SentMessage<Quoted> }
  | { type: 'arrived' | 'failed' | 'found' | 'left' };

/**
 * What is sent leaves the field. What fails is in it again, above what she has written since, and leaves it if it is
 * found where it was sent to. Whether she has left meanwhile makes no difference.
 */
export function draftReducer<Quoted>(
  now: MessageDraft<Quoted>,
  event: DraftEvent<Quoted>,
): MessageDraft<Quoted> {
  const { text, quoted, inFlight, failed } = now;
  switch (event.type) {
    case 'typed':
      return { ...now, text: event.text, failed: event.text ? failed : undefined };
    case 'quoted':
      return { ...now, quoted: event.quoted };
    case 'sent':
      return { text: '', inFlight: event.sent };
    case 'arrived':
      return { ...now, inFlight: undefined };
    case 'failed': {
      const both = [inFlight?.text, text].filter(Boolean).join('\n');
      return { text: both, quoted: quoted ?? inFlight?.quoted, failed: inFlight };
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
