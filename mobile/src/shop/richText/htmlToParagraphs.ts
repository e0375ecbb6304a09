import { Parser } from 'htmlparser2';

type TextFormat = 'bold' | 'italic' | 'strikethrough' | 'underlined';
type TextPart = { text: string; formats: TextFormat[]; link?: string };
type Paragraph = { textParts: TextPart[]; image?: { source: string; alt?: string } };
/** The state inside an open tag. Nested tags inherit it. */
type TagContext = {
  formats: TextFormat[];
  link?: string;
  isHidden?: boolean;
  keepsWhitespace?: boolean;
  /** Only inside a numbered list. */
  numberedList?: { nextNumber: number };
};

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
/** These tags start a new paragraph. As in browsers, all other tags continue the current one. */
const BLOCK_TAGS = new Set(
  `address article aside blockquote body caption center dd details dialog div dl dt fieldset figcaption figure footer
  form h1 h2 h3 h4 h5 h6 header hr html img legend li main nav ol p pre section summary table tbody td tfoot th thead tr
  ul`.split(/\s+/),
);

/**
 * Splits HTML into paragraphs of formatted text, because React Native can't render HTML. An image is its own paragraph.
 */
export function htmlToParagraphs(html: string): Paragraph[] {
  const paragraphs: Paragraph[] = [];
  const contextStack: TagContext[] = [{ formats: [] }];
  let textParts: TextPart[] = [];
  /** The bullet or number of a list item whose text hasn't started yet. */
  let listMarker = '';

  const getContext = () => contextStack.at(-1) as TagContext;
  const endsWithWhitespace = () => /(^|\s)$/.test(textParts.at(-1)?.text ?? '');
  const addText = (text: string) => {
    const { formats, link } = getContext();
    if (listMarker && text.trim()) {
      textParts.push({ text: listMarker, formats: [] });
      listMarker = '';
    }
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
    onopentag(name, { href, src, alt, start }) {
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
        numberedList:
          name === 'ol'
            ? { nextNumber: Number(start) || 1 }
            : name === 'ul'
              ? undefined
              : parentContext.numberedList,
      });
      if (name === 'br') return addText('\n');
      if (BLOCK_TAGS.has(name)) endParagraph();
      const { numberedList } = parentContext;
      if (name === 'li') listMarker = numberedList ? `${numberedList.nextNumber++}. ` : '• ';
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
      if (BLOCK_TAGS.has(name)) endParagraph();
      if (name === 'li') listMarker = '';
    },
  });
  parser.end(html);
  endParagraph();
  return paragraphs;
}
