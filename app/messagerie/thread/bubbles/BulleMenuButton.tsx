import type { BulleMenuButtonProps } from './BulleMenuButtonProps';

/** A finger holds the message itself. */
export function BulleMenuButton(_props: BulleMenuButtonProps) {
  return null;
}
