import { FilterDatePatientSlash, formatDate } from '@/core/dates';
import { type Id, isSameId } from '@/core/ids';
import { documentTextSource } from '../patient/constants';
import type { Attachment, ShareStatus } from '../services/AttachmentService.types';
import type { Patient } from '../services/PatientService.types';

export type SendOption = 'DMP' | 'MSS';

/** The emission date in the form that each request needs. */
export const emissionDateFor = {
  adding: (date: Date) => formatDate(date).format('DD/MM/YYYY'),
  editing: (date: Date) => formatDate(date).format('MM/DD/YYYY'),
  starring: ({ EmissionDate }: Attachment) => EmissionDate,
};

export const getSource = (document?: Attachment) =>
  documentTextSource[document?.ShareDomain ?? ''] ?? 'Dossier Patient';

/** Who may see a document. Older documents only say whether they are private. */
export const getShareStatus = (document?: Attachment): ShareStatus =>
  document?.ShareStatus || (document?.IsPrivate ? 'Privé' : 'Public');

export const isLabelValid = (label: string) => label.length >= 2 && label.length <= 132;

interface Deleter {
  hasRight: boolean;
  account: Id | null;
  /** The time in which the author may delete his document, in minutes; no limit unless it is positive. */
  delay: number;
}

/** Whether the user may delete a document: he has the right, or he added it a short time ago. */
export function canDelete(document: Attachment | undefined, deleter: Deleter, now = new Date()): boolean {
  if (deleter.hasRight) return true;
  if (!document || !isSameId(document.CreatorId, deleter.account)) return false;
  if (deleter.delay <= 0) return true;
  return !!document.CreationDate && !formatDate(document.CreationDate).add(deleter.delay, 'minute').isBefore(now);
}

const DELETION_QUESTIONS: Record<string, string | undefined> = {
  PatientStepWorkflow:
    'Le document sera supprimé du formulaire dont il est issu; Êtes-vous sûr de vouloir supprimer ce document ?',
  Event: "Le document sera supprimé de l'événement dont il est issu; Êtes-vous sûr de vouloir supprimer ce document ?",
};

export const getDeletionQuestion = (document?: Attachment) =>
  DELETION_QUESTIONS[document?.ShareDomain ?? ''] ?? 'Souhaitez-vous supprimer ce document ?';

export function getMailSubject(documents: readonly Attachment[], { FullName, BirthDate }: Patient): string {
  const category = documents.length === 1 && documents[0].CategoryLabel;
  return [category, FullName, BirthDate && FilterDatePatientSlash(BirthDate)].filter(Boolean).join(' ');
}
