import { useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import type { SectionProps } from './sectionProps';

/** Wraps a section of a page and reports its position and height, so that the page can scroll to it. */
export function SectionHandler<Id extends string | number>({
  id,
  register: onLayoutChange,
  children,
}: SectionProps<Id>) {
  const section = useRef<View>(null);
  const reportLayout = useEffectEvent((y: number, height: number) => onLayoutChange(id, y, height));

  // In browsers, `onLayout` only reports changes of a section's own size. Elements above the section can move it
  // without changing its size, so observe all its siblings.
  useEffect(() => {
    const { current } = section;
    const element = current as unknown as HTMLElement;
    const { parentElement } = element;
    let lastReportedLayout = '';
    const resizeObserver = new ResizeObserver(() => {
      const { offsetTop, offsetHeight } = element;
      const layout = `${offsetTop} ${offsetHeight}`;
      // While another screen hides this one, all positions and sizes are 0. Ignore them.
      if (layout === lastReportedLayout || !element.getClientRects().length) return;
      lastReportedLayout = layout;
      reportLayout(offsetTop, offsetHeight);
    });
    if (parentElement)
      for (const observedElement of [parentElement, ...parentElement.children])
        resizeObserver.observe(observedElement);
    return () => resizeObserver.disconnect();
  }, []);

  return <View ref={section}>{children}</View>;
}
