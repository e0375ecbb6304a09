import { createElement, Fragment, type ReactNode } from 'react';
import { StyleSheet, type TextProps } from 'react-native';
import { textOf } from './textOf';

const MARK = '\u200f';
const PERSIAN = /(?=\p{L})[\u0590-\u08ff\ufb1d-\ufefc]/u;
const BEGINS_LATIN = /^[^\p{L}\u200e\u200f]*(?![\u0590-\u08ff\ufb1d-\ufefc])\p{L}/u;

/**
 * Android puts each line together from the side of its first letter, whatever the style says. An unseen mark before a
 * Persian line that begins with a Latin word turns it round. It is drawn alone: nothing that can be copied gets it, and no
 * text that is Latin throughout.
 */
export function forceRtl({ children, style, selectable }: TextProps): ReactNode {
  const text = textOf(children);
  if (selectable || !PERSIAN.test(text)) return children;
  // The first line also says at which side the others stand.
  const turned = text
    .split('\n')
    .map((line, index) => BEGINS_LATIN.test(line) && (index === 0 || PERSIAN.test(line)));
  if (!turned.includes(true) || StyleSheet.flatten(style)?.writingDirection === 'ltr') return children;

  let line = 0;
  function marked(node: ReactNode): ReactNode {
    if (Array.isArray(node)) return node.map(marked);
    if (typeof node === 'string')
      return node.replace(/\n/g, () => {
        line += 1;
        return turned[line] ? `\n${MARK}` : '\n';
      });
    line += textOf(node).split('\n').length - 1;
    return node;
  }
  const lines = marked(children);
  if (!turned[0]) return lines;
  return typeof lines === 'string' ? MARK + lines : createElement(Fragment, null, MARK, lines);
}
