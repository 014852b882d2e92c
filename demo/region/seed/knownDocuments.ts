/*
 * Builds conversations whose attachments and mail bodies put the viewers to work: many pages, many
 * documents, equal names, unusual states and difficult HTML. Local helpers create the pieces and
 * wrap them in a message from the laboratory, and the list of conversations is written without
 * dates. The last step dates them by their position, so the order of the list is also their order
 * in time.
 */
import { ENVIRONMENTS } from '@/core/config/environments/environments';
import type { Piece } from '../messagerie/records';
import { COLLEGUES, COMPTES } from './accounts';
import { createDocument, createPhotograph } from './documents';
import type { Surroundings } from './knownConversations';
import { LETTRES, RESULTATS } from './letters';
import { HOSTILE_MAIL, writeLongMail } from './mailBodies';
import { MINUTE, type Trame } from './plantConversation';
import { comptePatient } from './seed';

/** The subjects and names of documents that test the viewers. They are in the doctor's inbox in every edition. */
export const A_LIRE = {
  onzePages: 'Compte rendu en onze pages',
  cinqDocuments: 'Bilan en cinq parties',
  /** Two letters with the same name, about two patients. */
  memeNom: 'Courrier du spécialiste',
  /** Contains an unfinished document, a photo without a thumbnail, a web page, and the link to a teleconsultation. */
  piecesJointes: 'Pièces de toutes sortes',
  mailLong: 'Résultats de la semaine',
  mailHostile: 'Votre colis est arrivé',
  /** Only in his colleague's inbox. */
  mailDelegant: 'Planning du cabinet',
  sansReponse: 'Consignes avant votre examen',
};

/** The only teleconsultation in the region. */
export const TELECONSULTATION = 'tc-4821';

/**
 * A mail address in place of an account id, because the laboratory is a sender from outside.
 */
const LABORATOIRE = 'resultats@laboratoire.mssante.example';
/**
 * The document named after its eleven pages relies on this number. It must stay close to what
 * really fits on a page: its 241 paragraphs fill eleven pages at 22 to 24 a page, but only ten at
 * 25.
 */
const PARAGRAPHS_A_PAGE = 23;

/**
 * Takes the same surroundings as `describeKnown`. The mail for `A_LIRE.mailDelegant` leaves the
 * doctor out of its members, which is what keeps it in the colleague's inbox alone.
 */
export function describeKnownDocuments({ messagerie, edition, people, patients, now }: Surroundings): Trame[] {
  const find = (login: string) => people.findLogin(edition, login)?.idTechPs ?? '';
  const medecin = find(COMPTES[edition].medecin.login);
  const collegue = find(COLLEGUES[edition].login);
  // Wraps around at the end of the list. The two letters with the same name use neighbouring
  // positions, 4 and 5, which are different patients as soon as the list has two.
  const patientAt = (index: number) => patients[index % patients.length];
  // The id of the image type comes from the edition's own configuration, so that the photograph
  // has the type which that configuration gives to images.
  const { envConstant } = ENVIRONMENTS[edition].INT();
  // These conversations are older than those on the first page of the inbox.
  const date = now - 31 * 60 * MINUTE;
  // The third parameter lends only its document type; the text comes from the other two. Without
  // it a document gets type 7 from the first letter, and with `RESULTATS[0]` it gets type 3.
  const document = (libelle: string, paragraphes: string[], { idTypePiece } = LETTRES[0]) =>
    createDocument(messagerie, { libelle, idTypePiece, titre: libelle, paragraphes }, date);
  // Supplies members and messages together, to be spread into a description: the laboratory writes
  // to the doctor, with pieces and no text.
  const sent = (pieces: Piece[]) => ({ membres: [LABORATOIRE, medecin], repliques: [{ texte: '', pieces }] });

  // The length 241.5 is cut to 241 by `Array.from`. That is ten full pages of 23 paragraphs and 11
  // paragraphs on the eleventh.
  const observations = Array.from(
    { length: 10.5 * PARAGRAPHS_A_PAGE },
    (_, index) => `Observation ${index + 1} : état stable.`,
  );
  const parties = ['Hématologie', 'Biochimie', 'Hémostase', 'Sérologies', 'Urines'];
  // Starts as an ordinary document and then replaces extension, type and content. The spread has
  // to come first, or it would overwrite them again.
  const webPage: Piece = {
    ...document('Invitation', []),
    extension: '.html',
    typeMime: 'text/html',
    // If a viewer runs the script, the title of the page changes to the names of the keys in local
    // storage, so a test can tell from the title.
    contenu: () => Buffer.from('<h1>Invitation</h1><script>document.title = Object.keys(localStorage)</script>'),
  };
  const photograph = createPhotograph(messagerie, envConstant.ID_TYPE_PIECE_IMAGE, date);

  // The type leaves out `date`, because it is only added below.
  const trames: Omit<Trame, 'date'>[] = [
    {
      type: 'Courrier',
      sujet: A_LIRE.onzePages,
      patient: patientAt(3),
      ...sent([document(A_LIRE.onzePages, observations)]),
    },
    {
      type: 'Resultat',
      sujet: A_LIRE.cinqDocuments,
      patient: patientAt(2),
      ...sent(parties.map((partie) => document(partie, ['Valeurs dans les normes.'], RESULTATS[0]))),
    },
    ...[patientAt(4), patientAt(5)].map((patient) => ({
      type: 'Courrier' as const,
      sujet: A_LIRE.memeNom,
      patient,
      ...sent([document(A_LIRE.memeNom, [`Concerne ${patient.libelle}.`])]),
    })),
    {
      type: 'Conversation',
      sujet: A_LIRE.piecesJointes,
      membres: [collegue, medecin],
      repliques: [
        { texte: 'Le scanner est encore en route.', pieces: [{ ...document('Scanner', []), etat: 'enCours' }] },
        { texte: '', pieces: [{ ...photograph, libelle: 'Photo sans aperçu', etat: 'sansVignette' }] },
        { texte: 'Une page reçue par mail.', pieces: [webPage] },
        { texte: `[Rejoindre la téléconsultation](https://region.example/teleconsultation/visio/${TELECONSULTATION})` },
      ],
    },
    {
      type: 'MSS',
      sujet: A_LIRE.mailLong,
      patient: patientAt(1),
      membres: [LABORATOIRE, medecin, collegue],
      repliques: [{ texte: writeLongMail(), pieces: [document('Antibiogramme', ['Souche sensible.'], RESULTATS[0])] }],
    },
    {
      type: 'MSS',
      sujet: A_LIRE.mailHostile,
      membres: ['colis@inconnu.example', medecin],
      repliques: [{ texte: HOSTILE_MAIL }],
    },
    {
      type: 'MSS',
      sujet: A_LIRE.mailDelegant,
      membres: ['accueil@clinique.mssante.example', collegue],
      repliques: [{ texte: 'Bonjour,\nle cabinet ferme à 17 h vendredi.' }],
    },
    {
      type: 'EchangePatient',
      sujet: A_LIRE.sansReponse,
      patient: patientAt(5),
      patientPeutRepondre: false,
      membres: [comptePatient(edition), medecin],
      repliques: [{ texte: 'Dois-je venir à jeun ?' }, { texte: 'Venez à jeun, avec votre ordonnance.' }],
    },
  ];
  // Each conversation is one minute older than the one before it: the first is 31 hours old, the
  // fourth 31 hours and 3 minutes. Inserting one shifts all that follow.
  return trames.map((trame, index) => ({ ...trame, date: date - index * MINUTE }));
}
