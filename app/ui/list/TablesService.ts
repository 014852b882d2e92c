import { type Id, isSameId } from '@/core/ids';

/** Removes one element from a list: each function gives a new list and leaves the old one as it is. */
export const TablesService = {
  deleteRowAtIndex<Row>(list: readonly Row[], position: number): Row[] {
    return list.filter((_, index) => index !== position);
  },

  deleteRowWithId<Row extends { Id?: Id | null }>(list: readonly Row[], id: Id): Row[] {
    return list.filter((row) => !isSameId(row.Id, id));
  },

  deleteRowWithValue<Value extends Id>(list: readonly Value[], value: Id): Value[] {
    return list.filter((one) => !isSameId(one, value));
  },
};
