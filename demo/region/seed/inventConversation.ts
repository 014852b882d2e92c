/*
 * Makes up plausible conversations for an account's inbox. `inventConversation` draws a type by
 * its share, then builds a letter with one document, a mail with one text or a talk with several
 * lines, depending on which table holds the type. It returns a `Trame` and plants nothing itself,
 * but a letter already takes an id from the `Messagerie` for its document. Only the owner gets a
 * state, from `leave`.
 */
import type { TypeConv } from '@/core/conversationTypes';
import { createDocument } from './documents';
import type { Surroundings } from './knownConversations';
import { CONVOCATIONS, COURRIERS_PATIENT, LETTRES, RESULTATS } from './letters';
import { MINUTE, type Trame } from './plantConversation';
import type { Random } from './random';
import { comptePatient } from './seed';
import { ALERTES_DGS, APPUIS, CAUSERIES, ECHANGES_PATIENT, EXPERTISES, MAILS, MAILS_PATIENT } from './talk';

/** How many conversations in a hundred have each type. */
const SHARES: Partial<Record<TypeConv, number>> = {
  Conversation: 52,
  Courrier: 12,
  Resultat: 9,
  RendezVous: 5,
  MSS: 9,
  EchangePatient: 4,
  MSSPatient: 3,
  TeleExpertise: 3,
  DemandeAppui: 1,
  DGS: 1,
  CourrierPatient: 1,
};
/**
 * Repeats each type as often as its share, so that a plain pick is weighted: 52 of the 100 entries
 * are `Conversation`.
 */
const TYPES = Object.entries(SHARES).flatMap(([type, share]) => Array<TypeConv>(share).fill(type as TypeConv));

/**
 * Each type with a share must be a key of `TALKS`, `LETTERS` or `MAILINGS`. One that is in none of
 * them would be treated as a talk and find no texts to pick from.
 */
const TALKS = {
  Conversation: CAUSERIES,
  TeleExpertise: EXPERTISES,
  DemandeAppui: APPUIS,
  EchangePatient: ECHANGES_PATIENT,
};
const LETTERS = {
  Courrier: LETTRES,
  Resultat: RESULTATS,
  RendezVous: CONVOCATIONS,
  CourrierPatient: COURRIERS_PATIENT,
};
const MAILINGS = { MSS: MAILS, MSSPatient: MAILS_PATIENT, DGS: ALERTES_DGS };

const DAY = 24 * 60 * MINUTE;

/** What an account has done with a conversation so far: read it, archived it and so on. */
function leave(random: Random, age: number) {
  // An unread conversation is never archived. At 40 days, 4% are unread and 40% of the others
  // archived, about 38% of all.
  const isUnread = random.chance(age < 2 * DAY ? 0.4 : 0.04);
  return {
    nonLus: isUnread ? 1 : 0,
    archivee: !isUnread && random.chance(age > 30 * DAY ? 0.4 : 0.05),
    favorite: random.chance(0.05),
    aTraiter: random.chance(0.06),
    mutee: random.chance(0.03),
  };
}

/** Invents a conversation in an account's inbox. Its last message is as old as `age`. */
export function inventConversation(random: Random, owner: string, age: number, surroundings: Surroundings): Trame {
  const { messagerie, edition, others, services, patients, now } = surroundings;
  const type = random.pick(TYPES);
  const date = now - age;
  const patient = random.pick(patients);
  const correspondant = random.pick(others);
  const common = { type, date, patient, etats: { [owner]: leave(random, age) } };

  if (type in LETTERS) {
    const modele = random.pick(LETTERS[type as keyof typeof LETTERS]);
    // The sender comes first in `membres`. Letters to patients are always sent by the owner and
    // one `Courrier` in ten is; results and appointments are always received.
    const isSent = type === 'CourrierPatient' || (type === 'Courrier' && random.chance(0.1));
    const autre = type === 'CourrierPatient' ? patient.adresseMSS : random.pick(services).idTechPs;
    const pieces = [createDocument(messagerie, modele, date)];
    return {
      ...common,
      sujet: modele.libelle,
      membres: isSent ? [owner, autre] : [autre, owner],
      repliques: [{ texte: '', pieces }],
    };
  }
  if (type in MAILINGS) {
    const { sujet, corps } = random.pick(MAILINGS[type as keyof typeof MAILINGS]);
    // A plain `MSS` is in neither entry and falls back to the colleague drawn above. If the owner
    // sends the mail, this address is the recipient.
    const sender =
      { MSSPatient: patient.adresseMSS, DGS: 'alertes@region.mssante.example' }[type as string] ?? correspondant;
    const isSent = type === 'MSS' && random.chance(0.25);
    return { ...common, sujet, membres: isSent ? [owner, sender] : [sender, owner], repliques: [{ texte: corps }] };
  }

  const { sujet, repliques, sansPatient } = random.pick(TALKS[type as keyof typeof TALKS]);
  const autre = type === 'EchangePatient' ? comptePatient(edition) : correspondant;
  const isFirst = type !== 'EchangePatient' && random.chance(0.5);
  const membres = isFirst ? [owner, autre] : [autre, owner];
  // Some conversations become groups with up to three more members, the same first three of
  // `others` each time. The filter keeps `autre` from being listed twice.
  if (type === 'Conversation' && random.chance(0.3)) membres.push(...others.slice(0, 3).filter((id) => id !== autre));
  const said = repliques.slice(0, random.between(1, repliques.length));
  // The first two members speak in turn, so in a talk of three lines the first member says lines
  // one and three, and further group members stay silent. In a request, the one who opens the talk
  // is the requester. `patient` must follow the spread to clear the patient from `common`.
  return {
    ...common,
    sujet,
    patient: sansPatient ? null : patient,
    membres,
    repliques: said.map((texte, index) => ({ texte, de: membres[index % 2] })),
    intervalle: random.between(2, 300) * MINUTE,
    sollicitation:
      type === 'TeleExpertise' || type === 'DemandeAppui'
        ? { requerant: membres[0], receveur: membres[1], etat: 'EnCours' }
        : undefined,
  };
}
