import { loadWithRetry } from '@mirvela/core';
import { type ComponentType, lazy, useState } from 'react';

/** Downloads the code of a component and returns the component. */
// biome-ignore lint/suspicious/noExplicitAny: each has its own props
export type ComponentLoader<Props = any> = () => Promise<ComponentType<Props>>;

const preloadedComponents = new Map<ComponentLoader, ComponentType>();

export const isPreloaded = (load: ComponentLoader) => preloadedComponents.has(load);

/** Downloads a component before it is rendered, so that `lazyComponent` can show it without waiting. */
export async function preloadComponent<Props>(load: ComponentLoader<Props>): Promise<ComponentType<Props>> {
  const component = await loadWithRetry(load);
  preloadedComponents.set(load, component as ComponentType);
  return component;
}

type Props = { load: ComponentLoader; reactLazyComponent: ComponentType; componentProps: object };

/** Renders a preloaded component at once. `React.lazy` would show the loading state first, even for loaded code. */
function PreloadedOrLazy({ load, reactLazyComponent, componentProps }: Props) {
  const [Component] = useState(() => preloadedComponents.get(load) ?? reactLazyComponent);
  return <Component {...componentProps} />;
}

/** Like `React.lazy`: downloads the component at its first render, unless `preloadComponent` has already done so. */
export function lazyComponent<ComponentProps extends object>(
  load: ComponentLoader<ComponentProps>,
): ComponentType<ComponentProps> {
  const reactLazyComponent = lazy(async () => ({
    default: (await preloadComponent(load)) as ComponentType,
  }));
  return (componentProps) => <PreloadedOrLazy {...{ load, reactLazyComponent, componentProps }} />;
}
