/** A finger holds the message itself. */
export function BulleMenuButton(_props: { id: string }) {
  return null;
}
