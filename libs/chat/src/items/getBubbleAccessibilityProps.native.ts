import type { BubbleDescription } from './bubbleProps';

/** A text is one stop for a screen reader, which offers the menu among its actions. What a file holds has its own. */
export const getBubbleAccessibilityProps = ({ author, text, quoted, time, menu }: BubbleDescription) =>
  text === undefined
    ? { accessible: false }
    : {
        accessible: true,
        'aria-label': [author, quoted, text, time].filter(Boolean).join('، '),
        accessibilityActions: [{ name: 'longpress', label: menu.label }],
        onAccessibilityAction: menu.open,
      };
