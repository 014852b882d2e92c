/** A phone needs no menu button: a finger holds the message. */
export function BulleMenuButton(_props: { id: string }) {
  return null;
}
