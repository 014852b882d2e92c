import type { FileFlag } from '@/nimbra/user/rights.types';
import { attachmentsOf, ID_CARD_CATEGORY, signedBy, type StoredAttachment } from '../../coordination/attachments';
import { daysFromNow, nextId } from '../../coordination/records';
import { storedFilesOf, storeFile } from '../../coordination/storedFiles';
import { typesPiecesOf } from '../../seed/typesPieces';
import { readTexts } from '../multipart';
import { type Answer, coordinationAnswer, readFields, type RegionRequest } from '../types';
import { guardAccount, guardDossier, refusal } from './guard';

const listCategories = ({ edition }: RegionRequest) =>
  [...typesPiecesOf(edition).map(({ id, nom }) => ({ Id: id, Key: String(id), Label: nom })), ID_CARD_CATEGORY].map(
    (category) => ({ ...category, CanWrite: true }),
  );

/** A document without a patient is its author's alone. */
export function guardAttachment(request: RegionRequest, fileKey: unknown, right: FileFlag): StoredAttachment {
  const account = guardAccount(request);
  const stored = attachmentsOf(request).get(String(fileKey));
  if (!stored || (stored.patientId === null && stored.record.CreatorId !== Number(account.idTechPs))) {
    throw refusal(404, 'Document inconnu.');
  }
  if (stored.patientId !== null) guardDossier(request, stored.patientId, right);
  return stored;
}

function create(request: RegionRequest) {
  const form = readTexts(request);
  const account = guardAccount(request);
  const hasNoPatient = form['isIdentityCard '] === 'true' && form.patientId === 'null';
  const patientId = hasNoPatient ? null : guardDossier(request, form.patientId, 'CanModifyPatientDocument').dossier.id;
  const category = listCategories(request).find(({ Id, Key }) => [String(Id), Key].includes(form.categoryId ?? ''));
  if (!category) throw refusal(400, 'Catégorie de document inconnue.');
  if (!form.fileNameMobile || !/^[\w+/]+=*$/.test(form.fileAttachedMobile ?? ''))
    throw refusal(400, 'Le fichier manque.');

  const bytes = Buffer.from(form.fileAttachedMobile ?? '', 'base64');
  const typeMime = form.fileTypeMobile ?? 'application/octet-stream';
  const FileKey = storeFile(request, { typeMime, read: () => bytes, patientId: patientId ?? undefined });
  const record = {
    ...{ Id: nextId(request), FileKey, FileName: form.fileNameMobile, MimeType: typeMime },
    ...{ Label: form.label, Comment: form.comment, CategoryId: category.Id, CategoryLabel: category.Label },
    ...{ CreationDate: daysFromNow(0), Metadata: [], ...signedBy(account) },
  };
  attachmentsOf(request).set(FileKey, { record, patientId });
  return record;
}

function describe(request: RegionRequest) {
  const { patientId, fileKey } = request.parameters;
  const stored = guardAttachment(request, fileKey, 'CanSeePatientDocument');
  if (stored.patientId !== Number(patientId)) throw refusal(404, 'Document inconnu.');
  return stored.record;
}

export const attachmentAnswers: Answer[] = [
  coordinationAnswer('GET', 'calendar_getCategoriesAttachment', listCategories),
  coordinationAnswer('GET', 'patient_getCategoriesForId', () => ({ ...ID_CARD_CATEGORY, CanWrite: true })),
  coordinationAnswer('POST', 'patient_createAttachment', create),
  coordinationAnswer('GET', 'patient_getAttachmentLightByPatientIdAndFileKey', describe),
  coordinationAnswer('GET', 'patient_getAttachmentLightInfosByPatientIdAndFileKey', describe),
  coordinationAnswer('POST', 'patient_deleteAttachment', (request) => {
    const { record } = guardAttachment(request, readFields(request).fileKey, 'CanDeletePatientDocument');
    storedFilesOf(request).delete(String(record.FileKey));
    return attachmentsOf(request).delete(String(record.FileKey));
  }),
];
