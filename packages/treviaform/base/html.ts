let decodeEntities = (text: string) => text;

export function setEntityDecoder(decoder: (text: string) => string): void {
  decodeEntities = decoder;
}

export const removeCDATA = (text?: string) => text && text.replace('<![CDATA[', '').replace(']]>', '');

export const removeHtml = (text?: string) => text && text.replace(/<[^>]+>/g, '');

export const decodeHtml = (text?: string) => text && decodeEntities(text);

export const convertHtmlToPlainText = (text?: string) => decodeHtml(removeHtml(text));
