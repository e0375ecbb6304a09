import { createElement, Fragment, type ReactNode } from 'react';
import { StyleSheet, type TextProps } from 'react-native';
import { getTextContent } from './getTextContent';

const RIGHT_TO_LEFT_MARK = '\u200f';
const CONTAINS_PERSIAN = /(?=\p{L})[\u0590-\u08ff\ufb1d-\ufefc]/u;
const STARTS_WITH_LATIN = /^[^\p{L}\u200e\u200f]*(?![\u0590-\u08ff\ufb1d-\ufefc])\p{L}/u;

/**
 * Android ignores `writingDirection` and takes the direction of each line from its first letter. A Persian line that
 * starts with a Latin word would be laid out from left to right. An invisible right-to-left mark at its start
 * prevents this. Selectable texts get no mark, because the user would copy it with the text.
 */
export function addRtlMarks({ children, style, selectable }: TextProps): ReactNode {
  const text = getTextContent(children);
  if (selectable || !CONTAINS_PERSIAN.test(text)) return children;
  // The first line also sets the alignment of all other lines, so it needs the mark even if it is entirely Latin.
  const needsMarkByLine = text
    .split('\n')
    .map((line, index) => STARTS_WITH_LATIN.test(line) && (index === 0 || CONTAINS_PERSIAN.test(line)));
  if (!needsMarkByLine.includes(true) || StyleSheet.flatten(style)?.writingDirection === 'ltr')
    return children;

  let lineIndex = 0;
  function addMarks(node: ReactNode): ReactNode {
    if (Array.isArray(node)) return node.map(addMarks);
    if (typeof node === 'string')
      return node.replace(/\n/g, () => {
        lineIndex += 1;
        return needsMarkByLine[lineIndex] ? `\n${RIGHT_TO_LEFT_MARK}` : '\n';
      });
    lineIndex += getTextContent(node).split('\n').length - 1;
    return node;
  }
  const markedChildren = addMarks(children);
  if (!needsMarkByLine[0]) return markedChildren;
  return typeof markedChildren === 'string'
    ? RIGHT_TO_LEFT_MARK + markedChildren
    : createElement(Fragment, null, RIGHT_TO_LEFT_MARK, markedChildren);
}
