/** The ticks on the members of a group, by user identifier. Somebody who gets access to the record is also added. */
export interface Marks {
  added: readonly number[];
  habilitated: readonly number[];
  /** The two switches for everybody. Ticking single members doesn't change them. */
  isAllAdded: boolean;
  isAllHabilitated: boolean;
}

export const NO_MARKS: Marks = { added: [], habilitated: [], isAllAdded: false, isAllHabilitated: false };

const flip = (ids: readonly number[], id: number) =>
  ids.includes(id) ? ids.filter((one) => one !== id) : [...ids, id];

export const onSelectAddOption = (marks: Marks, id: number): Marks => ({
  ...marks,
  added: flip(marks.added, id),
  habilitated: marks.habilitated.filter((one) => one !== id),
});

export const onSelectHabilitateOption = (marks: Marks, id: number): Marks =>
  marks.added.includes(id) ? { ...marks, habilitated: flip(marks.habilitated, id) } : marks;

export const onSelectAllAdd = (marks: Marks, everybody: readonly number[]): Marks =>
  marks.isAllAdded ? NO_MARKS : { ...marks, added: everybody, isAllAdded: true };

export const onSelectAllHabilitate = (marks: Marks): Marks => ({
  ...marks,
  habilitated: marks.isAllHabilitated ? [] : marks.added,
  isAllHabilitated: !marks.isAllHabilitated,
});
