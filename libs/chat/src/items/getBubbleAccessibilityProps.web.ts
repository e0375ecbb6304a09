import type { MessageAccessibilityInfo } from './bubbleProps';

/**
 * Screen readers read the bubble as a group with the name of its author. The text and the buttons inside stay separate
 * elements.
 */
export const getBubbleAccessibilityProps = ({ author }: MessageAccessibilityInfo): object => ({
  role: 'group',
  'aria-label': author,
  tabIndex: -1,
});
