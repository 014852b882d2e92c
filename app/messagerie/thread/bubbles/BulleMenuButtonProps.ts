export interface BulleMenuButtonProps {
  id: string;
  /** The mouse is over the message. */
  isPointed: boolean;
}
