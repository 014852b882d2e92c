/*
 * Answers the requests about documents: listing, describing, creating, updating, deleting and
 * sending them to the DMP. A document lives in two stores under one key, its record in
 * attachmentsOf and its content in storedFilesOf, so creation fills both and deletion empties
 * both. Update, deletion and description find a document through guardAttachment, while listing
 * and sending go through listVisible; both ways apply canSee. After a change, tell adds a news
 * item and brings the older items into line with the document.
 */
import type { EditionCode } from '@/core/config/types';
import type { Attachment } from '@/nimbra/services/AttachmentService.types';
import type { FileFlag } from '@/nimbra/user/rights.types';
import { attachmentCategoriesOf, ID_CARD_CATEGORY } from '../../coordination/attachmentCategories';
import { attachmentsOf, type StoredAttachment } from '../../coordination/attachments';
import { addNews, newsOf } from '../../coordination/news';
import { daysFromNow, nextId } from '../../coordination/records';
import { canSee, isShareStatus } from '../../coordination/sharing';
import { storedFilesOf, storeFile } from '../../coordination/storedFiles';
import { signedBy } from '../../coordination/users';
import { readTexts } from '../multipart';
import { type Answer, coordinationAnswer, readFields, type RegionRequest } from '../types';
import { guardAccount, guardDossier, refusal } from './guard';

/** For how many minutes an author may delete his document without the right to; in other editions he always may. */
const DELETION_DELAYS: Partial<Record<EditionCode, number>> = { DANTEL: 5 };

/**
 * Creation reads dates with the day first and update with the month first, so 03/04/2024 is 3
 * April in one and 4 March in the other. The named groups let readEmissionDate treat each form
 * alike.
 */
const DAY_FIRST = /^(?<day>\d\d)\/(?<month>\d\d)\/(?<year>\d{4})$/;
const MONTH_FIRST = /^(?<month>\d\d)\/(?<day>\d\d)\/(?<year>\d{4})$/;
const AS_GIVEN = /^(?<year>\d{4})-(?<month>\d\d)-(?<day>\d\d)T/;

/**
 * Takes the first form that matches and drops any time of day: with AS_GIVEN,
 * "2024-03-05T14:30:00" becomes "2024-03-05T00:00:00". A text that fits no form is refused, and so
 * is one that fits but has an impossible month, such as 13.
 */
function readEmissionDate(text: unknown, ...forms: RegExp[]): string {
  const { year, month, day } = forms.map((form) => form.exec(String(text))).find(Boolean)?.groups ?? {};
  const date = `${year}-${month}-${day}T00:00:00`;
  if (!year || Number.isNaN(Date.parse(date))) throw refusal(400, 'La date d’émission est incorrecte.');
  return date;
}

/**
 * Compares ids as text because a multipart form gives "12" where a JSON body may give 12. The
 * result uses the field names of a record, so callers can spread it into one.
 */
function readCategory(request: RegionRequest, id: unknown) {
  const category = attachmentCategoriesOf(request).find(({ Id }) => String(Id) === String(id));
  if (!category) throw refusal(400, 'Catégorie de document inconnue.');
  if (!category.CanWrite) throw refusal(403, 'Vous ne pouvez pas écrire dans cette catégorie.');
  return { CategoryId: category.Id, CategoryLabel: category.Label };
}

/**
 * Reads who may see a document. The mode counts more than the older flag, and the list of people only for "Partagé".
 */
function readSharing(mode: unknown, isPrivate: boolean, ids: unknown) {
  // An unknown or missing mode falls back to the flag, which yields "Privé" or "Public" but never
  // "Partagé".
  const ShareStatus = isShareStatus(mode) ? mode : isPrivate ? 'Privé' : 'Public';
  const SharingUsersIdList = ShareStatus === 'Partagé' && Array.isArray(ids) ? ids.map(Number) : null;
  // IsPrivate is derived from the final status, not copied from the request, so the two fields
  // can't contradict each other.
  return { ShareStatus, IsPrivate: ShareStatus === 'Privé', SharingUsersIdList } satisfies Partial<Attachment>;
}

/**
 * Finds a document. One that the account may not see counts as missing; one without a patient
 * belongs to its author alone.
 */
