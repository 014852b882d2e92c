/*
 * Answers directory requests: favorites, recent contacts, presence, absences and reception
 * preferences. Favorites and recents are gathered as ids, turned into suggestions by
 * region.contacts and narrowed by keep. Favorites and preferences are held in region.state, where
 * the first read of an account's favorites also creates them. Handlers that name another account
 * go through readReached, while an absence can be changed only by the person it concerns.
 */
import type { InfosStatutPs, PsSuggestionLists } from '@/api/professionnel.types';
import { ProfessionnelClient } from '@/api/v1/ProfessionnelClient';
import type { PreferencesReception } from '@/api/v1/ProfessionnelClient.types';
import { ProfessionnelClient as Professionnels } from '@/api/v2/ProfessionnelClient';
import type { AbsencePs } from '@/api/v2/ProfessionnelClient.types';
import type { EditionCode } from '@/core/config/types';
import { groupesOf } from '../groupes';
import type { Region } from '../region';
import type { Professionnel } from '../seed/people';
import { createRandom } from '../seed/random';
import { comptePatient } from '../seed/seed';
import { readReached } from './access';
import { type Answer, answer, legacyAnswer, readActing, readFields, Refusal, type RegionRequest } from './types';

/**
 * Returned for an account that has saved no preferences. Saving stores a separate object, so these
 * defaults remain unchanged.
 */
const RECEPTIONS: PreferencesReception = {
  receptionConversation: true,
  receptionTeleExpertise: true,
  receptionDemandeAppui: true,
  receptionCourrier: true,
  receptionMSS: true,
  receptionResultat: true,
  receptionRendezVous: true,
  receptionEchangePatient: true,
  receptionDGS: true,
};

/**
 * Anything but an array counts as an empty list, so a malformed request gets no results rather
 * than a refusal.
 */
const readIds = (value: unknown) => (Array.isArray(value) ? value.map(String) : []);

/**
 * Returns the stored Set itself, so setFavorite can change it without writing it back. The
 * starting favorites are drawn once; after that the stored Set is used, even if the user has
 * emptied it.
 */
function favoritesOf({ seed, state }: Region, { idTechPs, edition }: Professionnel): Set<string> {
  let favoris = state.favoris.get(idTechPs);
  if (!favoris) {
    // Seeding with the account's id ties the draw to the account rather than to the order in which
    // accounts are read.
    const random = createRandom(`favoris ${idTechPs}`);
    const pickFrom = (list: readonly { idTechPs: string; edition: EditionCode }[], count: number) => {
      // Keeps to the account's own edition and leaves the account out, so nobody starts as their
      // own favorite.
      const own = list.filter((one) => one.edition === edition && one.idTechPs !== idTechPs);
      return Array.from({ length: count }, () => random.pick(own).idTechPs);
    };
    // The draws are independent and the Set merges repeats, so an account starts with at most
    // seven favorites, possibly fewer. Both draws share one generator, so changing the first count
    // also changes which services are picked.
    favoris = new Set([...pickFrom(seed.professionnels, 5), ...pickFrom(seed.services, 2)]);
    state.favoris.set(idTechPs, favoris);
  }
  return favoris;
}

/** The people to whom the account last wrote, the latest first. */
function recentsOf({ messagerieOf }: Region, { idTechPs, edition }: Professionnel): string[] {
  // A Set keeps the place of the first occurrence, so the order of the inbox rows carries over.
  // For account A, rows with members [A, B] and [C, A] give [B, C].
  const members = new Set(
    messagerieOf(edition)
      .inboxOf(idTechPs)
      .rows.flatMap(({ conversation }) => conversation.membres),
  );
  members.delete(idTechPs);
  return [...members];
}

/** Filters the results: "Expert" and "EquipeRessource" keep those who answer such requests. */
function keep({ personnePhysiqueSuggestions, serviceSuggestions, ...rest }: PsSuggestionLists, filter: unknown) {
  // Any other filter value, or none, keeps everyone. A missing flag counts as no. Groups travel in
  // rest and aren't filtered.
  const isMeant = ({ teleExpert, equipeResource }: { teleExpert?: boolean; equipeResource?: boolean }) =>
    (filter !== 'Expert' || teleExpert === true) && (filter !== 'EquipeRessource' || equipeResource === true);
  return {
    ...rest,
    personnePhysiqueSuggestions: personnePhysiqueSuggestions.filter(isMeant),
    serviceSuggestions: serviceSuggestions.filter(isMeant),
  };
}

function listFavorites(request: RegionRequest): PsSuggestionLists {
  const { region, edition } = request;
  const { IdTechPsIdentifie, Filter } = readFields(request);
  const account = readReached(request, IdTechPsIdentifie);
  const groupeSuggestions = groupesOf(region, account).map(({ nom, description, membres }) => {
    const { personnePhysiqueSuggestions: membresPP, serviceSuggestions: membresPM } = region.contacts.suggest(
      edition,
      membres,
    );
    return { nom, description, membresPP, membresPM };
  });
  // groupeSuggestions comes after the spread so that it replaces any such field in the
  // suggestions.
  return keep({ ...region.contacts.suggest(edition, [...favoritesOf(region, account)]), groupeSuggestions }, Filter);
}

