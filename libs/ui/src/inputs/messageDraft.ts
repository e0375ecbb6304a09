/** A message that the user has sent, and the message that it replies to. */
export type OutgoingMessage<Quoted = unknown> = {
  text: string;
  /** The message that this one replies to. */
  quotedMessage?: Quoted;
  /**
   * A failed request may still have reached the server, for example after a timeout. `onSend` sets this function to
   * find out: it calls `onDelivered` if the message appears in the conversation. Returns a function that unsubscribes.
   */
  subscribeToLateDelivery?: (onDelivered: () => void) => () => void;
};

/** The unsent text of a message field, and its message that is being sent or has failed. */
export type MessageDraft<Quoted> = {
  /** The text in the field. */
  text: string;
  quotedMessage?: Quoted;
  /** The message that is being sent. Another one can't be sent until this one has succeeded or failed. */
  messageBeingSent?: OutgoingMessage<Quoted>;
  /** The last message that failed. Its text was put back at the start of `text`, so that the user can retry. */
  failedMessage?: OutgoingMessage<Quoted>;
};

export type DraftEvent<Quoted> =
  | { type: 'typed'; text: string }
  | { type: 'quoted'; quotedMessage?: Quoted }
  | { type: 'sent'; message: OutgoingMessage<Quoted> }
  | { type: 'delivered' | 'failed' }
  /** The failed message was found on the server after all. */
  | { type: 'failedMessageWasDelivered' }
  /** The message field has unmounted. */
  | { type: 'fieldUnmounted' };

/**
 * Updates the draft of a message field. Sending clears the field. If sending fails, the message is put back into the
 * field, above the text that the user has typed since. Sometimes the server has received a message although sending
 * seemed to fail. Its text is then removed from the field again, also while the field is unmounted.
 */
export function draftReducer<Quoted>(
  draft: MessageDraft<Quoted>,
  event: DraftEvent<Quoted>,
): MessageDraft<Quoted> {
  const { text, quotedMessage, messageBeingSent, failedMessage } = draft;
  switch (event.type) {
    case 'typed':
      return { ...draft, text: event.text, failedMessage: event.text ? failedMessage : undefined };
    case 'quoted':
      return { ...draft, quotedMessage: event.quotedMessage };
    case 'sent':
      return { text: '', messageBeingSent: event.message };
    case 'delivered':
      return { ...draft, messageBeingSent: undefined };
    case 'failed': {
      const combinedText = [messageBeingSent?.text, text].filter(Boolean).join('\n');
      return {
        text: combinedText,
        quotedMessage: quotedMessage ?? messageBeingSent?.quotedMessage,
        failedMessage: messageBeingSent,
      };
    }
    case 'failedMessageWasDelivered': {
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
    case 'fieldUnmounted':
      return text ? draft : { ...draft, quotedMessage: undefined };
  }
}
