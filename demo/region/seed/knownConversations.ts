/*
 * Builds the list of conversations that the demo region starts with, as plain descriptions: type,
 * subject, members, date, state and messages. `describeKnown` first turns the known logins into
 * ids, picks a resource team, and sets up small helpers for patients, mentions and documents; the
 * long list at its end then only combines these. Every date is counted back from `now`, from six
 * minutes to ninety days. The attached pieces are created while the list is being built, with the
 * `messagerie` that the caller hands in, so people, services and patients must exist before the
 * call.
 */
import type { EditionCode } from '@/core/config/types';
import type { Messagerie } from '../messagerie/Messagerie';
import type { People } from '../people';
import { COLLEGUES, COMPTES } from './accounts';
import { createDocument, createNote, createPhotograph } from './documents';
import { CONVOCATIONS, LETTRES, RESULTATS } from './letters';
import type { Patient } from './patients';
import { MINUTE, type Trame } from './plantConversation';
import { comptePatient } from './seed';
import type { Service } from './services';
import { ALERTES_DGS, ECHANGES_PATIENT, MAILS, MAILS_PATIENT } from './talk';
import { typesPiecesOf } from './typesPieces';

/** The subjects of the conversations that testers and tests know. They are in the doctor's inbox in every edition. */
export const SUJETS = {
  /** With his colleague: a mention, a quote, an important message and documents. The last two messages are unread. */
  pansement: 'Pansement du talon',
  /** With five other members; it contains an unanswered question. */
  astreinte: 'Astreinte du week-end',
  /** Has as many messages as the region is told to create. */
  historique: 'Suivi au long cours',
  /** Read and archived. */
  archive: 'Ancien matériel rendu',
  expertise: 'Avis sur une tache du bras',
  appui: 'Organisation des repas du soir',
  /** A conversation of his colleague, in which he doesn't take part. */
  sansLui: 'Remplacement de vendredi',
};

/** Further requests for support, in editions with patient records. They have the forms 2, 3 and 4. */
export const APPUIS_AVEC_FORMULAIRE = {
  etapes: 'Retour à domicile à préparer',
  long: 'Inventaire avant déménagement',
  casse: 'Grille à reprendre',
};

/**
 * What the seed has prepared before known conversations can be described. `describeKnownDocuments`
 * and `describeKnownRequests` take the same object, and each reads just the fields that it needs.
 */
export interface Surroundings {
  /**
   * Not used here to post anything: it is passed on to the functions that create letters,
   * photographs and notes.
   */
  messagerie: Messagerie;
  /**
   * Decides which accounts are looked up, which document types exist and whether requests for
   * support carry a form.
   */
  edition: EditionCode;
  people: People;
  /** Other people of the edition; so are the two following. */
  others: string[];
  /**
   * Must not be empty. Conversations choose patients by position and wrap around at the end, and
   * the patient's mail conversation reads `adresseMSS` from the one it gets.
   */
  patients: readonly Patient[];
  /**
   * Needs at least one entry, because the first service stands in when none is marked as a
   * resource team.
   */
  services: readonly Service[];
  /**
   * The length of the conversation `SUJETS.historique` alone; the others have a fixed number of
   * messages. With 0 that conversation is still described, but without messages.
   */
  messages: number;
  /**
   * The moment from which all dates are counted back, in the same unit as `MINUTE`. Passing a
   * fixed value makes the dates repeatable.
   */
  now: number;
}

/**
 * Derived from `MINUTE`, so that dates and intervals share one unit and can be subtracted from
 * `now` directly.
 */
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/**
 * The long conversation repeats these sentences in turn and adds a running number, which keeps the
 * messages distinct. With six sentences, message 7 is the first sentence again, followed by "(7)".
 */
const LONGUES_REPLIQUES = [
  'Visite faite, rien de particulier.',
  'Merci, à demain.',
  'Tension à 12/7, pouls régulier.',
  'Le pansement est propre, je le refais après-demain.',
  'Bien noté. Pensez au bilan de la fin du mois.',
  'Promenade d’une demi-heure aujourd’hui, avec le sourire.',
];

/**
 * Gives 15 descriptions in the edition VORNE and 18 in the others, which add the three requests
 * from `APPUIS_AVEC_FORMULAIRE`. Read states are set for the doctor alone, through `etats` under
 * his id. Where `nonLus` counts messages that name their sender, change both together: the last
 * two messages about the dressing come from the colleague, and the doctor has two unread.
 */
