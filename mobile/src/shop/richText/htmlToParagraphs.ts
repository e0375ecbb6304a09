import { Parser } from 'htmlparser2';

type TextFormat = 'bold' | 'italic' | 'strikethrough' | 'underlined';
type TextPart = { text: string; formats: TextFormat[]; link?: string };
type Paragraph = { textParts: TextPart[]; image?: { source: string; alt?: string } };
/** The state inside an open tag. Nested tags inherit it. */
type TagContext = { formats: TextFormat[]; link?: string; isHidden?: boolean; keepsWhitespace?: boolean };

const FORMAT_BY_TAG: Record<string, TextFormat | undefined> = {
  strong: 'bold',
  b: 'bold',
  h1: 'bold',
  h2: 'bold',
  h3: 'bold',
  h4: 'bold',
  h5: 'bold',
  h6: 'bold',
  th: 'bold',
  i: 'italic',
  em: 'italic',
  s: 'strikethrough',
  del: 'strikethrough',
  u: 'underlined',
  a: 'underlined',
};
/**
 * Inside these tags, repeated spaces and line breaks are kept. Elsewhere they are reduced to one space. In HTML, only
 * `pre` keeps them, but the app also keeps them in `b`. In the web app, `useSanitizedHtml` sets the same rule with CSS.
 */
const TAGS_WITH_KEPT_WHITESPACE = ['b', 'pre'];
/** The text inside these tags isn't shown, because it isn't part of the content. */
const HIDDEN_TAGS = ['script', 'style', 'template', 'title', 'iframe', 'noscript', 'select', 'textarea'];
/** These tags continue the current paragraph. Except for `br`, all other tags start a new one. */
const INLINE_TAGS = [
  'strong',
  'b',
  'i',
  'em',
  's',
  'del',
  'u',
  'a',
  'span',
  'mark',
  'small',
  'sub',
  'sup',
  'code',
];

/**
 * Splits HTML into paragraphs of formatted text, because React Native can't render HTML. An image is its own paragraph.
 */
export function htmlToParagraphs(html: string): Paragraph[] {
  const paragraphs: Paragraph[] = [];
  const contextStack: TagContext[] = [{ formats: [] }];
  let textParts: TextPart[] = [];

  const getContext = () => contextStack.at(-1) as TagContext;
  const endsWithWhitespace = () => /(^|\s)$/.test(textParts.at(-1)?.text ?? '');
  const addText = (text: string) => {
    const { formats, link } = getContext();
    if (text) textParts.push({ text, formats, ...(link && { link }) });
  };
  const endParagraph = () => {
    while (textParts.length && !textParts.at(-1)?.text.trim()) textParts.pop();
    const lastPart = textParts.at(-1);
    if (lastPart) {
      lastPart.text = lastPart.text.trimEnd();
      paragraphs.push({ textParts });
    }
    textParts = [];
  };

  const parser = new Parser({
    onopentag(name, { href, src, alt }) {
      const parentContext = getContext();
      const format = FORMAT_BY_TAG[name];
      contextStack.push({
        formats:
          format && !parentContext.formats.includes(format)
            ? [...parentContext.formats, format]
            : parentContext.formats,
        link: name === 'a' ? href : parentContext.link,
        isHidden: parentContext.isHidden || HIDDEN_TAGS.includes(name),
        keepsWhitespace: parentContext.keepsWhitespace || TAGS_WITH_KEPT_WHITESPACE.includes(name),
      });
      if (name === 'br') return addText('\n');
      if (!INLINE_TAGS.includes(name)) endParagraph();
      if (name === 'li') addText('• ');
      if (name === 'img' && src) paragraphs.push({ textParts: [], image: { source: src, alt } });
    },
    ontext(text) {
      const { isHidden, keepsWhitespace } = getContext();
      if (isHidden) return;
      if (keepsWhitespace) return addText(text);
      const collapsedText = text.replace(/[ \t\r\n\f]+/g, ' ');
      addText(endsWithWhitespace() ? collapsedText.trimStart() : collapsedText);
    },
    onclosetag(name) {
      contextStack.pop();
      if (name !== 'br' && !INLINE_TAGS.includes(name)) endParagraph();
    },
  });
  parser.end(html);
  endParagraph();
  return paragraphs;
}
