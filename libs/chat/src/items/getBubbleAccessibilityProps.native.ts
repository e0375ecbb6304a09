import type { MessageAccessibilityInfo } from './bubbleProps';

/**
 * Screen readers read a text message as one element and offer its menu as an action. Bubbles with files are not one
 * element, because the buttons inside must be reachable.
 */
export const getBubbleAccessibilityProps = ({
  author,
  text,
  quotedText,
  time,
  menu,
}: MessageAccessibilityInfo) =>
  text === undefined
    ? { accessible: false }
    : {
        accessible: true,
        'aria-label': [author, quotedText, text, time].filter(Boolean).join('، '),
        accessibilityActions: [{ name: 'longpress', label: menu.label }],
        onAccessibilityAction: menu.open,
      };