export function describeKnown(surroundings: Surroundings): Trame[] {
  const { messagerie, edition, people, others, patients, services, messages, now } = surroundings;
  // An unknown login gives an empty id instead of an error. That id would then go on into the
  // members and the keys of `etats`, so the logins in the accounts must match those in `people`.
  const find = (login: string) => people.findLogin(edition, login)?.idTechPs ?? '';
  const medecin = find(COMPTES[edition].medecin.login);
  const collegue = find(COLLEGUES[edition].login);
  const secretaire = find(COMPTES[edition].secretaire.login);
  // The partner in the conversation that the doctor doesn't take part in, so this must never be
  // the doctor himself.
  const tiers = edition === 'VORNE' ? find(COMPTES.VORNE.sansOtp.login) : others[0];
  // The first service marked as a resource team, or else simply the first service. Its id receives
  // the requests for support and also sends a letter and an appointment.
  const equipe = services.find(({ estEquipeRessource }) => estEquipeRessource) ?? services[0];
  const nameOf = (id: string) => people.get(id)?.libelle ?? '';
  const mention = (id: string) => ({ idTechPs: id, nom: nameOf(id) });
  // Takes the third-last and second-last document types of the edition and leaves out the last. Of
  // eight types, these are the ones at positions 5 and 6. At least two types are needed, since the
  // id of both is read.
  const [photographie, autre] = typesPiecesOf(edition).slice(-3);
  // Takes an age, not a date. Callers pass the age of the conversation itself, so a letter in a
  // conversation of four hours ago is dated four hours ago too.
  const document = (modele: (typeof LETTRES)[number], age: number) => createDocument(messagerie, modele, now - age);
  // Wraps around, so that a short list still serves every position: with five patients, position 6
  // gives the patient at position 1. Position 0 is used on purpose in several conversations, which
  // therefore belong to one patient.
  const patientAt = (index: number) => patients[index % patients.length];

  // Members are ids of people or services, but senders from outside stand here with their mail
  // address. The further requests for support derive form and date from their position: the first
  // has form 2 and is 27 hours old, the third has form 4 and is 29 hours old. Form 1 belongs to
  // `SUJETS.appui`, at 26 hours.
  return [
    {
      type: 'Conversation',
      sujet: SUJETS.pansement,
      patient: patientAt(0),
      membres: [collegue, medecin],
      date: now - 6 * MINUTE,
      intervalle: 11 * MINUTE,
      etats: { [medecin]: { nonLus: 2, favorite: true } },
      repliques: [
        { texte: 'Bonjour, le talon est encore rouge ce matin. Je change de pansement ?' },
        { texte: 'Bonjour, oui, passez au modèle épais. Pouvez-vous m’envoyer une photo ?', importance: 'Question' },
        {
          texte: 'La voici, prise à l’instant.',
          cite: 1,
          pieces: [createPhotograph(messagerie, photographie.id, now - 40 * MINUTE)],
        },
        { texte: 'Merci, c’est déjà mieux qu’hier. **On continue ainsi.**' },
        {
          texte: `@tagps_${medecin} la famille demande si la marche est permise.`,
          de: collegue,
          importance: 'Haute',
          mentions: [mention(medecin)],
        },
        {
          texte: 'Et voici la lettre de l’hôpital, avec la liste du matériel.',
          de: collegue,
          pieces: [document(LETTRES[0], 6 * MINUTE), createNote(messagerie, autre.id, now - 6 * MINUTE)],
        },
      ],
    },
    {
      type: 'Conversation',
      sujet: SUJETS.astreinte,
      membres: [medecin, collegue, secretaire, ...others.slice(0, 3)],
      date: now - 50 * MINUTE,
      etats: { [medecin]: { nonLus: 1, aTraiter: true } },
      repliques: [
        { texte: '@tagps_everyone qui peut prendre samedi ?', mentions: [{ idTechPs: 'everyone', nom: 'tous' }] },
        { texte: 'Je prends le matin.' },
        { texte: 'Et moi l’après-midi.', de: others[0] },
        { texte: 'Qui garde le téléphone de nuit ?', de: others[1], importance: 'Question' },
      ],
    },
    {
      type: 'Conversation',
      sujet: SUJETS.historique,
      patient: patientAt(1),
      membres: [medecin, collegue],
      date: now - 3 * HOUR,
      intervalle: 5 * HOUR,
      repliques: Array.from({ length: messages }, (_, index) => ({
        texte: `${LONGUES_REPLIQUES[index % LONGUES_REPLIQUES.length]} (${index + 1})`,
      })),
    },
    {
      type: 'Conversation',
      sujet: SUJETS.archive,
      membres: [medecin, collegue],
      date: now - 90 * DAY,
      etats: { [medecin]: { archivee: true } },
      repliques: [{ texte: 'Le lit est-il rendu ?' }, { texte: 'Oui, ce matin.' }],
    },
    {
      type: 'Conversation',
      sujet: SUJETS.sansLui,
      membres: [collegue, tiers],
      date: now - 20 * MINUTE,
      repliques: [{ texte: 'Peux-tu me remplacer vendredi ?' }, { texte: 'Avec plaisir, note les chouquettes.' }],
    },
    {
      type: 'TeleExpertise',
      sujet: SUJETS.expertise,
      patient: patientAt(2),
      membres: [collegue, medecin],
      date: now - 5 * HOUR,
      sollicitation: { requerant: collegue, receveur: medecin, etat: 'EnCours' },
      etats: { [medecin]: { nonLus: 1 } },
      repliques: [{ texte: 'Bonjour, que pensez-vous de cette tache, stable depuis un an ?' }],
    },
    {
      type: 'DemandeAppui',
      sujet: SUJETS.appui,
      patient: patientAt(3),
      membres: [medecin, equipe.idTechPs],
      date: now - 26 * HOUR,
      sollicitation: {
        requerant: medecin,
        receveur: equipe.idTechPs,
        etat: 'EnCours',
        idFormulaire: edition === 'VORNE' ? undefined : 1,
      },
      repliques: [{ texte: 'Nous cherchons une solution pour les repas.' }, { texte: 'Nous passons mercredi.' }],
    },
    ...Object.values(edition === 'VORNE' ? {} : APPUIS_AVEC_FORMULAIRE).map((sujet, index): Trame => ({
      type: 'DemandeAppui',
      sujet: String(sujet),
      patient: patientAt(0),
      membres: [medecin, equipe.idTechPs],
      date: now - (27 + index) * HOUR,
      sollicitation: { requerant: medecin, receveur: equipe.idTechPs, etat: 'EnCours', idFormulaire: index + 2 },
      repliques: [{ texte: 'Pouvez-vous nous aider ?' }, { texte: 'Oui, merci de remplir le questionnaire.' }],
    })),
    {
      type: 'EchangePatient',
      sujet: ECHANGES_PATIENT[0].sujet,
      patient: patientAt(4),
      membres: [comptePatient(edition), medecin],
      date: now - 2 * HOUR,
      etats: { [medecin]: { nonLus: 1 } },
      repliques: ECHANGES_PATIENT[0].repliques.map((texte) => ({ texte })),
    },
    {
      type: 'Courrier',
      sujet: LETTRES[0].libelle,
      patient: patientAt(0),
      membres: [equipe.idTechPs, medecin],
      date: now - 4 * HOUR,
      etats: { [medecin]: { nonLus: 1 } },
      repliques: [{ texte: '', pieces: [document(LETTRES[0], 4 * HOUR)] }],
    },
    {
      type: 'Courrier',
      sujet: LETTRES[1].libelle,
      patient: patientAt(5),
      membres: [others[1], medecin],
      date: now - 30 * HOUR,
      repliques: [{ texte: '', pieces: [LETTRES[1], LETTRES[0], RESULTATS[1]].map((one) => document(one, 30 * HOUR)) }],
    },
    {
      type: 'Resultat',
      sujet: RESULTATS[0].libelle,
      patient: patientAt(1),
      membres: ['resultats@laboratoire.mssante.example', medecin],
      date: now - 70 * MINUTE,
      etats: { [medecin]: { nonLus: 1 } },
      repliques: [{ texte: '', importance: 'Haute', pieces: [document(RESULTATS[0], 70 * MINUTE)] }],
    },
    {
      type: 'RendezVous',
      sujet: CONVOCATIONS[0].libelle,
      patient: patientAt(2),
      membres: [equipe.idTechPs, medecin],
      date: now - 8 * HOUR,
      repliques: [{ texte: '', pieces: [document(CONVOCATIONS[0], 8 * HOUR)] }],
    },
    {
      type: 'MSS',
      sujet: MAILS[0].sujet,
      patient: patientAt(0),
      membres: ['accueil@clinique.mssante.example', medecin, collegue],
      date: now - 100 * MINUTE,
      etats: { [medecin]: { nonLus: 1 } },
      repliques: [{ texte: MAILS[0].corps, pieces: [document(LETTRES[1], 100 * MINUTE)] }],
    },
    {
      type: 'MSSPatient',
      sujet: MAILS_PATIENT[0].sujet,
      patient: patientAt(6),
      membres: [patientAt(6).adresseMSS, medecin],
      date: now - 9 * HOUR,
      etats: { [medecin]: { nonLus: 1 } },
      repliques: [{ texte: MAILS_PATIENT[0].corps }],
    },
    {
      type: 'DGS',
      sujet: ALERTES_DGS[0].sujet,
      membres: ['alertes@region.mssante.example', medecin, collegue, secretaire],
      date: now - 28 * HOUR,
      repliques: [{ texte: ALERTES_DGS[0].corps, importance: 'Haute' }],
    },
  ];
}
