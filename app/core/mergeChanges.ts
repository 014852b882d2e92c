import { isEqualData } from './keepUnchanged';

type ElementOf<List> = NonNullable<List> extends readonly (infer Element)[] ? Element : never;

/** How the values of a form depend on each other. */
export interface MergeRules<Form> {
  /**
   * The lists whose elements are added, changed and removed one by one, with the key of an element. Of a changed
   * element only the changed values count.
   */
  lists?: { readonly [Name in keyof Form]?: (element: ElementOf<Form[Name]>) => unknown };
  /** Values that only make sense together, such as a town and its postcode. A value may belong to several groups. */
  together?: readonly (readonly (keyof Form)[])[];
}

const isSame = (one: unknown, other: unknown) => isEqualData(one ?? null, other ?? null);

type List = readonly unknown[];

function mergeList(seen: List, edited: List, fresh: List, keyOf: (element: never) => unknown): List {
  if (isSame(seen, fresh)) return edited;
  const find = (list: List, element: unknown) =>
    list.find((one) => String(keyOf(one as never)) === String(keyOf(element as never)));
  const kept = fresh.flatMap((element) => {
    const [before, after] = [find(seen, element), find(edited, element)];
    if (before === undefined) return [element];
    if (after === undefined) return [];
    return [typeof element === 'object' ? mergeChanges(before as object, after as object, element as object) : element];
  });
  const added = edited.filter((element) => !find(seen, element) && !find(fresh, element));
  return [...kept, ...added];
}

/**
 * Puts what the user changed into the newest values of a record: `seen` are the values from which he began, `edited`
 * those of his form, `fresh` those that the server has now. If somebody else has changed the same value, the user's
 * own counts.
 */
export function mergeChanges<Form extends object>(
  seen: Form,
  edited: Form,
  fresh: Form,
  { lists = {}, together = [] }: MergeRules<Form> = {},
): Form {
  const names = Object.keys({ ...fresh, ...edited }) as (keyof Form)[];
  const alone = names.filter((name) => !together.some((group) => group.includes(name))).map((name) => [name]);
  const merged = { ...fresh };
  // The second round is for the groups that share a value with one decided after them.
  for (const group of [...alone, ...together, ...together]) {
    if (group.every((name) => isSame(seen[name], edited[name]) && isSame(merged[name], fresh[name]))) continue;
    // A list is merged only if the other values of its group are the same on both sides: people added for one way of
    // sharing a document don't belong to another one.
    const isMixable = group.every((name) => lists[name] || isSame(edited[name], fresh[name]));
    for (const name of group) {
      const keyOf = lists[name];
      merged[name] =
        keyOf && isMixable
          ? (mergeList(
              (seen[name] ?? []) as List,
              (edited[name] ?? []) as List,
              (fresh[name] ?? []) as List,
              keyOf,
            ) as Form[keyof Form])
          : edited[name];
    }
  }
  return merged;
}
