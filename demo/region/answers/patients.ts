/*
 * Answers requests about patients: searching, reading, distances, and who follows whom. Patients
 * come from the seed and are narrowed to one edition, while the follow lists live in
 * `region.state.suivis`, one map for each account from a patient's `ippr` to the identifier of
 * that follow. `followedBy` creates such a map when it is first needed, so even a request that
 * only reads can add to the state. `describe` removes the internal fields before a patient is
 * sent.
 */
import { ActeurDossierPatientClient } from '@/api/v1/ActeurDossierPatientClient';
import { DravoClient } from '@/api/v1/DravoClient';
import { PatientsClient } from '@/api/v2/PatientsClient';
import type { PatientFileActive } from '@/api/v2/PatientsClient.types';
import { fold } from '../messagerie/search';
import type { Region } from '../region';
import { FOLLOWED_AT_START, type Patient } from '../seed/patients';
import type { Professionnel } from '../seed/people';
import { readReached } from './access';
import { type Answer, answer, readActing, readFields, Refusal, type RegionRequest } from './types';

const MOST = 50;
const METRES_BY_DEGREE = 111_200;

const patientsOf = ({ seed }: Region, { edition }: Professionnel) =>
  seed.patients.filter((patient) => patient.edition === edition);

/**
 * Returns the stored map itself, not a copy: `follow` and `unfollow` change the state through it.
 * A new account starts with the first patients of its edition.
 */
function followedBy(region: Region, account: Professionnel): Map<string, number> {
  const { suivis } = region.state;
  let followed = suivis.get(account.idTechPs);
  if (!followed) {
    const messagerie = region.messagerieOf(account.edition);
    const patients = patientsOf(region, account).slice(0, FOLLOWED_AT_START);
    followed = new Map(patients.map(({ ippr }) => [ippr, messagerie.nextId()]));
    // Storing the map keeps the identifiers stable. Otherwise each call would number the follows
    // anew, and `unfollow` couldn't find the one that an app was given.
    suivis.set(account.idTechPs, followed);
  }
  return followed;
}

function describe(patient: Patient): PatientFileActive {
  // Fields are removed by name and the rest passes through, so a new internal field of `Patient`
  // has to be added here or the apps will receive it.
  const { edition: _edition, ins: _ins, adresse: _adresse, adresseMSS: _mss, ...known } = patient;
  const { aDesIntervenants: _intervenants, aUnComptePortail: _portail, sansConsentement: _sans, ...told } = known;
  return told;
}

export function readPatient({ region, edition }: RegionRequest, ippr: unknown): Patient {
  // Compares as text, because the identifier may come from a JSON body as a number. A patient of
  // another edition counts as unknown.
  const patient = region.seed.patients.find((one) => one.edition === edition && one.ippr === String(ippr));
  if (!patient) throw new Refusal(404, { message: 'Patient inconnu.' });
  return patient;
}

export const hasPortalAccount = ({ state }: Region, { ippr, aUnComptePortail = false }: Patient): boolean =>
  aUnComptePortail || state.comptesPortail.has(ippr);

/** The distances to patients, as the crow flies. An unknown patient has none. */
function listDistances({ region, person, parameters }: RegionRequest) {
  const [latitude, longitude] = [Number(parameters.latitude), Number(parameters.longitude)];
  // The sum is `NaN` as soon as one of the two is, which also covers a missing parameter.
  if (Number.isNaN(latitude + longitude)) throw new Refusal(400, { message: 'Position invalide.' });
  const addresses = new Map(patientsOf(region, person).map(({ ippr, adresse }) => [ippr, adresse]));
  // Keeps the order of the request. Empty segments are dropped, so "12,,34" gives two results.
  return (parameters.listeIpprs ?? '')
    .split(',')
    .filter(Boolean)
    .map((ippr) => {
      const home = addresses.get(ippr);
      if (!home) return { ippr, distance: null };
      // Degrees of longitude shrink with the cosine of the latitude. A home 0.01 degrees due north
      // is 0.01 × 111,200 = 1,112 metres away.
      const east = (home.longitude - longitude) * Math.cos((latitude * Math.PI) / 180);
      return { ippr, distance: Math.hypot(home.latitude - latitude, east) * METRES_BY_DEGREE };
    });
}

function listFileActive(request: RegionRequest) {
  const { region, parameters } = request;
  const account = readReached(request, parameters.idTechPsCible);
  const followed = followedBy(region, account);
  const patients = patientsOf(region, account);
  return {
    suivis: patients.filter(({ ippr }) => followed.has(ippr)).map(describe),
    derniersConsultes: patients.slice(5, 10).map(describe),
  };
}

