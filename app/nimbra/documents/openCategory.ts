import { NavigationService } from '@/core/navigation/NavigationService';
import { openSelectableList } from '@/ui/list/openSelectableList';
import { type DocumentFilter, putNumAtEnd, type TopFilter } from './documentFilters.rules';

/** Lets the person choose a class of documents, then one of its categories. */
export function openCategory(filters: TopFilter[], apply: (filter: DocumentFilter) => void): void {
  const openClass = (chosen: TopFilter) =>
    openSelectableList<DocumentFilter>(
      {
        listToDisplay: [...(chosen.subCategs ?? []), { ...chosen, Label: putNumAtEnd(chosen.Label) }],
        validateFunction: ([filter]) => apply(filter),
        goBack: () => {
          NavigationService.back();
          openCategory(filters, apply);
        },
      },
      'SubCategorySelectableList',
    );

  openSelectableList(
    {
      listToDisplay: filters,
      validateOnPressItem: true,
      rightIcon: 'chevron-right',
      validateFunction: ([filter]) => (filter.subCategs ? openClass(filter) : apply(filter)),
    },
    'CategorySelectableList',
  );
}
