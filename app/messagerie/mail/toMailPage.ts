import { sanitizeMailHtml } from '@/ui/html/sanitizeMailHtml';

/** A second protection beside the cleaning of the HTML: the page can't load anything, whatever it contains. */
const POLICY = "default-src 'none'; style-src 'unsafe-inline'; img-src data:; form-action 'none'; base-uri 'none'";

const STYLE = `
  body { margin: 12px; font: 16px/1.4 system-ui, sans-serif; color: #111; background: #fff; overflow-wrap: break-word }
  body.plain { white-space: pre-wrap }
  img { max-width: 100%; height: auto }
  blockquote { margin: 8px 0; padding-left: 10px; border-left: 3px solid #ccc }`;

/** Makes a page of a mail's text. A text without any HTML tag keeps its line breaks. */
export function toMailPage(body: string): string {
  const html = sanitizeMailHtml(body);
  return `<!doctype html><html lang="fr"><head><meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="${POLICY}">
<meta http-equiv="x-dns-prefetch-control" content="off">
<meta name="viewport" content="width=device-width, initial-scale=1"><style>${STYLE}</style></head>
<body${html.includes('<') ? '' : ' class="plain"'}>${html}</body></html>`;
}