export function guardAttachment(request: RegionRequest, fileKey: unknown, right: FileFlag): StoredAttachment {
  const account = guardAccount(request);
  const stored = attachmentsOf(request).get(String(fileKey));
  // An unknown key gives undefined here, not null, so it isn't hidden but is caught by the next
  // line. Both cases give the same 404, which doesn't reveal that a hidden document exists.
  const isHidden = stored?.patientId === null && stored.record.CreatorId !== Number(account.idTechPs);
  if (!stored || isHidden || !canSee(stored.record, account, request.person)) throw refusal(404, 'Document inconnu.');
  if (stored.patientId !== null) guardDossier(request, stored.patientId, right);
  return stored;
}

/**
 * Adds a news item about a document, and changes the earlier ones: they are hidden with it, and
 * crossed out when it is deleted.
 */
function tell(request: RegionRequest, { record, patientId }: StoredAttachment, ActionName: string): void {
  // News belongs to a dossier, so a document without a patient has none.
  if (patientId === null) return;
  const { dossier } = guardDossier(request, patientId);
  const { FileKey, FileName, Label, ShareStatus, SharingUsersIdList } = record;
  addNews(request, dossier, { Domaine: 'DOCUMENT', ActionName, Data: { FileKey, FileName, Label } });
  // Reads the sharing from the record, so callers must change the record before they call tell.
  // Items of other documents keep their state, as the FileKey must match.
  for (const item of newsOf(request, dossier).filter(({ Data }) => Data?.FileKey === FileKey)) {
    Object.assign(item, { ShareStatus, SharingUsersIdList, Invalidated: ActionName === 'DELETE' });
  }
}

function create(request: RegionRequest) {
  // The fields of a multipart form are texts, hence the comparisons with "true" and "null" below.
  const form = readTexts(request);
  const account = guardAccount(request);
  const hasNoPatient = form['isIdentityCard '] === 'true' && form.patientId === 'null';
  const patientId = hasNoPatient ? null : guardDossier(request, form.patientId, 'CanModifyPatientDocument').dossier.id;
  // The identity card category may be named by its key; it is turned into its id before the
  // lookup.
  const categoryId = form.categoryId === ID_CARD_CATEGORY.Key ? ID_CARD_CATEGORY.Id : form.categoryId;
  // Everything that can be refused is read before storeFile runs, so a bad date or category leaves
  // no file without a record.
  const description = {
    Label: form.label,
    Comment: form.comment,
    IsFavorite: form.isFavorite === 'true',
    ...(categoryId !== 'null' && readCategory(request, categoryId)),
    ...readSharing(form.shareStatus, form.isPrivate === 'true', form.sharingUserIdList?.match(/\d+/g)),
    EmissionDate: readEmissionDate(form.emissionDate, DAY_FIRST),
  };
  // Expects bare base64 with at least one character. An empty file is refused, and so is a data
  // URL, because of its colon.
  if (!form.fileNameMobile || !/^[\w+/]+=*$/.test(form.fileAttachedMobile ?? ''))
    throw refusal(400, 'Le fichier manque.');

  const bytes = Buffer.from(form.fileAttachedMobile ?? '', 'base64');
  const typeMime = form.fileTypeMobile ?? 'application/octet-stream';
  // A missing patient becomes undefined here, though the attachment keeps null: the download
  // compares the file's patientId with undefined before it checks the dossier.
  const FileKey = storeFile(request, { typeMime, read: () => bytes, patientId: patientId ?? undefined });
  const record = {
    Id: nextId(request),
    FileKey,
    FileName: form.fileNameMobile,
    MimeType: typeMime,
    ...description,
    CreationDate: daysFromNow(0),
    Metadata: [],
    ...signedBy(account),
  };
  attachmentsOf(request).set(FileKey, { record, patientId });
  tell(request, { record, patientId }, 'CREATE');
  return record;
}

function update(request: RegionRequest) {
  const fields = readFields(request);
  const stored = guardAttachment(request, fields.FileKey, 'CanModifyPatientDocument');
  const { record } = stored;
  // An unchanged category isn't checked again, so a document can still be edited in a category
  // that the account can't write in.
  const hasNewCategory = Boolean(fields.CategoryId) && fields.CategoryId !== record.CategoryId;
  // The arguments are all read before anything is assigned, so a refusal leaves the record as it
  // was. Label, comment, favourite flag and sharing are overwritten even when the request lacks
  // them; category, share domain and emission date then keep their value.
  Object.assign(record, {
    Label: fields.Label,
    Comment: fields.Comment,
    IsFavorite: fields.IsFavorite === true,
    ...(hasNewCategory && readCategory(request, fields.CategoryId)),
    ...readSharing(fields.ShareStatus, fields.IsPrivate === true, fields.SharingUserIdList),
    ...(Boolean(fields.ShareDomain) && { ShareDomain: fields.ShareDomain, ShareId: fields.ShareId }),
    ...(Boolean(fields.EmissionDate) && { EmissionDate: readEmissionDate(fields.EmissionDate, MONTH_FIRST, AS_GIVEN) }),
  });
  tell(request, stored, 'UPDATE');
  return true;
}

