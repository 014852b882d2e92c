import { ListState } from '@/ui/list/ListState';

/** Stands where a pane is still to come. */
export function PlaceholderPane() {
  return <ListState status="ready" texts={{ empty: 'Cet onglet n’est pas encore disponible.' }} />;
}
