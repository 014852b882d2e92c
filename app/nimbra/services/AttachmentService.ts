import { FilterDatePatientSlash } from '@/core/dates';
import type { AccountId, Id } from '@/core/ids';
import { logError } from '@/platform/log';
import type { DocTypeRight } from '../user/rights';
import type { Attachment, AttachmentFile, FAttachmentCategory } from './AttachmentService.types';
import { coordinationCall, formOfTexts, listCall, withQuery } from './coordinationClient';

type Maybe<Value> = Value | null | undefined;

async function orNothing<Answer>(name: string, call: Promise<Answer>): Promise<Answer | undefined> {
  try {
    return await call;
  } catch (error) {
    logError(name, error);
    return undefined;
  }
}

/** The documents of patients. Unlike those of other services, a reading resolves with undefined after a failure. */
export class AttachmentService {
  /**
   * For a missing key the platform sends the file of another document. `FileService` never calls this without a key.
   */
  DownloadAttachment = (fileKey?: Maybe<string>) =>
    orNothing(
      'DownloadAttachment',
      coordinationCall('GET', 'patient_downloadAttachment', { fileKey: fileKey || 1, patientStepId: '' }, 'bytes'),
    );

  DownloadConsent = () =>
    orNothing('DownloadConsent', coordinationCall('GET', 'document_consentement', undefined, 'bytes'));

  CreateAttachment = (
    label: string,
    comment: string,
    categoryId: Maybe<Id>,
    patientId: Maybe<Id>,
    file: AttachmentFile,
    /** Not used: `shareStatus` decides who may see the document. */
    _isPrivate: Maybe<boolean>,
    isFavorite: Maybe<boolean>,
    shareStatus: Maybe<string>,
    sharingUserIds?: Maybe<readonly Id[]>,
    emissionDate?: Maybe<string>,
    isDefinitive?: Maybe<boolean>,
    isIdentityCard?: Maybe<boolean>,
    account?: Maybe<AccountId>,
  ) => {
    const form = formOfTexts({
      label,
      comment,
      categoryId: categoryId || null,
      patientId: patientId || null,
      fileAttachedMobile: file.data,
      fileNameMobile: file.name,
      fileTypeMobile: file.type,
      isPrivate: shareStatus === 'Privé',
      isFavorite: Boolean(isFavorite),
      shareStatus: shareStatus || 'Public',
      sharingUserIdList: sharingUserIds ? JSON.stringify(sharingUserIds) : '',
      isDefinitive: Boolean(isDefinitive),
      emissionDate: emissionDate || FilterDatePatientSlash(new Date()),
      // The platform expects this name with its final blank.
      'isIdentityCard ': Boolean(isIdentityCard),
    });
    return coordinationCall<Attachment>('POST', 'patient_createAttachment', form, 'response', account);
  };

  UpdateAttachment = (
    fileKey: string,
    label: Maybe<string>,
    comment: Maybe<string>,
    categoryId: Maybe<Id>,
    isPrivate: Maybe<boolean>,
    isFavorite: Maybe<boolean>,
    shareStatus: Maybe<string>,
    sharingUserIds?: Maybe<readonly Id[]>,
    shareDomain?: Maybe<string>,
    shareId?: Maybe<Id>,
    emissionDate?: Maybe<string>,
    account?: Maybe<AccountId>,
  ) => {
    const changes = {
      FileKey: fileKey,
      Label: label,
      Comment: comment || '',
      IsFavorite: isFavorite || false,
      IsPrivate: isPrivate || false,
      CategoryId: categoryId || '',
      IsDefinitive: true,
      ShareStatus: shareStatus,
      SharingUserIdList: sharingUserIds || null,
      ShareDomain: shareDomain || null,
      ShareId: shareId || null,
      EmissionDate: emissionDate,
    };
    return coordinationCall('POST', 'patient_updateAttachment', changes, 'response', account);
  };

  DeleteAttachment = (fileKey?: Maybe<string>, account?: Maybe<AccountId>) =>
    coordinationCall('POST', 'patient_deleteAttachment', { fileKey: fileKey || '' }, 'response', account);

  GetCategories = () => orNothing('GetCategories', listCall<FAttachmentCategory>('GET', 'patient_getCategories'));

  getCategoriesAttachment = () =>
    orNothing('getCategoriesAttachment', listCall<FAttachmentCategory>('GET', 'calendar_getCategoriesAttachment'));

  getCategoriesAttachmentForIdCard = () =>
    orNothing(
      'getCategoriesAttachmentForIdCard',
      coordinationCall<FAttachmentCategory>('GET', 'patient_getCategoriesForId'),
    );

  GetAttachments = (attachmentIds: readonly Id[]) =>
    orNothing('GetAttachments', listCall<Attachment>('GET', withQuery('calendar_getAttachment', { attachmentIds })));

  GetUserRightsOnAttachmentCategories = (idPatient: Id) =>
    orNothing(
      'GetUserRightsOnAttachmentCategories',
      listCall<DocTypeRight>('GET', 'user_getRightsAttachmentCategories', { idPatient }),
    );

  SendDocumentToDMP = (PatientId: Id, DocumentId: Id) =>
    coordinationCall('POST', 'patient_sendDocToDMP', { DocumentId, PatientId });
}