function search(request: RegionRequest) {
  const { region, parameters } = request;
  const account = readActing(request);
  const words = fold(parameters.motsClefs).split(/\s+/).filter(Boolean);
  // Each word has to occur somewhere in the names or the identifier, in any order. Patients
  // without consent are left out here, so they don't count towards the limit below.
  const found = patientsOf(region, account).filter(({ prenom, nomUsuel, nomNaissance, ippr, sansConsentement }) => {
    const text = fold(`${prenom} ${nomUsuel} ${nomNaissance} ${ippr}`);
    return !sansConsentement && words.every((word) => text.includes(word));
  });
  // Without words `every` would accept everybody, so an empty search is refused. Too many results
  // are refused too, not cut: with `maxResult` at 20, 20 patients are returned and 21 are an
  // error.
  if (words.length === 0 || found.length > Math.min(MOST, Number(parameters.maxResult))) {
    throw new Refusal(400, { message: 'Trop de patients correspondent à votre recherche. Merci de la préciser.' });
  }
  const followed = followedBy(region, account);
  // Following a patient takes precedence: a followed patient who also has other caregivers is
  // still "Habilite".
  return found.map((patient) => ({
    ...describe(patient),
    psHabiliteIntervenant: followed.has(patient.ippr) ? 'Habilite' : patient.aDesIntervenants ? 'Intervenant' : 'Autre',
  }));
}

function read(request: RegionRequest): PatientFileActive {
  const patient = patientsOf(request.region, readActing(request)).find(({ ippr }) => ippr === request.parameters.ippr);
  if (!patient) throw new Refusal(404, { message: 'Patient inconnu.' });
  return describe(patient);
}

function follow(request: RegionRequest): null {
  const { region } = request;
  const { ippr } = readFields(request);
  const account = readActing(request);
  if (!patientsOf(region, account).some((patient) => patient.ippr === String(ippr))) {
    throw new Refusal(404, { message: 'Patient inconnu.' });
  }
  // Following again replaces the identifier, and the earlier one no longer ends the follow.
  followedBy(region, account).set(String(ippr), region.messagerieOf(account.edition).nextId());
  return null;
}

function unfollow(request: RegionRequest): null {
  const { idActeur } = readFields(request);
  const followed = followedBy(request.region, readActing(request));
  // The map is keyed by patient, so the identifier has to be searched for among the values. An
  // unknown one changes nothing and is still accepted. A `Map` allows deleting while it is being
  // iterated.
  for (const [ippr, id] of followed) if (String(id) === String(idActeur)) followed.delete(ippr);
  return null;
}

/** The accounts that follow a patient: among the edition's known ones, and those that have asked for his list. */
function listActors(request: RegionRequest) {
  const { region, edition, parameters } = request;
  // The first filter has to come before `followedBy`, which would otherwise create a starting list
  // for every account of the edition and turn them all into followers of the first patients.
  return region.people.all
    .filter(
      (person) => person.edition === edition && (person.particularite || region.state.suivis.has(person.idTechPs)),
    )
    .filter((person) => followedBy(region, person).has(parameters.ippr))
    .map(({ idTechPs }) => ({ idTechPs }));
}

/**
 * The `idActeurPatient` given out with the followed patients is the value that `unfollow` expects
 * back as `idActeur`.
 */
export const patientAnswers: Answer[] = [
  answer('securedServices', PatientsClient.operations.getPatientsParPS, listFileActive),
  answer('securedServices', DravoClient.operations.getListePatientsParMotsClefs, search),
  answer('securedServices', DravoClient.operations.getListeDistancePatients, listDistances),
  answer('securedServices', PatientsClient.operations.verifyQslAccount, (request) =>
    hasPortalAccount(request.region, readPatient(request, request.parameters.ippr)),
  ),
  answer('securedServices', DravoClient.operations.getPatient, read),
  answer('securedServices', ActeurDossierPatientClient.operations.getPatientsSuivisParProfessionnel, (request) =>
    [...followedBy(request.region, readActing(request))].map(([ippr, idActeurPatient]) => ({ ippr, idActeurPatient })),
  ),
  answer('securedServices', ActeurDossierPatientClient.operations.getListeActeursPatientsByIppr, listActors),
  answer('securedServices', ActeurDossierPatientClient.operations.ajouterActeurPatientPS, follow),
  answer('securedServices', ActeurDossierPatientClient.operations.supprimerActeurPatientPS, unfollow),
];
