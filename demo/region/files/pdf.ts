/**
 * Builds a small PDF by hand from plain text. Paragraphs are wrapped and cut into pages, each page
 * becomes a block of drawing commands, and the numbered objects are joined and followed by a table
 * of their offsets. Offsets and lengths are counted in characters, which works because this
 * encoding writes one byte for each.
 */
const encode = (text: string) => Buffer.from(text, 'latin1');
const escape = (text: string) =>
  text
    .replace(/[\\()]/g, '\\$&')
    .replace(/[’‘]/g, "'")
    .replace(/…/g, '...');

const LINES_A_PAGE = 46;
const LINE_LENGTH = 88;

function wrap(paragraph: string): string[] {
  const lines = [''];
  for (const word of paragraph.split(' ')) {
    const last = lines[lines.length - 1];
    // The joining space counts too: after 80 characters a word of 7 still fits, making 88, but one
    // of 8 starts a new line. A word longer than a line stays whole.
    if (last && last.length + word.length >= LINE_LENGTH) lines.push(word);
    else lines[lines.length - 1] = last ? `${last} ${word}` : word;
  }
  return lines;
}

/** Breaks a text into pages of lines. */
export function layOut(title: string, paragraphs: string[]): string[][] {
  const lines = [title, '', ...paragraphs.flatMap((paragraph) => [...wrap(paragraph), ''])];
  const pages: string[][] = [];
  while (lines.length > 0) pages.push(lines.splice(0, LINES_A_PAGE));
  return pages;
}

function drawPage(lines: string[]): string {
  const text = lines.map((line) => `(${escape(line)}) Tj T*`).join('\n');
  return `BT /F1 11 Tf 15 TL 56 780 Td\n${text}\nET`;
}

/** Makes a PDF document from plain text, with the letters of western Europe. */
export function createPdf(title: string, paragraphs: string[]): Buffer {
  const pages = layOut(title, paragraphs);
  // Objects 1 to 3 are the catalogue, the page list and the font. Each page then takes two
  // numbers, so the second page is object 6 and its drawing 7.
  const first = 4;
  const kids = pages.map((_, index) => `${first + index * 2} 0 R`).join(' ');
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Kids [${kids}] /Count ${pages.length} >>`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
    ...pages.flatMap((page, index) => {
      const drawing = drawPage(page);
      const resources = '/Resources << /Font << /F1 3 0 R >> >>';
      return [
        `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] ${resources} /Contents ${first + index * 2 + 1} 0 R >>`,
        `<< /Length ${encode(drawing).length} >>\nstream\n${drawing}\nendstream`,
      ];
    }),
  ];

  let text = '%PDF-1.4\n';
  const offsets = objects.map((object, index) => {
    const offset = text.length;
    text += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return offset;
  });
  // Each entry must be exactly 20 bytes long, hence the padding and the space before the line
  // break.
  const table = offsets.map((offset) => `${String(offset).padStart(10, '0')} 00000 n \n`).join('');
  const size = objects.length + 1;
  const end = `trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${text.length}\n%%EOF\n`;
  return encode(`${text}xref\n0 ${size}\n0000000000 65535 f \n${table}${end}`);
}
