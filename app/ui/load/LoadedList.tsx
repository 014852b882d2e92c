import { OfflineComponent } from '../frame/OfflineComponent';
import { List, type ListProps } from '../list/List';
import type { Load } from './useLoad';

interface LoadedListProps<Item> extends Omit<ListProps<Item>, 'status' | 'onRefresh' | 'onRetry'> {
  load: Load;
}

/** The kit's list, showing the state of a load. Pulling it down loads again. */
export function LoadedList<Item>({ load, ...list }: LoadedListProps<Item>) {
  if (load.isOffline) return <OfflineComponent />;
  return <List {...list} status={load.status} onRefresh={load.reload} />;
}
