import type { RefreshButtonProps } from './RefreshButtonProps';

/** On a phone the list is pulled down instead: no button. */
export function RefreshButton(_: RefreshButtonProps) {
  return null;
}