function listRecents(request: RegionRequest): PsSuggestionLists {
  const { region, edition } = request;
  const { IdTechPsIdentifie, Filter, Quantite } = readFields(request);
  const account = readReached(request, IdTechPsIdentifie);
  // An account can be reachable without its discussions being open to the connected person. In
  // that case the recents are empty instead of refused.
  const isShared = region.people.discussionsOf(request.person).includes(account);
  const recents = isShared ? recentsOf(region, account) : [];
  // Filtering comes before the cut; the other way round, a filtered list could come out shorter
  // than Quantite although more matches exist.
  const { personnePhysiqueSuggestions, serviceSuggestions } = keep(region.contacts.suggest(edition, recents), Filter);
  // People and services are each cut to this count, so the answer can hold twice as many. A
  // missing Quantite gives NaN, which slice treats as 0, so both lists are empty.
  const count = Number(Quantite);
  return {
    personnePhysiqueSuggestions: personnePhysiqueSuggestions.slice(0, count),
    serviceSuggestions: serviceSuggestions.slice(0, count),
    groupeSuggestions: [],
  };
}

function setFavorite(request: RegionRequest): null {
  const { idTechPsDestinataire, isFavori } = readFields(request);
  const favoris = favoritesOf(request.region, readActing(request));
  // Only the boolean true adds; any other value removes. The id is made a string because the Set
  // holds strings, and a number would never match.
  if (isFavori === true) favoris.add(String(idTechPsDestinataire));
  else favoris.delete(String(idTechPsDestinataire));
  return null;
}

/**
 * Tells the presence of the edition's own professionals and services. Services count as active: somebody
 * reads their inbox every day.
 */
function listPresence(request: RegionRequest): InfosStatutPs[] {
  const { people, presence, seed } = request.region;
  // Answers follow the order of the ids asked. Unknown ids and those of another edition are
  // skipped without an error.
  return readIds(readFields(request).idsTechPS).flatMap((id) => {
    const isService = seed.services.some(({ idTechPs, edition }) => idTechPs === id && edition === request.edition);
    // The first ten characters of the ISO text are the day alone, in UTC.
    if (isService) return [{ idTechPS: id, derniereConsultationMessagerie: new Date().toISOString().slice(0, 10) }];
    const person = people.get(id);
    return person?.edition === request.person.edition ? [presence.describe(person)] : [];
  });
}

function setAbsence(request: RegionRequest, absence: AbsencePs | null): null {
  const { region, person, parameters } = request;
  if (parameters.idTechPs !== person.idTechPs) throw new Refusal(403, { Message: 'Ce compte n’est pas le vôtre.' });
  // The negated comparison also refuses dates that can't be parsed, since comparing NaN is false;
  // testing for start >= end would let them through. Equal dates are refused too. A null absence
  // skips the test and is passed on to remove the current one.
  if (absence && !(Date.parse(absence.DateDebutAbsence) < Date.parse(absence.DateFinAbsence))) {
    throw new Refusal(400, { Message: 'Une absence se termine après son début.' });
  }
  region.presence.setAbsence(person, absence);
  return null;
}

/** The account whose preferences are meant. */
const readTarget = (request: RegionRequest, id: unknown) => readReached(request, id).idTechPs;

export const directoryAnswers: Answer[] = [
  answer('securedServices', ProfessionnelClient.operations.getFavorisFromAnnuaire, listFavorites),
  answer('securedServices', ProfessionnelClient.operations.getRecentsFromAnnuaire, listRecents),
  answer('securedServices', ProfessionnelClient.operations.setPsFavori, setFavorite),
  answer('securedServices', ProfessionnelClient.operations.getInfosStatut, listPresence),
  answer('securedServices', ProfessionnelClient.operations.getPSFromAnnuaire, (request) =>
    request.region.contacts.suggest(request.person.edition, readIds(readFields(request).idsTechPs)),
  ),
  answer('securedServices', Professionnels.operations.setAbsence, (request) =>
    setAbsence(request, request.body as AbsencePs),
  ),
  answer('securedServices', Professionnels.operations.removeAbsence, (request) => setAbsence(request, null)),
  answer('securedServices', ProfessionnelClient.operations.getPreferencesKalyra, (request) => {
    const id = readTarget(request, request.parameters.idTechPsCible);
    return request.region.state.receptions.get(id) ?? RECEPTIONS;
  }),
  answer('securedServices', ProfessionnelClient.operations.setPreferencesKalyra, (request) => {
    const { idTechPsCible, preferences } = readFields(request);
    // A copy is stored, so the saved preferences don't share their top level with the request
    // body.
    const saved = { ...(preferences as PreferencesReception) };
    // readTarget runs before set, so nothing is stored when the account can't be reached.
    request.region.state.receptions.set(readTarget(request, idTechPsCible), saved);
    return saved;
  }),
  legacyAnswer('securedServices', 'GET', '/api/Professionnel/GetPatientHimself', ({ person }) => ({
    IdTechPs: comptePatient(person.edition),
    Libelle: 'Patient',
  })),
];
