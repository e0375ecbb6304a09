import type { HiddenStyle } from './transitionProps';

export type ModalAnimation =
  `${'fade' | 'slide' | 'zoom' | 'bounce'}${'In' | 'Out'}${'' | 'Up' | 'Down' | 'Left' | 'Right'}`;

/**
 * Returns the style in which an opening animation starts or a closing animation ends. "Up" and "Down" are the direction
 * of the movement, "Left" and "Right" are the side of the screen where the modal enters or leaves.
 */
export function getModalHiddenStyle(animation: ModalAnimation): HiddenStyle {
  const isSlide = animation.startsWith('slide');
  const distance = isSlide ? '100%' : '10%';
  const offset: HiddenStyle = {
    ...(/InUp|OutDown/.test(animation) && { translateY: distance }),
    ...(/InDown|OutUp/.test(animation) && { translateY: `-${distance}` }),
    ...(animation.endsWith('Left') && { translateX: `-${distance}` }),
    ...(animation.endsWith('Right') && { translateX: distance }),
  };
  if (isSlide) return offset;
  return { ...offset, opacity: 0, ...(!animation.startsWith('fade') && { scale: 0.94 }) };
}
