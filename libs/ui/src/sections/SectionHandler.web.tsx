import { useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import type { SectionProps } from './sectionProps';

/** A part of a long page that can be found again. */
export function SectionHandler<Id extends string | number>({ id, register, children }: SectionProps<Id>) {
  const section = useRef<View>(null);
  const tell = useEffectEvent((y: number, height: number) => register(id, y, height));

  // `onLayout` speaks of sizes alone, and what stands above may move the section without changing its own.
  useEffect(() => {
    const { current } = section;
    const element = current as unknown as HTMLElement;
    const { parentElement } = element;
    let told = '';
    const sizes = new ResizeObserver(() => {
      const { offsetTop, offsetHeight } = element;
      const place = `${offsetTop} ${offsetHeight}`;
      // Under another screen everything is 0 high.
      if (place === told || !element.getClientRects().length) return;
      told = place;
      tell(offsetTop, offsetHeight);
    });
    if (parentElement) for (const part of [parentElement, ...parentElement.children]) sizes.observe(part);
    return () => sizes.disconnect();
  }, []);

  return <View ref={section}>{children}</View>;
}
