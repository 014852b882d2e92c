import { NavigationService } from '@/core/navigation/NavigationService';
import type { SelectableListParameters } from './SelectableListScreen';
import type { SelectableElement } from './selection';

/**
 * Opens the selectable list with the caller's own type of element: the screen gives back only
 * elements that it received.
 */
export function openSelectableList<Element extends SelectableElement>(
  parameters: SelectableListParameters<Element>,
  name: 'SelectableList' | 'CategorySelectableList' | 'SubCategorySelectableList' = 'SelectableList',
): void {
  NavigationService.push({ name, params: parameters as unknown as SelectableListParameters });
}
