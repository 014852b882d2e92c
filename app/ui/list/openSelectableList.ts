import { NavigationService } from '@/core/navigation/NavigationService';
import type { SelectableListParameters } from './SelectableListScreen';
import type { SelectableElement } from './selection';

/** Opens the list on the caller's own kind of element: the screen hands back only elements that it was given. */
export function openSelectableList<Element extends SelectableElement>(
  parameters: SelectableListParameters<Element>,
  name: 'SelectableList' | 'CategorySelectableList' | 'SubCategorySelectableList' = 'SelectableList',
): void {
  NavigationService.navigate({ name, params: parameters as unknown as SelectableListParameters });
}
