import { useEffect, useEffectEvent } from 'react';

export const GlobalEvents = {
  ShowToast: 'showToast',
  Restart: 'restart',
  CloseInputModal: 'closeInputModal',
  StopAllAudio: 'stopAllAudio',
  FileReady: 'fileReady',
} as const;

export type ToastOptions = {
  text: string;
  duration?: number;
  /** Where the message leads. */
  action?: { label: string; onPress: () => void };
};

type Payloads = {
  showToast: ToastOptions;
  restart: undefined;
  closeInputModal: undefined;
  stopAllAudio: undefined;
  /** It came too long after her press: another one hands it over. */
  fileReady: { save: () => void };
};
type EventName = keyof Payloads;
type Handler<Name extends EventName> = (payload: Payloads[Name]) => void;

const handlers = new Map<EventName, Set<Handler<never>>>();

function subscribe<Name extends EventName>(event: Name, handler: Handler<Name>) {
  const set = handlers.get(event) ?? new Set();
  handlers.set(event, set.add(handler));
  return () => {
    set.delete(handler);
  };
}

export const GlobalEvent = {
  /** Reaches those who listen now; nothing is kept for later. */
  emit<Name extends EventName>(
    event: Name,
    ...[payload]: Payloads[Name] extends undefined ? [] : [Payloads[Name]]
  ) {
    for (const handler of [...(handlers.get(event) ?? [])])
      (handler as Handler<Name>)(payload as Payloads[Name]);
  },
  subscribe,
};

export function useGlobalEvent<Name extends EventName>(event: Name, handler: Handler<Name>) {
  const latest = useEffectEvent(handler);
  useEffect(() => subscribe(event, (payload) => latest(payload)), [event]);
}

const early: ToastOptions[] = [];

/** Asks for a short message over the screen. One that comes before anything is drawn waits for that. */
export function showToast(toast: ToastOptions) {
  if (handlers.get(GlobalEvents.ShowToast)?.size) GlobalEvent.emit(GlobalEvents.ShowToast, toast);
  else early.push(toast);
}

/** Hands over the messages from before, once. */
export const takeQueuedToasts = () => early.splice(0);
