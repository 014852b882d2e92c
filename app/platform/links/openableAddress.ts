const PROTOCOLS = ['http:', 'https:', 'mailto:', 'tel:'];

/** The address as the system reads it, or nothing when it isn't one that may be opened. */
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
