import { type ComponentLoader, lazyComponent, preloadComponent } from '@mirvela/ui/src/basics/lazyComponent';
import type { ComponentType } from 'react';
import type { BlockProps, SectionType } from './types';

/** How the block of a type is fetched on its first use. */
export type BlockEntry = {
  [Type in SectionType]: { type: Type; load: ComponentLoader<BlockProps[Type]> };
}[SectionType];

// biome-ignore lint/suspicious/noExplicitAny: an entry has matched the props to their type
type Block = ComponentType<any>;

/** The blocks by the type of section that they draw, which a server may name as it likes. */
export const BLOCK_COMPONENTS: Record<string, Block | undefined> = Object.create(null);

const loads = new Map<string, ComponentLoader>();

/** The app names its blocks once, before the first page of sections opens. */
export function registerBlocks(entries: readonly BlockEntry[]) {
  for (const { type, load } of entries) {
    loads.set(type, load);
    BLOCK_COMPONENTS[type] = lazyComponent<object>(load as ComponentLoader);
  }
}

/** Fetches the blocks that a page is likely to begin with, while its sections are still on their way. */
export const preloadBlocks = (types: readonly SectionType[]) =>
  // One that doesn't come is fetched again when it is drawn.
  Promise.all(types.map((type) => loads.get(type)).map((load) => load && preloadComponent(load))).catch(
    () => undefined,
  );
