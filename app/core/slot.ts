/**
 * Holds something that a folder of `app/` needs but may not import. The shell fills it at the start; reading it before
 * that throws.
 */
export function createSlot<Content>(name: string) {
  let filled: { content: Content } | undefined;
  return {
    fill(content: Content): void {
      filled = { content };
    },
    read(): Content {
      if (!filled) throw new Error(`Nobody has registered ${name}.`);
      return filled.content;
    },
  };
}
