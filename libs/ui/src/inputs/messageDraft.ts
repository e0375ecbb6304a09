/** A message that the user has sent, and the message that it replies to. */
export type SentMessage<Quoted = unknown> = {
  text: string;
  /** The message that this one replies to. */
  quotedMessage?: Quoted;
  /**
   * After a failed request, such as a timeout, the server may still have received the message. To check for this,
   * `onSend` can add this function to the message. The function calls `onDelivered` when the message appears in the
   * conversation. It returns a function that stops the check.
   */
  watchForLateDelivery?: (onDelivered: () => void) => () => void;
};

/** Text of one message field that the server may not have received yet. */
export type MessageDraft<Quoted> = {
  /** The text in the field. */
  text: string;
  quotedMessage?: Quoted;
  /** The message that is being sent. Another one can't be sent until this one has succeeded or failed. */
  messageInFlight?: SentMessage<Quoted>;
  /** The last message that failed. `text` starts with it again, so that the user can retry. */
  failedMessage?: SentMessage<Quoted>;
};

export type DraftEvent<Quoted> =
  | { type: 'typed'; text: string }
  | { type: 'quoted'; quotedMessage?: Quoted }
  | { type: 'sent'; message: SentMessage<Quoted> }
  | { type: 'delivered' | 'failed' }
  /** The failed message was found on the server after all. */
  | { type: 'deliveredLate' }
  /** The message field has unmounted. */
  | { type: 'closed' };

/**
 * Updates the draft of a message field. Sending clears the field. If sending fails, the message is put back into the
 * field, above the text that the user has typed since. If the server has received the message after all, its text is
 * removed from the field again. This also works while the field is unmounted.
 */
export function draftReducer<Quoted>(
  draft: MessageDraft<Quoted>,
  event: DraftEvent<Quoted>,
): MessageDraft<Quoted> {
  const { text, quotedMessage, messageInFlight, failedMessage } = draft;
  switch (event.type) {
    case 'typed':
      return { ...draft, text: event.text, failedMessage: event.text ? failedMessage : undefined };
    case 'quoted':
      return { ...draft, quotedMessage: event.quotedMessage };
    case 'sent':
      return { text: '', messageInFlight: event.message };
    case 'delivered':
      return { ...draft, messageInFlight: undefined };
    case 'failed': {
      const combinedText = [messageInFlight?.text, text].filter(Boolean).join('\n');
      return {
        text: combinedText,
        quotedMessage: quotedMessage ?? messageInFlight?.quotedMessage,
        failedMessage: messageInFlight,
      };
    }
    case 'deliveredLate': {
      const draftWithoutFailure = { ...draft, failedMessage: undefined };
      // Keep the text if the user has edited the failed message, because the server has only the original.
      if (!failedMessage || !`${text}\n`.startsWith(`${failedMessage.text}\n`)) return draftWithoutFailure;
      const quotesSameMessage = quotedMessage === failedMessage.quotedMessage;
      return {
        ...draftWithoutFailure,
        text: text.slice(failedMessage.text.length + 1),
        quotedMessage: quotesSameMessage ? undefined : quotedMessage,
      };
    }
    case 'closed':
      return text ? draft : { ...draft, quotedMessage: undefined };
  }
}
