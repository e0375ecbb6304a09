import { useEffect, useEffectEvent } from 'react';

export const GlobalEvents = {
  ShowToast: 'showToast',
  Restart: 'restartApp',
  CloseInputModal: 'closeInputModal',
  StopAllAudio: 'stopAllAudio',
  FileSaveBlocked: 'fileSaveBlocked',
} as const;

export type ToastOptions = {
  text: string;
  /** In milliseconds. By default, a toast with a button stays longer than others. */
  duration?: number;
  /** Adds a button to the toast, for example to open a page or to try again. */
  action?: { label: string; onPress: () => void };
};

type EventPayloads = {
  showToast: ToastOptions;
  restartApp: undefined;
  closeInputModal: undefined;
  stopAllAudio: undefined;
  /**
   * Emitted if a download takes too long: browsers allow saving a file only shortly after a press. A toast then asks
   * the user to press again.
   */
  fileSaveBlocked: { save: () => void };
};
type EventName = keyof EventPayloads;
type Handler<Name extends EventName> = (payload: EventPayloads[Name]) => void;

const handlers = new Map<EventName, Set<Handler<never>>>();

function subscribe<Name extends EventName>(event: Name, handler: Handler<Name>) {
  const eventHandlers = handlers.get(event) ?? new Set();
  handlers.set(event, eventHandlers.add(handler));
  return () => {
    eventHandlers.delete(handler);
  };
}

export const GlobalEvent = {
  /** Calls the current subscribers. Components that subscribe later don't receive the event. */
  emit<Name extends EventName>(
    event: Name,
    ...[payload]: EventPayloads[Name] extends undefined ? [] : [EventPayloads[Name]]
  ) {
    for (const handler of [...(handlers.get(event) ?? [])])
      (handler as Handler<Name>)(payload as EventPayloads[Name]);
  },
  subscribe,
};

export function useGlobalEvent<Name extends EventName>(event: Name, handler: Handler<Name>) {
  const callLatestHandler = useEffectEvent(handler);
  useEffect(() => subscribe(event, (payload) => callLatestHandler(payload)), [event]);
}

const queuedToasts: ToastOptions[] = [];

/** Shows a toast. Before the first render, nothing can show it yet, so it is queued. */
export function showToast(toast: ToastOptions) {
  if (handlers.get(GlobalEvents.ShowToast)?.size) GlobalEvent.emit(GlobalEvents.ShowToast, toast);
  else queuedToasts.push(toast);
}

/** Returns the toasts from before the first render and clears the queue, so that each toast is shown only once. */
export const takeQueuedToasts = () => queuedToasts.splice(0);
