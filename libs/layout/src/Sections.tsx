import type { LayoutSection } from '@mirvela/data/src/layouts/types';
import { useDeferredRender } from '@mirvela/ui/src/basics/useDeferredRender';
import type { ComponentProps } from 'react';
import { BlockDataWrapper } from './BlockDataWrapper';

type Props = Pick<ComponentProps<typeof BlockDataWrapper>, 'layoutType' | 'invalidateLayout'> & {
  sections?: LayoutSection[];
};

/** As many fill the first window. */
const FIRST = 3;

/** All that the server has put on a page. What lies below the first window is drawn after it. */
export function Sections({ sections = [], ...page }: Props) {
  const isCalm = useDeferredRender();
  return (isCalm ? sections : sections.slice(0, FIRST)).map((section, index) => (
    <BlockDataWrapper key={section.id} {...section} {...page} index={index} />
  ));
}
