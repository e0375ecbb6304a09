import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import { latePostWatcher } from '../posts/findPosted';
import type { ReplyTarget } from '../types';
import type { ChatInputHandle } from './ChatInput';

type Unsent = { message: string; quoted?: ReplyTarget; whenLate: ReturnType<typeof latePostWatcher> };
type SetReply = (change: (chosen?: ReplyTarget) => ReplyTarget | undefined) => void;

/** By channel: what failed when she had left the chat, and who takes it when she is there again. */
const left = new Map<string, Unsent>();
const takers = new Map<string, (unsent: Unsent) => void>();

/**
 * Sees to it that a text whose sending fails is lost neither here nor after she has left, and isn't sent twice: when it
 * turns up in the chat after all, it leaves the field.
 */
export function useUnsent(channelId: string, input: RefObject<ChatInputHandle | null>, setReply: SetReply) {
  const cache = useQueryClient();
  const stopWaiting = useRef<() => void>(undefined);

  function keep({ message, quoted, whenLate }: Unsent) {
    setReply((chosen) => chosen ?? quoted);
    stopWaiting.current = whenLate(() => {
      const written = input.current?.getMessage() ?? '';
      if (written !== message && !written.startsWith(`${message}\n`)) return;
      input.current?.setMessage(written.slice(message.length + 1));
      setReply((chosen) => (chosen === quoted ? undefined : chosen));
    });
  }
  const take = useEffectEvent((unsent: Unsent) => {
    const written = input.current?.getMessage();
    input.current?.setMessage(written ? `${unsent.message}\n${written}` : unsent.message);
    keep(unsent);
  });
  useEffect(() => {
    const taker = (unsent: Unsent) => take(unsent);
    const unsent = left.get(channelId);
    left.delete(channelId);
    if (unsent) taker(unsent);
    takers.set(channelId, taker);
    return () => {
      takers.delete(channelId);
      stopWaiting.current?.();
    };
  }, [channelId]);

  /** Call before a text is sent; call what it returns when that fails. */
  return (message: string, quoted?: ReplyTarget) => {
    stopWaiting.current?.();
    const whenLate = latePostWatcher(cache, { channelId, message, rootId: quoted?.id });
    return () => {
      const unsent = { message, quoted, whenLate };
      // The field itself takes its text back.
      if (input.current) return keep(unsent);
      const taker = takers.get(channelId);
      if (taker) taker(unsent);
      else left.set(channelId, unsent);
    };
  };
}
