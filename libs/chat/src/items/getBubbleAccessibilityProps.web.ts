import type { BubbleDescription } from './bubbleProps';

/** A group named by its author: what it holds is read and pressed by itself, the menu's button too. */
export const getBubbleAccessibilityProps = ({ author }: BubbleDescription): object => ({
  role: 'group',
  'aria-label': author,
  tabIndex: -1,
});
