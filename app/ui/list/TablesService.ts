import { type Id, isSameId } from '@/core/ids';

/** Each gives a new list without one element and leaves the given one as it is. */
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
