import { categoriesOf } from '../seed/typesPieces';
import type { Place } from './records';

const MEDICAL = { ClassCodeId: 10, ClassCodeDisplayName: 'Documents médicaux' };
const OTHER = { ClassCodeId: 11, ClassCodeDisplayName: 'Autres documents' };
const MEDICAL_LABELS = ['Comptes rendus', 'Résultats', 'Prescriptions'];

export const ID_CARD_CATEGORY = { Id: 90, Key: 'PIECE_IDENTITE', Label: 'Pièce d’identité' };

/**
 * The categories of documents. Messaging knows them by their `Key`. Only the secretariat may write in "Administratif".
 */
export const attachmentCategoriesOf = ({ edition }: Place) =>
  [
    ...categoriesOf(edition).map(({ id, libelle }) => ({ Id: 40 + id, Key: String(id), Label: libelle })),
    ID_CARD_CATEGORY,
  ].map((category) => ({
    ...category,
    ParentType: MEDICAL_LABELS.includes(category.Label) ? MEDICAL : OTHER,
    CanWrite: category.Label !== 'Administratif',
  }));
