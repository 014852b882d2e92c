import { isSameId } from '@/core/ids';
import type { Attachment, FAttachmentCategory } from '../services/AttachmentService.types';

const NO_CATEGORY = 'Autre';

/** A category, or all documents without one. */
interface CategoryFilter {
  Value: number | typeof NO_CATEGORY;
  Label: string;
}

/** A filter: all documents (with an empty `Id`), those without category, or a class with its categories. */
export interface TopFilter {
  Id: string;
  Label: string;
  subCategs?: CategoryFilter[];
}

export type DocumentFilter = TopFilter | CategoryFilter;

const keyOf = ({ CategoryId }: Attachment) => CategoryId || NO_CATEGORY;

export const getAllLabel = (count: number) => `Tous les documents (${count})`;

/**
 * The filters: all documents, the classes in the order of their first document, then the documents without category.
 */
export function buildFilters(documents: readonly Attachment[], known: readonly FAttachmentCategory[]): TopFilter[] {
  if (documents.length === 0) return [];
  const counted = new Map<CategoryFilter['Value'], { name: string; count: number }>();
  for (const document of documents) {
    const count = (counted.get(keyOf(document))?.count ?? 0) + 1;
    counted.set(keyOf(document), { name: document.CategoryLabel ?? 'Sans catégorie', count });
  }

  const classes = new Map<string, { name: string; count: number; subCategs: CategoryFilter[] }>();
  for (const [Value, { name, count }] of counted) {
    const parent = known.find(({ Id }) => isSameId(Id, Value))?.ParentType;
    if (!parent) continue;
    const id = String(parent.ClassCodeId);
    const found = classes.get(id) ?? { name: parent.ClassCodeDisplayName ?? '', count: 0, subCategs: [] };
    found.count += count;
    found.subCategs.push({ Value, Label: `${name} (${count})` });
    classes.set(id, found);
  }

  const others = counted.get(NO_CATEGORY);
  return [
    { Id: '', Label: getAllLabel(documents.length) },
    ...[...classes].map(([Id, { name, count, subCategs }]) => ({ Id, Label: `${name} (${count})`, subCategs })),
    ...(others ? [{ Id: NO_CATEGORY, Label: `${others.name} (${others.count})` }] : []),
  ];
}

export function filterDisplayedDocuments(documents: Attachment[], filter?: DocumentFilter): Attachment[] {
  const ofCategory = (key: string | number) => documents.filter((document) => keyOf(document) === key);
  if (!filter) return documents;
  if ('Value' in filter) return ofCategory(filter.Value);
  if (filter.subCategs) return filter.subCategs.flatMap(({ Value }) => ofCategory(Value));
  return filter.Id ? ofCategory(filter.Id) : documents;
}

/** Turns "Résultats (5)" into "Résultats - Toutes les catégories (5)". */
export const putNumAtEnd = (label: string) => label.replace(/( \(\d+\))?$/, ' - Toutes les catégories$1');
