/*
 * Answers downloads with raw content instead of a coordination result: a stored file by its key,
 * or the consent form as a PDF made on request. The checks on a stored file come before its
 * content is read.
 */
import type { EndpointKey } from '@/core/config/endpoints';
import { attachmentsOf } from '../../coordination/attachments';
import { storedFilesOf } from '../../coordination/storedFiles';
import { createPdf } from '../../files/pdf';
import { type Answer, coordinationAnswer, type RegionRequest, type Reply } from '../types';
import { guardAttachment } from './attachments';
import { guardAccount, guardDossier, refusal } from './guard';

const bytes = (type: string, body: Buffer): Reply => ({ headers: { 'Content-Type': type }, body });

function giveAttachment(request: RegionRequest): Reply {
  guardAccount(request);
  const { fileKey } = request.parameters;
  // A stored file needn't have an attachment record. If it has one, the sharing rules of
  // guardAttachment apply; otherwise the dossier check below decides, if the file has a patient.
  if (attachmentsOf(request).has(fileKey)) guardAttachment(request, fileKey, 'CanSeePatientDocument');
  const file = storedFilesOf(request).get(fileKey);
  if (!file) throw refusal(404, 'Document inconnu.');
  if (file.patientId !== undefined) guardDossier(request, file.patientId);
  return bytes(file.typeMime, file.read());
}

const CONSENT = [
  'J’accepte que les professionnels de mon cercle de soins partagent mon dossier de coordination.',
  'Je peux retirer cet accord à tout moment.',
  'Nom, date et signature :',
];

/**
 * Keeps what coordinationAnswer sets for the endpoint but replaces its reply, so that the function
 * given here sets the headers and body itself.
 */
const download = (key: EndpointKey, reply: Answer['reply']): Answer => ({
  ...coordinationAnswer('GET', key, () => null),
  reply,
});

export const downloadAnswers: Answer[] = [
  download('patient_downloadAttachment', giveAttachment),
  download('document_consentement', () => bytes('application/pdf', createPdf('Recueil du consentement', CONSENT))),
];
