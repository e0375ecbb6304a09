import { useAccount } from '@mirvela/data/src/account/useAccount';
import { memoryOf } from '@mirvela/data/src/store/memory';
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { GrowingInputHandle } from './GrowingInput';

export type Unsent<Quoted> = {
  message: string;
  /** What it answers. */
  quoted?: Quoted;
  /** Calls back if the text turns up where it was sent to, and returns how to stop waiting for that. */
  whenLate: (onFound: () => void) => () => void;
};
type SetQuoted<Quoted> = (change: (chosen?: Quoted) => Quoted | undefined) => void;

/** By place: who takes what fails when she had left it, and is there again. */
const takers = new Map<string, () => void>();

const never = () => () => {};

/**
 * Sees to it that a text whose sending fails is lost neither here nor after she has left, and isn't sent twice: when it
 * turns up after all, it leaves the field. What she is still writing when she leaves or her session ends is there, too.
 */
export function useUnsent<Quoted>(
  place: string,
  input: RefObject<GrowingInputHandle | null>,
  setQuoted: SetQuoted<Quoted>,
  quoted?: Quoted,
) {
  const stopWaiting = useRef<() => void>(undefined);
  /** What has failed and stands in the field again. */
  const failed = useRef<Unsent<Quoted>>(undefined);
  const { account } = useAccount();
  const [memory] = useState(() => memoryOf(account));
  const name = `unsent ${place}`;
  /** The first one on top. */
  const left = () => (memory.get(name) ?? []) as Unsent<Quoted>[];
  const leave = (unsent: Unsent<Quoted>) =>
    memory.set(name, [unsent, ...left().filter(({ message }) => message !== unsent.message)]);

  function keep(unsent: Unsent<Quoted>) {
    const { message, quoted, whenLate } = unsent;
    failed.current = unsent;
    setQuoted((chosen) => chosen ?? quoted);
    stopWaiting.current = whenLate(() => {
      failed.current = undefined;
      const written = input.current?.getMessage() ?? '';
      if (written !== message && !written.startsWith(`${message}\n`)) return;
      input.current?.setMessage(written.slice(message.length + 1));
      setQuoted((chosen) => (chosen === quoted ? undefined : chosen));
    });
  }
  const take = useEffectEvent(() => {
    for (const unsent of input.current ? left().reverse() : []) {
      const written = input.current?.getMessage();
      input.current?.setMessage(written ? `${unsent.message}\n${written}` : unsent.message);
      keep(unsent);
    }
    if (input.current) memory.delete(name);
  });
  /** The field that stood there last. It still knows its text when it has gone. */
  const field = useRef<GrowingInputHandle>(null);
  const rescue = useEffectEvent(() => {
    const written = field.current?.getMessage() ?? '';
    const top = failed.current;
    const isOnTop = top && (written === top.message || written.startsWith(`${top.message}\n`));
    const message = isOnTop ? written.slice(top.message.length + 1) : written;
    if (message) leave({ message, quoted, whenLate: never });
    // It may still turn up where it was sent to.
    if (isOnTop) leave({ ...top, quoted });
  });
  useEffect(() => {
    // A page that couldn't be read has none, until she tries again.
    if (!input.current) rescue();
    field.current = input.current;
    take();
  });
  useEffect(() => {
    takers.set(place, () => take());
    return () => {
      takers.delete(place);
      stopWaiting.current?.();
    };
  }, [place]);
  useEffect(() => () => rescue(), []);

  /** Call before a text is sent; call what it returns when that fails. */
  return (unsent: Unsent<Quoted>) => {
    stopWaiting.current?.();
    failed.current = undefined;
    return () => {
      // The field itself takes its text back.
      if (input.current) return keep(unsent);
      leave(unsent);
      takers.get(place)?.();
    };
  };
}
