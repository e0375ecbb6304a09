import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import type { GrowingInputHandle } from './GrowingInput';

export type Unsent<Quoted> = {
  message: string;
  /** What it answers. */
  quoted?: Quoted;
  /** Calls back if the text turns up where it was sent to, and returns how to stop waiting for that. */
  whenLate: (onFound: () => void) => () => void;
};
type SetQuoted<Quoted> = (change: (chosen?: Quoted) => Quoted | undefined) => void;

/** By place: what failed when she had left it, and who takes it when she is there again. */
const left = new Map<string, Unsent<unknown>>();
const takers = new Map<string, (unsent: Unsent<unknown>) => void>();

/**
 * Sees to it that a text whose sending fails is lost neither here nor after she has left, and isn't sent twice: when it
 * turns up after all, it leaves the field. The place names her account where others may write there, too.
 */
export function useUnsent<Quoted>(
  place: string,
  input: RefObject<GrowingInputHandle | null>,
  setQuoted: SetQuoted<Quoted>,
) {
  const stopWaiting = useRef<() => void>(undefined);

  function keep({ message, quoted, whenLate }: Unsent<Quoted>) {
    setQuoted((chosen) => chosen ?? quoted);
    stopWaiting.current = whenLate(() => {
      const written = input.current?.getMessage() ?? '';
      if (written !== message && !written.startsWith(`${message}\n`)) return;
      input.current?.setMessage(written.slice(message.length + 1));
      setQuoted((chosen) => (chosen === quoted ? undefined : chosen));
    });
  }
  const take = useEffectEvent((unsent: Unsent<Quoted>) => {
    const written = input.current?.getMessage();
    input.current?.setMessage(written ? `${unsent.message}\n${written}` : unsent.message);
    keep(unsent);
  });
  useEffect(() => {
    const taker = (unsent: Unsent<unknown>) => take(unsent as Unsent<Quoted>);
    const unsent = left.get(place);
    left.delete(place);
    if (unsent) taker(unsent);
    takers.set(place, taker);
    return () => {
      takers.delete(place);
      stopWaiting.current?.();
    };
  }, [place]);

  /** Call before a text is sent; call what it returns when that fails. */
  return (unsent: Unsent<Quoted>) => {
    stopWaiting.current?.();
    return () => {
      // The field itself takes its text back.
      if (input.current) return keep(unsent);
      const taker = takers.get(place);
      if (taker) taker(unsent);
      else left.set(place, unsent);
    };
  };
}
