import { loadWithRetry } from '@mirvela/core';
import { type ComponentType, lazy, useState } from 'react';

/** Fetches a component with its code. */
// biome-ignore lint/suspicious/noExplicitAny: each has its own props
export type ComponentLoader<Props = any> = () => Promise<ComponentType<Props>>;

const fetched = new Map<ComponentLoader, ComponentType>();

export const isPreloaded = (load: ComponentLoader) => fetched.has(load);

/** Fetches a piece of the app ahead. */
export async function preloadComponent<Props>(load: ComponentLoader<Props>): Promise<ComponentType<Props>> {
  const code = await loadWithRetry(load);
  fetched.set(load, code as ComponentType);
  return code;
}

type Props = { load: ComponentLoader; late: ComponentType; given: object };

/** React would let what was fetched ahead wait, too. */
function Piece({ load, late, given }: Props) {
  const [Code] = useState(() => fetched.get(load) ?? late);
  return <Code {...given} />;
}

/** A piece of the app that comes when it is drawn, unless it was fetched ahead. */
export function lazyComponent<Given extends object>(load: ComponentLoader<Given>): ComponentType<Given> {
  const late = lazy(async () => ({ default: (await preloadComponent(load)) as ComponentType }));
  return (given) => <Piece {...{ load, late, given }} />;
}
