import { type ComponentLoader, lazyComponent, preloadComponent } from '@mirvela/ui/src/basics/lazyComponent';
import type { ComponentType } from 'react';
import type { BlockProps, SectionType } from './types';

/** A section type and the function that loads its block component on first use. */
export type BlockEntry = {
  [Type in SectionType]: { type: Type; load: ComponentLoader<BlockProps[Type]> };
}[SectionType];

// biome-ignore lint/suspicious/noExplicitAny: `BlockEntry` has already checked the props of each component
type BlockComponent = ComponentType<any>;

/**
 * Block components by section type. The object has no prototype: otherwise a type from the server such as
 * "constructor" would return one of its built-in properties.
 */
export const BLOCK_COMPONENTS: Record<string, BlockComponent | undefined> = Object.create(null);

const loaders = new Map<string, ComponentLoader>();

/** Call this once, before a page with blocks opens. */
export function registerBlocks(entries: readonly BlockEntry[]) {
  for (const { type, load } of entries) {
    loaders.set(type, load);
    BLOCK_COMPONENTS[type] = lazyComponent<object>(load as ComponentLoader);
  }
}

/** Loads the code of the blocks that a page is likely to start with, while the page's sections are still loading. */
export const preloadBlocks = (types: readonly SectionType[]) =>
  // Ignore errors: a block that couldn't be preloaded is loaded again when it's rendered.
  Promise.all(types.map((type) => loaders.get(type)).map((load) => load && preloadComponent(load))).catch(
    () => undefined,
  );
