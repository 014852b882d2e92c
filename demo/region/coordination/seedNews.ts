/*
 * Writes the starting news feed of a record. Compact drafts list the items from newest to oldest,
 * and a final pass gives them identifiers, dates and default authors. Authors are stored as
 * numbers, looked up among the known users of the place. The feed also points to a real attachment
 * of the record when a public one exists.
 */
import type { NewsData, PatientNews } from '@/nimbra/services/NewsService.types';
import { DELEGUES } from '../seed/accounts';
import { attachmentsOf } from './attachments';
import type { Dossier } from './dossiers';
import { daysFromNow, nextId, type Place } from './records';
import { knownUser } from './users';

/** A news item as it is stored. Its two users are described when it is read. */
export interface StoredNews extends Omit<PatientNews, 'Creator' | 'ConnectedUser'> {
  /**
   * Must be a date that can be parsed: adding an item later reads it from the newest one to choose
   * a later date.
   */
  ActionDate: string;
  connectedUserId?: number;
  /** The form that it is about. */
  formId?: number;
}

/**
 * The last element overrides the defaults of the finished item. Data may be absent or null, and is
 * stored just as given.
 */
type Draft = [Domaine: string, ActionName: string, Data?: NewsData | null, more?: Partial<StoredNews>];

/**
 * With the 24 drafts before these rounds and the one after, the feed has 51 items.
 */
const ROUNDS = 26;

/** Creates three pages of news with every kind of item, the newest first. */
export function seedNews(place: Place, dossier: Dossier): StoredNews[] {
  const [doctor, nurse] = [knownUser(place, 'medecin'), knownUser(place, 'infirmiere')];
  const byNurse = { CreatorId: Number(nurse.idTechPs), ConnectedUserRole: 'Infirmier référent' };
  const delegates: Partial<Record<string, { login: string }>> = DELEGUES;
  // An edition without a delegate, or whose login isn't found, falls back on the secretary just
  // below.
  const delegate = place.region.people.findLogin(place.edition, delegates[place.edition]?.login);
  const byDelegate = { connectedUserId: Number((delegate ?? knownUser(place, 'secretaire')).idTechPs) };
  // Takes the first public attachment of this record. If there is none, the news item is still
  // created, with its file fields undefined.
  const document = [...attachmentsOf(place).values()].find(
    ({ patientId, record }) => patientId === dossier.id && record.ShareStatus === 'Public',
  )?.record;

  // Category 1 and public sharing are defaults that `more` can replace, as the private note does.
  const note = (Title: string, Text: string, more: Partial<StoredNews>): Draft => [
    'CAHIER_LIAISON',
    'CREATE',
    { Title, Text },
    { CategoryId: 1, ShareStatus: 'Public', ...more },
  ];
  // The order here is the chronology, reversed: the cancelled death report stands before the
  // report it follows in time, and the rounds count down from 26 to 1.
  const drafts: Draft[] = [
    note('Chute à domicile', '<p>Relev&eacute; par sa fille.</p><p><b>TA &lt; 10</b> et pouls &gt; 90.</p>', {
      ...byNurse,
      CategoryId: 2,
      AlertLevelValue: 2,
    }),
    ['DOCUMENT', 'CREATE', { FileKey: document?.FileKey, FileName: document?.FileName, Label: document?.Label }],
    ['DOCUMENT', 'CREATE', { FileKey: 'supprime', FileName: 'doublon.pdf' }, { Invalidated: true }],
    ['CUSTOM_NOTE', 'CREATE', { Text: 'Rappeler la pharmacie : 2*500 mg.' }, byDelegate],
    note('À revoir', 'Reparler de l’entrée en résidence.', { CategoryId: 3, ShareStatus: 'Privé' }),
    note('Pansement', 'Refait tous les deux jours.', {
      AlertLevelValue: 1,
      ShareStatus: 'Partagé',
      SharingUsersIdList: [byNurse.CreatorId],
    }),
    ['CUSTOM_NOTE', 'CREATE', { Text: '<p>Dossier d’aide déposé.</p>' }, { CategoryId: 4, ShareStatus: 'Public' }],
    ['THEME', 'CREATE', { Label: 'Diabète' }],
    ['STEP', 'CLOSE', { Label: 'Demande d’appui' }, byNurse],
    ['EVENEMENT', 'CANCEL', { DateDebut: '12/03/2025 09:30' }],
    ['HABILITATION', 'CREATE', { Name: nurse.libelle }],
    ['HOSPITALIZATION', 'CREATE', { Label: 'Clinique du Grand-Héron' }],
    ['DISCUSSION', 'CREATE', { ObjetDiscussion: 'Retour à domicile', Destinataires: nurse.libelle }],
    ['DEATH_REPORT_CANCEL', 'CANCEL'],
    ['DEATH_REPORT', 'CREATE', { Date: '01/02/2025', Lieu: ' à domicile' }],
    ['IDENTITY', 'UPDATE'],
    ['IDENTIFIER', 'CREATE'],
    ['CONSENTEMENT', 'CREATE'],
    ['BRIS_DE_GLACE', 'AUTHORIZED'],
    ['AUTO_HABILITATION', 'CREATE', null, byNurse],
    ['SRIR_PATIENT', 'ACCEPTED'],
    ['PARCOURS_COMPLEXE', 'REOPEN'],
    ['TELESUIVI', 'ARCHIVE'],
    ['STEP', 'UPDATE', null],
    ...Array.from({ length: ROUNDS }, (_, index) => note(`Passage n° ${ROUNDS - index}`, 'Rien à signaler.', byNurse)),
    ['PATIENT', 'CREATE'],
  ];

  // The first item dates from one day ago, the last from 51 days ago. Identifiers grow in the
  // other direction, so they can't be used to sort by date. `more` comes last so that the nurse
  // can replace the doctor as creator; the delegate sets just the connected user.
  return drafts.map(([Domaine, ActionName, Data, more], index) => ({
    Id: nextId(place),
    Domaine,
    ActionName,
    Data,
    AlertLevelValue: 0,
    Invalidated: false,
    ActionDate: daysFromNow(-1 - index),
    CreationDate: daysFromNow(-1 - index),
    CreatorId: Number(doctor.idTechPs),
    ConnectedUserRole: 'Médecin traitant',
    ...more,
  }));
}
