import { Parser } from 'htmlparser2';

type Look = 'bold' | 'italic' | 'struck' | 'underlined';
type Run = { text: string; formats: Look[]; link?: string };
type Paragraph = { runs: Run[]; picture?: { source: string; alt?: string } };
type Around = { formats: Look[]; link?: string; isSilent?: boolean; isAsWritten?: boolean };

const LOOKS: Record<string, Look | undefined> = {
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
  s: 'struck',
  del: 'struck',
  u: 'underlined',
  a: 'underlined',
};
const AS_WRITTEN = ['b', 'pre'];
const SILENT = ['script', 'style', 'template', 'title', 'iframe', 'noscript', 'select', 'textarea'];
/** What stands in a line with its neighbours. Everything else has lines of its own. */
const INLINE = [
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

/** What a piece of HTML says, as paragraphs that phones can draw. */
export function htmlToParagraphs(html: string): Paragraph[] {
  const paragraphs: Paragraph[] = [];
  const around: Around[] = [{ formats: [] }];
  let runs: Run[] = [];

  const here = () => around.at(-1) as Around;
  const isAtLineStart = () => /(^|\s)$/.test(runs.at(-1)?.text ?? '');
  const say = (text: string) => {
    const { formats, link } = here();
    if (text) runs.push({ text, formats, ...(link && { link }) });
  };
  const close = () => {
    while (runs.length && !runs.at(-1)?.text.trim()) runs.pop();
    const last = runs.at(-1);
    if (last) {
      last.text = last.text.trimEnd();
      paragraphs.push({ runs });
    }
    runs = [];
  };

  const parser = new Parser({
    onopentag(name, { href, src, alt }) {
      const outside = here();
      const look = LOOKS[name];
      around.push({
        formats: look && !outside.formats.includes(look) ? [...outside.formats, look] : outside.formats,
        link: name === 'a' ? href : outside.link,
        isSilent: outside.isSilent || SILENT.includes(name),
        isAsWritten: outside.isAsWritten || AS_WRITTEN.includes(name),
      });
      if (name === 'br') return say('\n');
      if (!INLINE.includes(name)) close();
      if (name === 'li') say('• ');
      if (name === 'img' && src) paragraphs.push({ runs: [], picture: { source: src, alt } });
    },
    ontext(text) {
      const { isSilent, isAsWritten } = here();
      if (isSilent) return;
      if (isAsWritten) return say(text);
      const line = text.replace(/[ \t\r\n\f]+/g, ' ');
      say(isAtLineStart() ? line.trimStart() : line);
    },
    onclosetag(name) {
      around.pop();
      if (name !== 'br' && !INLINE.includes(name)) close();
    },
  });
  parser.end(html);
  close();
  return paragraphs;
}
