/** The file name in an answer's "content-disposition" header, without any folder. */
export function fileNameOf(disposition = ''): string | undefined {
  const quoted = /filename\*=(\\?["'])(.*?)\1/i.exec(disposition)?.[2];
  const extended = quoted ?? /filename\*=(?:[^\s"']*["'][^"']*["'])?([^;\r\n]*)/i.exec(disposition)?.[1];
  const name = extended ? decodeURIComponent(extended) : /filename="?([^"]*?)"?(?:;|$)/i.exec(disposition)?.[1];
  return name?.split(/[\\/]/).pop();
}
