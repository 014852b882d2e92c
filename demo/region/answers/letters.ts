/*
 * Sends a letter about a patient from a working document. The request is checked first; then
 * `sendOnce` supplies the pieces and runs the steps that open the conversation, invite the
 * recipients, write the message, record the copies and announce the result. These steps build on
 * each other, so their order matters.
 */
import { WorkflowClient } from '@/api/v2/WorkflowClient';
import type { CreateCourrierRequest } from '@/api/v2/WorkflowClient.types';
import { fileLetter } from '../coordination/fileLetter';
import { announceAndNotify } from '../messagerie/announce';
import { sendOnce } from '../messagerie/documentTravail';
import { nameTypePiece } from '../seed/typesPieces';
import { readAccount } from './access';
import { hasPortalAccount, readPatient } from './patients';
import { invite } from './sending';
import { type Answer, answer, readFields, Refusal, type RegionRequest } from './types';
import { noteTypesUsed } from './typesPieces';
import { readWorkingDocument } from './workingDocuments';

/**
 * The keys are the flags of `share` in the request, the values the places noted in the record of
 * the letter.
 */
const COPIES = {
  toPatientFolder: 'dossier régional',
  sendToQsl: 'portail du patient',
  toPsSoftware: 'logiciel métier',
} as const;

function sendLetter(request: RegionRequest) {
  const { region, edition, person } = request;
  const given = readFields(request);
  const { destinataires = [], share = {} } = given as Partial<CreateCourrierRequest>;
  const auteur = readAccount(request, given.idTechPsAuteur);
  if (!given.patient) throw new Refusal(400, { Message: 'Un courrier concerne un patient.' });
  const patient = readPatient(request, given.patient);
  // A letter without recipients is accepted if it goes to the professional's software.
  if (destinataires.length === 0 && !share.toPsSoftware) {
    throw new Refusal(400, { Message: 'Un courrier a au moins un destinataire.' });
  }
  if (share.sendToQsl && !hasPortalAccount(region, patient)) {
    throw new Refusal(400, { Message: 'Ce patient n’a pas de compte sur le portail.' });
  }

  // The refusals above come before the working document is even read, so a rejected letter leaves
  // it as it was.
  return sendOnce(readWorkingDocument(request, given.idDocumentTravail), given, (pieces) => {
    if (pieces.length === 0) throw new Refusal(400, { Message: 'Un courrier contient au moins un document.' });
    const messagerie = region.messagerieOf(edition);
    // The first piece names the letter, by its type or else by its own label. The check for an
    // empty list above guarantees that there is one.
    const sujet = nameTypePiece(pieces[0].idTypePiece) ?? pieces[0].libelle;
    const letter = messagerie.open({
      source: 'Courrier',
      type: 'Courrier',
      sujet,
      patient,
      membres: [auteur.idTechPs],
    });
    invite(request, letter, destinataires);
    // The author is the account that the letter is written for, the sender the person who is
    // logged in. They can differ.
    messagerie.write(letter, { auteur: auteur.idTechPs, expediteur: person.idTechPs, texte: '', pieces });
    // An unset flag gives an empty list, which `flatMap` drops. With `toPatientFolder` and
    // `toPsSoftware` the result is "dossier régional" and "logiciel métier".
    const copies = Object.entries(COPIES).flatMap(([flag, place]) => (share[flag as keyof typeof COPIES] ? place : []));
    region.state.courriers.push({ auteur, patient, pieces, copies });
    if (share.toPatientFolder) fileLetter(request, auteur, patient.ippr, pieces);
    noteTypesUsed(
      region,
      auteur.idTechPs,
      pieces.map(({ idTypePiece }) => idTypePiece),
    );
    // Comes last, when the letter already has its recipients and its pieces.
    announceAndNotify(region, letter, person.idTechPs);
    return { idConversation: letter.idConversation, source: letter.source };
  });
}

export const letterAnswers: Answer[] = [
  answer('securedServices', WorkflowClient.operations.sendCreateCourrier, sendLetter),
];
