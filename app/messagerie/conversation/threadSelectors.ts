import { toPatientMS } from '@/annuaire/patients/patients.rules';
import { isSameId } from '@/core/ids';
import { isEqualData } from '@/core/keepUnchanged';
import { createAppSelector, pickProperties } from '@/core/store/selectors';
import type { RootState } from '@/shell/store/RootState';
import type { EntreeConversation, OpenConversation } from '../boites/conversation.types';

const entriesByIdSelector = createAppSelector(
  [({ messagerie }) => messagerie.selectedConversation?.echangesAndEvenements],
  (entries = []) => new Map(entries.map((entry) => [entry._id, entry])),
);

/**
 * The identifiers of the thread's messages and events, newest first: the same array as long as
 * none comes, goes or moves.
 */
export const entryIdsSelector = createAppSelector([entriesByIdSelector], (entries) => [...entries.keys()].reverse(), {
  memoizeOptions: { resultEqualityCheck: isEqualData },
});

/** The record of one message or event; undefined once it has left the thread. */
export const entrySelector = (state: RootState, id: string): EntreeConversation | undefined =>
  entriesByIdSelector(state).get(id);

const HEADER = [
  'idConversation',
  'idTechPsDelegant',
  'source',
  'type',
  'sujet',
  'sousTitre',
  'patientIppr',
  'fictive',
  'listeDestinataires',
] as const satisfies (keyof OpenConversation)[];

/** The open conversation without its messages: the same record while only messages change. */
export const openConversationHeaderSelector = createAppSelector(
  [({ messagerie }) => messagerie.selectedConversation],
  (conversation) => conversation && pickProperties(conversation, HEADER),
  { memoizeOptions: { resultEqualityCheck: isEqualData } },
);

/** The patient of the open conversation: his full record once it is loaded, before that what the conversation says. */
export const conversationPatientSelector = createAppSelector(
  [({ messagerie }) => messagerie.selectedConversation?.patient, ({ patientMs }) => patientMs.selectedPatient],
  (patient, record) => (patient && !isSameId(patient.idPatient, record?.ippr) ? toPatientMS(patient) : record),
);
