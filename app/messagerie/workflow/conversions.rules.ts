import { nanoid } from '@reduxjs/toolkit';

import type { ConversationDocument, Echange } from '@/api/conversation.types';
import type { Id } from '@/core/ids';
import type { WorkflowDestinataire, WorkflowDocument, WorkflowPatient, WorkflowReponse } from './workflow.types';

type Text = string | null;

/** Joins the words of a name, some of which come with blanks around them. */
const join = (...words: (Text | undefined)[]) => words.flatMap((word) => word?.trim() || []).join(' ');

interface DirectoryEntry {
  idTechPS: Id;
  type?: Text;
  titre?: Text;
  prenom?: Text;
  nom?: Text;
  idNatList?: string[] | string | null;
  idNatPs?: Text;
}

export function convertPSToWorkflowDestinataire(ps: DirectoryEntry) {
  const idNatPs = Array.isArray(ps.idNatList) ? ps.idNatList[0] : ps.idNatPs;
  return {
    libelle: join(ps.titre && `${ps.titre}.`, ps.prenom, ps.nom),
    idTechPs: ps.idTechPS,
    idNatPs: (ps.type === 'EXERCICE' && idNatPs) || '',
  };
}

interface Participant {
  idTechPs?: Id | null;
  libelle?: Text;
  prenom?: Text;
  nom?: Text;
  email?: Text;
}

export const convertDestReduitToWorkflowDest = (participant: Participant): WorkflowDestinataire => ({
  idTechPs: participant.idTechPs ?? undefined,
  libelle: participant.libelle || join(participant.prenom, participant.nom),
  email: participant.email,
});

type FirstNames = 'prenom' | 'firstName' | 'prenomNaissance' | 'birthFirstName';
type LastNames = 'nom' | 'lastName' | 'nomUsuel' | 'nomNaissance' | 'birthName';

/** A patient's record from the messaging back end or from the coordination platform. */
export type PatientRow = { ippr: Id } & { [Name in FirstNames | LastNames]?: Text };

export function toWorkflowPatient(row: PatientRow): Required<WorkflowPatient> {
  const firstName = row.prenom || row.firstName || row.prenomNaissance || row.birthFirstName;
  const lastName = row.nom || row.lastName || row.nomUsuel || row.nomNaissance || row.birthName;
  return { ippr: row.ippr, libelle: join(firstName, lastName) || 'Patient sans nom' };
}

export const toWorkflowReponse = (echange: Echange): WorkflowReponse => ({
  id: Number(echange.idEchange),
  auteur: echange.auteur?.libelle ?? undefined,
  commentaire: echange.commentaire,
  date: echange.dateHeure,
  pieceJointes: echange.listeDocuments,
  isDeleted: echange.isDeleted ?? undefined,
  mentions: echange.mentions,
});

export const convertWebmailMessageDocToWorkflowDoc = (
  document: ConversationDocument & { idPiece?: Id },
): WorkflowDocument => ({
  libelle: document.nomDocument ?? '',
  idTemp: nanoid(),
  status: 'fulfilled',
  progress: 100,
  id: document.idPiece,
});
