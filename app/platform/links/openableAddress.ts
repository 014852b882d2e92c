const PROTOCOLS = ['http:', 'https:', 'mailto:', 'tel:'];

/** The address in normal form, or null when the app may not open it. */
export function openableAddress(address: string): string | null {
  try {
    const { protocol, href } = new URL(address);
    return PROTOCOLS.includes(protocol) ? href : null;
  } catch {
    return null;
  }
}

export function requireOpenable(address: string): string {
  const openable = openableAddress(address);
  if (!openable) throw new Error('This address cannot be opened.');
  return openable;
}
