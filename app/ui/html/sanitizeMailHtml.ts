import sanitizeHtml from 'sanitize-html';

import { openableAddress } from '@/platform/links/openableAddress';
import { escapeSigns, removeTags } from './tags';

const words = (text: string) => text.trim().split(/\s+/);

const TAGS = words(`
  a abbr address article aside b bdi bdo big blockquote br caption center cite code col colgroup dd del dfn div dl dt em
  figcaption figure font footer h1 h2 h3 h4 h5 h6 header hr i img ins kbd li main mark ol p pre q s samp section small
  span strike strong sub sup table tbody td tfoot th thead time tr tt u ul var wbr`);

/** The content of these elements isn't meant to be read. */
const UNSEEN = words('script style title template textarea select option iframe object noscript svg math xmp');

// `class` and `id` are left out: in a browser they would take on the app's own styles.
const ATTRIBUTES = words(`
  style title dir lang align valign width height bgcolor color face size border cellpadding cellspacing colspan rowspan
  span nowrap start type`);

/**
 * Values made of words, lengths and colours. Every other function is refused, because `url()` can
 * be written in several ways.
 */
const PLAIN = /^(?:[\w\s#%.,'"/-]|(?:rgb|hsl)a?\([\d\s.,%/]*\))*$/i;
/** Negative lengths are refused: they could move a mail's content over the app's own. */
const NOT_NEGATIVE = /^[\w\s%.]*$/;

const sides = (name: string) => ['', '-top', '-right', '-bottom', '-left'].map((side) => name + side);

const PLAIN_STYLES = [
  ...words(`
    color background background-color font font-family font-size font-style font-variant font-weight line-height
    letter-spacing text-align text-decoration text-decoration-line text-transform vertical-align white-space direction
    width min-width max-width height display list-style-type border-collapse border-spacing border-radius table-layout`),
  ...sides('padding'),
  ...sides('border').flatMap((border) => ['', '-width', '-style', '-color'].map((part) => border + part)),
];

const STYLES = Object.fromEntries([
  ...PLAIN_STYLES.map((name) => [name, [PLAIN]]),
  ...[...sides('margin'), 'text-indent'].map((name) => [name, [NOT_NEGATIVE]]),
]) as Record<string, RegExp[]>;

/**
 * Relative addresses are removed: in a browser they would lead to the app's own server, with the user's certificate.
 */
const toLink: sanitizeHtml.Transformer = (tagName, { href = '', ...attribs }) => {
  const address = openableAddress(href.trim());
  return { tagName, attribs: address ? { ...attribs, href: address } : attribs };
};

/** Replaces a remote picture by a link: loading it would tell the sender that his mail is being read. */
const toPicture: sanitizeHtml.Transformer = (tagName, attribs): sanitizeHtml.Tag => {
  const source = attribs.src?.trim() ?? '';
  if (/^data:image\//i.test(source)) return { tagName, attribs };
  const href = openableAddress(source);
  if (!href) return { tagName: 'span', attribs: {}, text: attribs.alt ?? '' };
  return { tagName: 'a', attribs: { href }, text: attribs.alt?.trim() || 'Image' };
};

const OPTIONS: sanitizeHtml.IOptions = {
  allowedTags: TAGS,
  nonTextTags: UNSEEN,
  allowedAttributes: { '*': ATTRIBUTES, a: ['href'], img: ['src', 'alt'] },
  allowedStyles: { '*': STYLES },
  allowedSchemes: ['http', 'https', 'mailto', 'tel'],
  allowedSchemesByTag: { img: ['data'] },
  allowProtocolRelative: false,
  transformTags: { a: toLink, img: toPicture },
};

/**
 * How many elements may stand inside each other: a long exchange of mails quotes itself at each answer. With many
 * thousands the parser would be busy for seconds.
 */
const MAX_DEPTH = 1000;

/**
 * Removes from a mail whatever runs a script, loads something or leaves its place. The rest stays unchanged. A mail whose
 * elements are too deep keeps its words only.
 */
export function sanitizeMailHtml(html: string | null | undefined): string {
  const source = escapeSigns(html ?? '');
  let depth = 0;
  let isTooDeep = false;
  const onOpenTag = () => {
    depth += 1;
    isTooDeep = depth > MAX_DEPTH;
    if (isTooDeep) throw new Error('The elements of this mail are too deep.');
  };
  try {
    return sanitizeHtml(source, { ...OPTIONS, onOpenTag, onCloseTag: () => (depth -= 1) });
  } catch (error) {
    if (isTooDeep) return sanitizeMailHtml(removeTags(source));
    throw error;
  }
}
