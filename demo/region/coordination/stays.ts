/*
 * Seeds three hospital stays for the patient with the complete record: one to come, one under way
 * without an end, and one that is over. Each stay names its hospital only by organizationId, so
 * the label has to be looked up in freeOrganizationsOf.
 */
import { knownDossier } from './dossiers';
import { freeOrganizationsOf } from './freeOrganizations';
import { daysFromNow, nextId, type Place, recordsOf } from './records';
import { knownUser } from './users';

/** The author of stays that a hospital's own system has sent. */
export const FEED_USER = { Id: -1, FullName: 'Flux hospitalier' };

type Authors = readonly [account: number, connected: number];

export interface StoredStay {
  Id: number;
  patientId: number;
  StartDate: string;
  EndDate: string | null;
  Commentaire: string | null;
  organizationId: number;
  createdBy: Authors;
  updatedBy?: Authors;
}

function seedStays(place: Place): StoredStay[] {
  const dossier = knownDossier(place, 'complet');
  if (!dossier) return [];
  const [doctor, secretary] = [knownUser(place, 'medecin'), knownUser(place, 'secretaire')].map(({ idTechPs }) =>
    Number(idTechPs),
  );
  // from and to count days from today. The test is for null and not for a falsy value, so a stay
  // with to = 0 would end today instead of staying open.
  const stay = (Label: string, from: number, to: number | null, createdBy: Authors, Commentaire: string | null) => {
    const organizationId = nextId(place);
    // Registered under the same identifier that the stay stores; without this entry its hospital
    // would have no label.
    freeOrganizationsOf(place).set(organizationId, { Id: organizationId, Label });
    return {
      Id: nextId(place),
      patientId: dossier.id,
      organizationId,
      createdBy,
      Commentaire,
      StartDate: daysFromNow(from),
      EndDate: to === null ? null : daysFromNow(to),
    };
  };
  return [
    stay('Centre de rééducation des Trois-Lunes', 20, 41, [doctor, secretary], 'Chambre réservée.'),
    stay('Hospitalisation à domicile du Val-Brumeux', -3, null, [doctor, doctor], 'Perfusions matin et soir.'),
    stay('Clinique du Grand-Héron', -60, -52, [FEED_USER.Id, FEED_USER.Id], null),
  ];
}

/** The hospital stays of all files, by identifier. */
export const staysOf = recordsOf((place) => new Map(seedStays(place).map((stay) => [stay.Id, stay])));
