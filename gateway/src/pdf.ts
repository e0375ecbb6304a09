/**
 * Writes a PDF as one growing string of five numbered objects, followed by a table of the
 * positions where they start. Readers find the objects through that table, so positions are noted
 * while the string grows.
 */
const FONT_SIZE = 12;
const LINE_HEIGHT = 20;
const [PAGE_WIDTH, PAGE_HEIGHT, MARGIN] = [595, 842, 56];

const escapeText = (line: string) => line.replace(/[\\()]/g, '\\$&');

/** Creates a PDF with a single page. `lines` may only contain Latin letters, because the PDF has no Persian font. */
export function createPdf(lines: string[]): Buffer {
  const textCommands = lines.map((line) => `(${escapeText(line)}) Tj T*`).join('\n');
  // PDF coordinates start at the bottom left, so the first line is at 842 - 56 = 786.
  const pageContent = `BT /F1 ${FONT_SIZE} Tf ${LINE_HEIGHT} TL ${MARGIN} ${PAGE_HEIGHT - MARGIN} Td\n${textCommands}\nET`;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${PAGE_WIDTH} ${PAGE_HEIGHT}] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>`,
    `<< /Length ${pageContent.length} >>\nstream\n${pageContent}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
  ];
  let file = '%PDF-1.4\n';
  const tableRows = objects.map((object, index) => {
    // The first object starts at 9, after the version line. Lengths equal byte positions because
    // Latin-1 writes one byte per character.
    const offset = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(offset).padStart(10, '0')} 00000 n \n`;
  });
  const tableOffset = file.length;
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${tableRows.join('')}`;
  file += `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${tableOffset}\n%%EOF\n`;
  return Buffer.from(file, 'latin1');
}