function remove(request: RegionRequest) {
  const { fileKey } = readFields(request);
  const stored = guardAttachment(request, fileKey, 'CanSeePatientDocument');
  const { CreatorId, CreationDate } = stored.record;
  // Age in minutes. Without a readable creation date it is NaN, which fails the comparison below
  // even against Infinity, so the author then needs the right to delete.
  const age = (Date.now() - Date.parse(CreationDate ?? '')) / 60_000;
  const isAuthorInTime =
    CreatorId === Number(guardAccount(request).idTechPs) && age <= (DELETION_DELAYS[request.edition] ?? Infinity);
  // Called for its refusal alone. In DANTEL an author passes without it after 4 minutes, but needs
  // the right after 6.
  if (!isAuthorInTime) guardAttachment(request, fileKey, 'CanDeletePatientDocument');
  tell(request, stored, 'DELETE');
  storedFilesOf(request).delete(String(fileKey));
  return attachmentsOf(request).delete(String(fileKey));
}

/** The documents of a patient that the account may see, the newest first. */
function listVisible(request: RegionRequest, patientId: unknown, right: FileFlag): Attachment[] {
  const { account, dossier } = guardDossier(request, patientId, right);
  const categories = attachmentCategoriesOf(request);
  // Each record is copied, so CategoryIsWritable reaches the reply without being stored. A
  // document whose category isn't found counts as writable.
  return [...attachmentsOf(request).values()]
    .filter((stored) => stored.patientId === dossier.id && canSee(stored.record, account, request.person))
    .map(({ record }) => ({
      ...record,
      CategoryIsWritable: categories.find(({ Id }) => Id === record.CategoryId)?.CanWrite ?? true,
    }))
    .sort((one, other) => String(other.CreationDate).localeCompare(String(one.CreationDate)));
}

function describe(request: RegionRequest) {
  const { patientId, fileKey } = request.parameters;
  const stored = guardAttachment(request, fileKey, 'CanSeePatientDocument');
  // The address names both patient and document, and they must match. A document without a patient
  // is therefore never described here.
  if (stored.patientId !== Number(patientId)) throw refusal(404, 'Document inconnu.');
  return stored.record;
}

function sendToDmp(request: RegionRequest) {
  const { PatientId, DocumentId } = readFields(request);
  // DocumentId is the record's Id, not its FileKey, and must be a number as the comparison is
  // strict. Going through listVisible checks the sending right and the visibility in one step.
  const record = listVisible(request, PatientId, 'CanSendDMPDocument').find(({ Id }) => Id === DocumentId);
  if (!record) throw refusal(404, 'Document inconnu.');
  request.region.outbox.send(request.person, {
    moyen: 'DMP',
    adresse: `Dossier ${String(PatientId)}`,
    objet: record.Label ?? undefined,
    texte: record.FileName ?? '',
  });
  return true;
}

export const attachmentAnswers: Answer[] = [
  coordinationAnswer('GET', 'patient_getCategories', (request) =>
    attachmentCategoriesOf(request).map(({ Id, Label, ParentType }) => ({ Id, Label, ParentType })),
  ),
  coordinationAnswer('GET', 'calendar_getCategoriesAttachment', (request) =>
    attachmentCategoriesOf(request).map(({ Id, Key, Label, CanWrite }) => ({ Id, Key, Label, CanWrite })),
  ),
  coordinationAnswer('GET', 'patient_getCategoriesForId', () => ({ ...ID_CARD_CATEGORY, CanWrite: true })),
  coordinationAnswer('GET', 'patient_getAttachments', (request) =>
    listVisible(request, request.parameters.patientId, 'CanSeePatientDocument'),
  ),
  coordinationAnswer('GET', 'patient_getAttachmentLightByPatientIdAndFileKey', describe),
  coordinationAnswer('GET', 'patient_getAttachmentLightInfosByPatientIdAndFileKey', describe),
  coordinationAnswer('POST', 'patient_createAttachment', create),
  coordinationAnswer('POST', 'patient_updateAttachment', update),
  coordinationAnswer('POST', 'patient_deleteAttachment', remove),
  coordinationAnswer('POST', 'patient_sendDocToDMP', sendToDmp),
];
