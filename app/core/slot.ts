/** A place for what a room needs and may not import: the shell fills it once. Reading it before that fails. */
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
