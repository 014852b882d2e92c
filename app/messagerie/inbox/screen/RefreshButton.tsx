import type { RefreshButtonProps } from './RefreshButtonProps';

/** On a phone the list is pulled down instead. */
export function RefreshButton(_props: RefreshButtonProps) {
  return null;
}
