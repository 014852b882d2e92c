import { shallowEqual } from 'react-redux';

import { type Id, isSameGiven } from '@/core/ids';

/** What the list reads of a caller's element; it writes nothing into it. */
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
  // Without an identifier, a copy is known by its content.
  return !hasIdentifier(one) && !hasIdentifier(other) && shallowEqual(one, other);
}

export function isSelected<Element extends SelectableElement>(selection: readonly Element[], element: Element) {
  return selection.some((selected) => isSameElement(selected, element));
}

/** The selection after a press: one choice leaves the pressed element, several add it or take it out. */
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
