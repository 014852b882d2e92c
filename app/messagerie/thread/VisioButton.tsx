/** The place of the button that starts a video call. */
export function VisioButton() {
  return null;
}
