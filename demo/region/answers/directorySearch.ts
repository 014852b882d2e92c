/*
 * Answers the directory's requests: suggestions while somebody types, the full search, the search
 * among people by name and town, and the change of an email address. Lookups of people and
 * services start from `listEntries`, which keeps to the edition of the acting account, and then
 * filter by words. `present` passes the remaining identifiers to the region's contacts, which
 * describe them for the apps. Suggestions and search depend on each other: `search` compares its
 * location and profession criteria with the identifiers that `queryWhere` and `queryProfession`
 * give out.
 */
import { ProfessionnelClient } from '@/api/v1/ProfessionnelClient';
import type { LieuSuggestion, PsAnnuaireMss, SearchCriteria } from '@/api/v1/ProfessionnelClient.types';
import { createLieuDesert } from '../seed/confreres';
import type { Professionnel } from '../seed/people';
import type { Lieu } from '../seed/places';
import type { Service } from '../seed/services';
import { toAddressPart } from '../seed/text';
import {
  type Answer,
  answer,
  legacyAnswer,
  readActing,
  readFields,
  Refusal,
  type RegionRequest,
  requireTexts,
} from './types';

type Entry = Professionnel | Service;

const SETTINGS = { queryDebounceTimer: 300, LimiteResultatsMobile: 30, LimiteSuggestionsMobile: 8 };
/**
 * A degree of latitude is about 111 km anywhere. A degree of longitude is that long only at the
 * equator, so `keepNear` scales it.
 */
const KILOMETRES_PER_DEGREE = 111;
const TOWN = 'ville';
const PROFESSION = 'profession';

const isPerson = (entry: Entry): entry is Professionnel => 'login' in entry;

/** Whether each word occurs in a text. Accents and capitals don't matter. */
function matches(text: string, words: unknown): boolean {
  const folded = toAddressPart(text);
  // A missing filter becomes an empty text, not the word "undefined". Parts of words count and
  // their order doesn't matter, and an empty word occurs in any text, so it excludes nothing.
  return toAddressPart(String(words ?? ''))
    .split('-')
    .every((word) => folded.includes(word));
}

const describeWho = (entry: Entry) => (isPerson(entry) ? `${entry.libelle} ${entry.profession}` : entry.libelle);
/**
 * The email has to be equal to the whole input, capitals included, unlike the name and profession.
 */
const isCalled = (entry: Entry, words: unknown) =>
  matches(describeWho(entry), words) || (isPerson(entry) && entry.email === words);
/**
 * Serves both as the label shown and as the text searched, so a town, a postcode or a label sent
 * back as it was all match.
 */
const describeWhere = ({ ville, codePostal }: Lieu) => `${ville} (${codePostal})`;
/**
 * A count that is missing, zero or not a number becomes `undefined`, and `slice` then keeps the
 * whole list.
 */
const limit = <One>(all: One[], count: unknown) => all.slice(0, Number(count) || undefined);

function listEntries(request: RegionRequest): Entry[] {
  const { people, seed } = request.region;
  const { edition } = readActing(request);
  return [...people.all, ...seed.services].filter((entry) => entry.edition === edition);
}

/** Describes the results for the apps, and filters experts or resource teams if asked. */
function present(
  { region, edition }: RegionRequest,
  entries: Entry[],
  isExpert: unknown,
  isTeam: unknown,
  count: unknown,
) {
  const suggest = (those: Entry[]) =>
    region.contacts.suggest(
      edition,
      those.map(({ idTechPs }) => idTechPs),
    );
  // The two flags exist only in the description made by the contacts, so each entry is described
  // alone first. It lands in one of the two lists, and this relies on exactly that one coming
  // back.
  const isMeant = (entry: Entry) => {
    const { personnePhysiqueSuggestions, serviceSuggestions } = suggest([entry]);
    const [{ teleExpert, equipeResource }] = [...personnePhysiqueSuggestions, ...serviceSuggestions];
    // Only a strict `true` filters; `false` or nothing lets everyone through. With both set, an
    // entry needs both flags.
    return (isExpert !== true || teleExpert) && (isTeam !== true || equipeResource);
  };
  // The limit comes after the filter. With a count of 8, cutting first could leave fewer than 8
  // experts although more exist.
  const { personnePhysiqueSuggestions, serviceSuggestions } = suggest(limit(entries.filter(isMeant), count));
  return { personnePhysiqueSuggestions, serviceSuggestions };
}

const listProfessions = (request: RegionRequest, words: unknown) =>
  [
    ...new Set(
      listEntries(request)
        .filter(isPerson)
        .map(({ profession }) => profession),
    ),
  ]
    .filter((nom) => matches(nom, words))
    .sort();

function queryWho(request: RegionRequest) {
  const { whoFilter, isExpert, isResourceTeam, count } = readFields(request);
  const entries = listEntries(request).filter((entry) => isCalled(entry, whoFilter));
  // The count limits the people and services, but not the professions.
  return {
    texteSuggestions: listProfessions(request, whoFilter),
    ...present(request, entries, isExpert, isResourceTeam, count),
  };
}

function queryWhere(request: RegionRequest): LieuSuggestion[] {
  const { whereFilter, count } = readFields(request);
  const { lieux } = request.region.seed;
  const found = [...lieux, createLieuDesert(lieux)].filter((lieu) => matches(describeWhere(lieu), whereFilter));
  return limit(found, count).map((lieu) => {
    const { codeInsee: id, latitude, longitude } = lieu;
    return { id, type: TOWN, nom: describeWhere(lieu), latitude, longitude };
  });
}

function queryProfession(request: RegionRequest) {
  const { professionFilter, count } = readFields(request);
  // The identifier is the folded name, the form in which `meets` compares a profession.
  return limit(listProfessions(request, professionFilter), count).map((nom) => ({
    id: toAddressPart(nom),
    type: PROFESSION,
    nom,
  }));
}

