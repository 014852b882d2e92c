function parse(address = ''): URL | null {
  try {
    return new URL(address);
  } catch {
    return null;
  }
}

/**
 * Whether an address is on the same server as `root` and its path begins likewise, whatever the case.
 * Comparing texts alone would take "https://site.example.evil.test" and "https://site.example@evil.test" for
 * pages of "https://site.example".
 */
export function isUnderAddress(address: string, root: string): boolean {
  const [page, site] = [parse(address), parse(root)];
  if (!page || !site || page.protocol !== site.protocol || page.host !== site.host) return false;
  if (page.username || page.password) return false;
  return page.href.toLowerCase().startsWith(site.href.toLowerCase());
}

/** Whether an address is on the server of one of these pages. */
export const isOnServerOf = (address: string, pages: (string | undefined)[]): boolean =>
  pages.some((page) => parse(page) && parse(page)?.host === parse(address)?.host);
