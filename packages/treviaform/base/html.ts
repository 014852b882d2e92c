let decodeEntities = (text: string) => text;

export function setEntityDecoder(decoder: (text: string) => string): void {
  decodeEntities = decoder;
}

const TAGS = new Set(
  (
    'a abbr address area article aside audio b base bdi bdo big blockquote body br button canvas caption center cite ' +
    'code col colgroup data datalist dd del details dfn dialog dir div dl dt em embed fieldset figcaption figure font ' +
    'footer form frame frameset h1 h2 h3 h4 h5 h6 head header hr html i iframe img input ins kbd label legend li link ' +
    'main map mark menu meta meter nav noscript object ol optgroup option output p param picture pre progress q rp rt ' +
    'ruby s samp script section select small source span strike strong style sub summary sup svg table tbody td ' +
    'template textarea tfoot th thead time title tr track tt u ul var video wbr xml'
  ).split(' '),
);

/** Whether a piece between "<" and ">" is a tag. In "CRP<seuil et K>3" it is text. Office adds tags such as "o:p". */
function isTag(piece: string): boolean {
  const [start, name] = /^<(?:[!?]|\/?([a-z][a-z\d:]*)(?=[\s/]*>|\s[^=]*=|\s+nowrap\b))/i.exec(piece) ?? [];
  return start !== undefined && (name === undefined || name.includes(':') || TAGS.has(name.toLowerCase()));
}

export const removeCDATA = (text?: string) => text && text.replace('<![CDATA[', '').replace(']]>', '');

export const removeHtml = (text?: string) => text && text.replace(/<[^<>]+>/g, (tag) => (isTag(tag) ? '' : tag));

export const decodeHtml = (text?: string) => text && decodeEntities(text);

export const convertHtmlToPlainText = (text?: string) => decodeHtml(removeHtml(text));