/**
 * Reads "<latitude>|<longitude>|<kilometres>", and keeps the people who work within that distance, the nearest first.
 */
function keepNear(entries: Entry[], near: unknown): Entry[] {
  const [latitude, longitude, radius] = String(near).split('|').map(Number);
  // A missing part is `undefined` and a word is `NaN`; neither is finite, so both are refused
  // before any distance is worked out.
  if (![latitude, longitude, radius].every(Number.isFinite)) throw new Refusal(400, { Message: 'Position illisible.' });
  // Treats the area as flat, which is enough for short distances. At latitude 60 the cosine is
  // 0.5, so an entry one degree further east is 111 × 0.5 = 55.5 km away.
  const distanceOf = ({ adresse }: Entry) =>
    KILOMETRES_PER_DEGREE *
    Math.hypot(adresse.latitude - latitude, (adresse.longitude - longitude) * Math.cos((latitude * Math.PI) / 180));
  // `filter` makes a new array, so the sort leaves the caller's order alone. An entry exactly at
  // the radius is kept.
  return entries
    .filter((entry) => distanceOf(entry) <= radius)
    .sort((one, other) => distanceOf(one) - distanceOf(other));
}

/**
 * Whether an entry meets a criterion. A chosen town is checked by `location` instead, because a widened
 * search still names it here.
 */
function meets(entry: Entry, { criteriaType, criteriaValue }: SearchCriteria): boolean {
  if (criteriaType === 'nomprenom') return isCalled(entry, criteriaValue);
  if (criteriaType === 'locationlabel') return matches(describeWhere(entry.adresse), criteriaValue);
  // Criteria of other types are met by default. A service has no profession, so a profession
  // criterion excludes it.
  return criteriaType !== PROFESSION || (isPerson(entry) && toAddressPart(entry.profession) === criteriaValue);
}

function search(request: RegionRequest) {
  const { whoFilter, location, locationNear, searchIdTech, searchCriterias, isExpert, isEquipeResource, count } =
    readFields(request);
  const criterias = Array.isArray(searchCriterias) ? (searchCriterias as SearchCriteria[]) : [];
  // With `searchIdTech`, `whoFilter` holds an exact identifier, and the location and criteria are
  // skipped. The distance and the expert and team flags still apply afterwards.
  const isMeant = (entry: Entry) =>
    searchIdTech === true
      ? entry.idTechPs === whoFilter
      : isCalled(entry, whoFilter) &&
        (!location || entry.adresse.codeInsee === location) &&
        criterias.every((criteria) => meets(entry, criteria));
  const found = listEntries(request).filter(isMeant);
  // Sorting by distance comes before the limit in `present`, so the nearest entries are the ones
  // that survive it.
  return present(request, locationNear ? keepNear(found, locationNear) : found, isExpert, isEquipeResource, count);
}

function searchMss(request: RegionRequest): PsAnnuaireMss[] {
  const { nomPrenom, ville, cp, maxResult } = readFields(request);
  // Someone without a `fiche` is kept. The town is matched by words, the postcode only as a whole.
  const found = listEntries(request)
    .filter(isPerson)
    .filter(
      ({ fiche, libelle, adresse }) =>
        !fiche?.sansMss &&
        matches(libelle, nomPrenom) &&
        matches(adresse.ville, ville) &&
        (!cp || adresse.codePostal === cp),
    );
  return limit(found, maxResult).map(
    ({ idTechPs, idNational, idCarte, nom, prenom, profession, adresse, emailMSS, email, mobile }) => ({
      idTechPs,
      idCarte,
      prenom,
      emailMSS,
      email,
      adeli: null,
      rpps: idNational,
      nomNaissance: nom,
      profession: { nom: profession },
      ville: adresse.ville,
      adresse: adresse.voie,
      telephoneMobile: mobile,
    }),
  );
}

function readTarget(request: RegionRequest, id: string): Entry {
  // An identifier from another edition isn't in this list, so it gets the same 404 as an unknown
  // one.
  const entry = listEntries(request).find(({ idTechPs }) => idTechPs === id);
  if (!entry) throw new Refusal(404, { Message: 'Ce professionnel est inconnu des annuaires.' });
  return entry;
}

function updateEmail(request: RegionRequest) {
  const { idTechPsCible, email } = requireTexts(request, 'idTechPsCible', 'email');
  if (!email.includes('@')) throw new Refusal(400, { Message: 'Cette adresse n’est pas valide.' });
  // `readTarget` runs before `setEmail` is called, so an unknown target is refused with nothing
  // changed.
  request.region.contacts.setEmail(readTarget(request, idTechPsCible).idTechPs, email);
  return true;
}

const { operations } = ProfessionnelClient;

export const directorySearchAnswers: Answer[] = [
  answer('securedServices', operations.getModuleRecherchePSSettings, () => SETTINGS),
  answer('securedServices', operations.queryWho, queryWho),
  answer('securedServices', operations.queryWhere, queryWhere),
  answer('securedServices', operations.queryProfession, queryProfession),
  answer('securedServices', operations.searchPPAndServices, search),
  answer('securedServices', operations.getListFindPsMssByCriteria, searchMss),
  legacyAnswer('securedServices', 'POST', '/api/Professionnel/UpdatePSEmailInZervAndInAswithSynchro', updateEmail),
  // Nothing has to be created: an entry of the national directory can get messages as it is.
  legacyAnswer('securedServices', 'POST', '/api/Professionnel/CreatePsOnTheFly', (request) => ({
    IdTechPs: readTarget(request, requireTexts(request, 'IdTechPs').IdTechPs).idTechPs,
  })),
];
