/** The file that an answer names in its "content-disposition". */
export function fileNameOf(disposition = ''): string | undefined {
  const extended =
    /filename\*=\\?(["'])(.*?)\1/i.exec(disposition)?.[2] ??
    /filename\*=(?:[^\s"']*["'][^"']*["'])?([^;\n]*)/i.exec(disposition)?.[1];
  if (extended) return decodeURIComponent(extended);
  return /filename="?([^"]*?)"?(?:;|$)/i.exec(disposition)?.[1];
}
