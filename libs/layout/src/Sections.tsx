import type { LayoutSection } from '@mirvela/data/src/layouts/types';
import { useIsDelayOver } from '@mirvela/ui/src/basics/useIsDelayOver';
import type { ComponentProps } from 'react';
import { BlockDataWrapper } from './BlockDataWrapper';

type Props = Pick<ComponentProps<typeof BlockDataWrapper>, 'layoutType' | 'invalidateLayout'> & {
  sections?: LayoutSection[];
};

/** This many sections fill the screen when the page opens. */
const INITIAL_SECTION_COUNT = 3;

/**
 * Renders the sections of a page that the server describes. Those below the visible area are rendered a moment later.
 */
export function Sections({ sections = [], ...blockProps }: Props) {
  const canRenderAll = useIsDelayOver();
  return (canRenderAll ? sections : sections.slice(0, INITIAL_SECTION_COUNT)).map((section, index) => (
    <BlockDataWrapper key={section.id} {...section} {...blockProps} index={index} />
  ));
}
