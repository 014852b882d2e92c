/** The part of a link's path that follows `name`: "42" for "visio" in "https://lien.example/visio/42?x=1". */
export function getValueFromUrl(name: string, link: string): string {
  const start = link.indexOf(`${name}/`);
  if (start < 0) return '';
  return link.slice(start + name.length + 1).split(/[/|\s?&]/, 1)[0];
}

/** The value of a query parameter, not decoded; "|" separates parameters too. */
export function getParameterFromUrl(name: string, link: string): string {
  return new RegExp(`[?&|]${name}=([^&|\\s]*)`).exec(link)?.[1] ?? '';
}

/** The decoded value of a query parameter. */
export function getUrlParam(name: string, link: string): string {
  const [, query = ''] = /^[^?#]*\?([^#]*)/.exec(link) ?? [];
  return new URLSearchParams(query).get(name) ?? '';
}
