/** What the app knows of HTML. */
export interface HtmlTools {
  decodeEntities: (text: string) => string;
  /** Keeps a "<" that begins no tag. */
  removeTags: (text: string) => string;
}

const same = (text: string) => text;
let tools: HtmlTools = { decodeEntities: same, removeTags: same };

export function setHtmlTools(given: HtmlTools): void {
  tools = given;
}

export const removeCDATA = (text?: string) => text && text.replace('<![CDATA[', '').replace(']]>', '');

export const removeHtml = (text?: string) => text && tools.removeTags(text);

export const decodeHtml = (text?: string) => text && tools.decodeEntities(text);

export const convertHtmlToPlainText = (text?: string) => decodeHtml(removeHtml(text));
