import type { Published } from '@/core/navigation/routes';
import type { SelectableListParameters } from './SelectableListScreen';

type SelectableListRoute = SelectableListParameters & Published<'sendData' | 'goBackFunction'>;

declare module '@/core/navigation/routes' {
  interface Routes {
    SelectableList: SelectableListRoute;
    CategorySelectableList: SelectableListRoute;
    SubCategorySelectableList: SelectableListRoute;
  }
}
