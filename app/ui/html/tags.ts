const choice = (words: string) => words.trim().split(/\s+/).join('|');

/** The elements that stand on lines of their own. */
const BLOCKS = choice(`
  address article aside blockquote center dd div dl dt fieldset figure footer form h[1-6] header hr li main nav ol p pre
  section table tr ul`);

const OTHERS = choice(`
  a abbr acronym applet area audio b base basefont bdi bdo bgsound big blink body br button canvas caption cite code col
  colgroup data datalist del details dfn dialog dir em embed figcaption font frame frameset head hgroup html i iframe img
  input ins kbd label legend link map mark marquee math menu meta meter nobr noframes noscript object optgroup option
  output param picture progress q rp rt ruby s samp script select slot small source span strike strong style sub summary
  sup svg tbody td template textarea tfoot th thead time title track tt u var video wbr xml xmp`);

/** Office's own tags, such as "o:p", "st1:personname" and "u1:p". */
const OFFICE = String.raw`(?:[a-z]\d?|st\d):[a-z]\w*`;

/** The attributes that may stand without a value. */
const FLAGS = choice(`
  allowfullscreen async autofocus autoplay checked compact controls default defer disabled formnovalidate hidden ismap
  loop multiple muted noresize noshade novalidate nowrap open readonly required reversed selected`);

// In "si TA <b et pouls> 90" no attribute follows the "b": that is no tag. The number of values is limited because a
// hostile text could otherwise keep the search busy for minutes.
const ATTRIBUTES = String.raw`(?=[\s/]+(?:(?:${FLAGS})[\s/>]|[\w:-]+\s*=))[^<>=]*(?:=\s*(?:"[^"]*"|'[^']*'|(?![\s"']))[^<>=]*){0,99}`;

const COMMENT = '<!--[^]*?(?:-->|$)';
const CODE = String.raw`<(script|style)\b[^]*?(?:</\1\s*>|$)`;
const TAG = String.raw`</?(?:${BLOCKS}|${OTHERS}|${OFFICE})(?:[\s/]*|${ATTRIBUTES})>`;
/** "<!doctype html>" and the instructions that Office adds: "<![if !supportLists]>", "<?xml:namespace ... />". */
const INSTRUCTION = String.raw`<(?:!doctype|!\[(?:if|endif)|\?xml)\b[^<>]*>`;

const MARKUP = new RegExp(`${COMMENT}|${CODE}|${TAG}|${INSTRUCTION}|<`, 'gi');
const NEW_LINE = new RegExp(`^</?(?:br|${BLOCKS})\\b`, 'i');
const BLOCK = new RegExp(`^(?:${BLOCKS})$`);

export const isBlock = (element: string): boolean => BLOCK.test(element);

/**
 * Escapes the signs that are meant as text: "CRP<seuil et K>3" holds no tag. What the server sends may be HTML or plain
 * text; without any tag it is plain, and the result has no "<".
 */
export function escapeSigns(text: string): string {
  const html = text.replace(MARKUP, (found) => (found === '<' ? '&lt;' : found));
  return html.includes('<') ? html : html.replace(/&(?!#?\w+;)/g, '&amp;');
}

/** Turns the line breaks of a plain text into tags. The text must have passed `escapeSigns`. */
export const keepLineBreaks = (html: string): string => (html.includes('<') ? html : html.replace(/\r?\n/g, '<br>'));

/** Removes all tags. */
export const cutTags = (text: string): string => text.replace(MARKUP, (found) => (found === '<' ? found : ''));

/** Removes all tags. Each block begins a new line. */
export const removeTags = (html: string): string =>
  html
    .replace(MARKUP, (found) => (found === '<' ? '&lt;' : NEW_LINE.test(found) ? '\n' : ''))
    .split('\n')
    .filter((line) => line.trim())
    .join('\n');
