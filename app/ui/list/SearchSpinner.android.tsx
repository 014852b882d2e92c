/** The pull-down indicator turns already. */
export function SearchSpinner() {
  return null;
}
