import { shallowEqual } from 'react-redux';

import { type Id, isSameGiven } from '@/core/ids';

/** The fields of a caller's element that the list reads. */
export interface SelectableElement {
  Id?: Id | null;
  FunctionalId?: Id | null;
  DisplayName?: string | null;
  FullName?: string | null;
  Name?: string | null;
  Label?: string | null;
  Libelle?: string | null;
  FirstName?: string | null;
  LastName?: string | null;
  Details?: string | null;
}

const hasIdentifier = (element: SelectableElement) => Boolean(element.Id || element.FunctionalId);

function isSameElement(one: SelectableElement, other: SelectableElement): boolean {
  if (one === other || isSameGiven(one.Id, other.Id) || isSameGiven(one.FunctionalId, other.FunctionalId)) return true;
  // Two elements without an identifier are the same if their content is.
  return !hasIdentifier(one) && !hasIdentifier(other) && shallowEqual(one, other);
}

export function isSelected<Element extends SelectableElement>(selection: readonly Element[], element: Element) {
  return selection.some((selected) => isSameElement(selected, element));
}

/**
 * The selection after a press. With a single choice it is the pressed element; with several, the
 * element is added or removed.
 */
export function press<Element extends SelectableElement>(
  selection: readonly Element[],
  element: Element,
  isMultiple: boolean,
): Element[] {
  if (!isMultiple) return [element];
  return isSelected(selection, element)
    ? selection.filter((selected) => !isSameElement(selected, element))
    : [...selection, element];
}

export function getElementLabel(element: SelectableElement): string {
  const { DisplayName, FullName, Name, Label, Libelle, FirstName, LastName } = element;
  return DisplayName || FullName || Name || Label || Libelle || `${FirstName ?? ''} ${LastName ?? ''}`;
}
