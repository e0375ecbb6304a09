import { isValidElement, type ReactNode } from 'react';

/** Returns the plain text of React children, including the text of nested elements. */
export function getTextContent(node: ReactNode): string {
  if (Array.isArray(node)) return node.map(getTextContent).join('');
  if (isValidElement<{ children?: ReactNode }>(node)) return getTextContent(node.props.children);
  return typeof node === 'string' || typeof node === 'number' ? String(node) : '';
}
