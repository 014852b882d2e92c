/*
 * Searches the patient files and pages what it finds. The generator findDossiers walks the sorted
 * files, drops the hidden ones and those closed to the account, and yields those that meet the
 * criteria asked for. searchPage stops drawing once its page is full, while the search by name
 * takes everything. The places listed at the end get their ids by position, and the geographic
 * criterion relies on that numbering.
 */
import type { PatientSearchAnswer } from '@/nimbra/services/PatientService.types';
import { accessOf, circleOf, describeEntry, isCurrent } from '../../coordination/circles';
import { describePatient, type Dossier, ORDERS, sortDossiers } from '../../coordination/dossiers';
import { organizationIdOf, structuresOf } from '../../coordination/users';
import { fold } from '../../messagerie/search';
import { type Answer, coordinationAnswer, type RegionRequest } from '../types';
import { guardAccount, refusal } from './guard';

type Text = string | null | undefined;

/** Whether every typed word occurs in one of the texts. */
export function holdsWords(typed: Text, ...texts: Text[]): boolean {
  // The texts are joined, so the words may come from different names and in another order. They
  // match as parts of words: "an le" is found in "lea jean". Missing texts are joined as nothing,
  // not as the word "null".
  const text = fold(texts.join(' '));
  return fold(typed ?? '')
    .split(/\s+/)
    .every((word) => text.includes(word));
}

const membersOf = (request: RegionRequest, dossier: Dossier) => circleOf(request, dossier).filter(isCurrent);

/**
 * The result counts as truthy or falsy, which lets showOnlyDeceased simply return a date.
 */
type Criterion = (dossier: Dossier, value: string, request: RegionRequest) => unknown;

const byNames: Criterion = ({ identity: { LastName, BirthLastName, FirstName, BirthFirstName } }, value) =>
  holdsWords(value, LastName, BirthLastName, FirstName, BirthFirstName);

/** The criteria by parameter. An empty one, or "false", isn't applied. */
const CRITERIA: Record<string, Criterion> = {
  name: byNames,
  query: byNames,
  // For the first page the search bar sends its text as `lastName`, for the next ones as
  // `name`: both must find the same.
  lastName: byNames,
  firstName: ({ identity }, value) => holdsWords(value, identity.FirstName, identity.BirthFirstName),
  // Only the first ten characters, the day without its time, are compared. A file without a birth
  // date doesn't match.
  birthDate: ({ identity }, value) => identity.BirthDate?.slice(0, 10) === value,
  sex: ({ identity }, value) => identity.Sex === value,
  patientId: ({ id }, value) => id === Number(value),
  regionalId: ({ identity }, value) => identity.RegionalId === value,
  externalId: ({ identity }, value) => identity.ExternalId === value,
  identityStatus: ({ identity }, value) => identity.IdentityStatus === value,
  medicalThemeId: ({ themeIds }, value) => themeIds.includes(Number(value)),
  statusTypeId: ({ statusTypeIds }, value) => statusTypeIds.includes(Number(value)),
  centerId: ({ centerIds }, value) => centerIds.includes(Number(value)),
  // One and the same structure must have the postal code and be among the centres of the file.
  centerZipCode: ({ centerIds }, value, request) =>
    structuresOf(request).some((one) => one.adresse.codePostal === value && centerIds.includes(organizationIdOf(one))),
  // Ids start at 1, as admin_getGeographicArea numbers the places: the value "3" reads lieux[2].
  geographicAreaListId: ({ addresses }, value, { region }) =>
    addresses.some(({ CodeInsee }) => CodeInsee === region.seed.lieux[Number(value) - 1]?.codeInsee),
  // The region has no care pathways.
  parcoursTypeId: () => false,
  centreSoinsUserId: (dossier, value, request) =>
    membersOf(request, dossier).some(({ UserId }) => UserId === Number(value)),
  patientHabilitationRoleId: (dossier, value, request) =>
    membersOf(request, dossier).some(({ Roles }) => Roles?.some(({ Id }) => Id === Number(value))),
  professionalName: (dossier, value, request) =>
    membersOf(request, dossier).some((entry) => holdsWords(value, describeEntry(request, entry).Name)),
  showOnlyAlerts: ({ hasTasks }) => hasTasks,
  showOnlyFavorites: ({ favoriteOf }, _value, { person }) => favoriteOf.has(person.idTechPs),
  showOnlyDeceased: ({ identity }) => identity.DeathDate || identity.DeathDeclarationDate,
};

/** The files that the account may open, in the order asked for. They are found one by one: a page ends the search. */
function* findDossiers(request: RegionRequest): Generator<Dossier> {
  const { parameters } = request;
  // The body of a generator starts with the first draw, so this refusal is thrown in the caller's
  // loop and not where findDossiers is called.
  const order = ORDERS.find((name) => name === (parameters.orderBy ?? 'LastUpdateDate'));
  if (!order) throw refusal(400, 'Ce tri est inconnu.');
  // Only names listed in CRITERIA are looked up, so other parameters, such as page, don't narrow
  // the search.
  const asked = Object.entries(CRITERIA).filter(([name]) => parameters[name] && parameters[name] !== 'false');
  const account = guardAccount(request);
  for (const dossier of sortDossiers(request, order, parameters.ascending === '1')) {
    const { IsConsenting, IsArchived } = dossier.identity;
    // Archived and current files don't mix: the parameter picks one group or the other. Only an
    // explicit false in IsConsenting hides a file; a missing value doesn't.
    const isShown = IsConsenting !== false && Boolean(IsArchived) === (parameters.showOnlyArchivedPatients === 'true');
    if (!isShown || !accessOf(request, dossier, account)) continue;
    if (asked.every(([name, isMet]) => isMet(dossier, parameters[name], request))) yield dossier;
  }
}

const describeAll = ({ person }: RegionRequest, dossiers: Dossier[]) =>
  dossiers.map((dossier) => describePatient(dossier, person.idTechPs));

function searchPage(request: RegionRequest): PatientSearchAnswer {
  const [page, limit] = [Number(request.parameters.page), Number(request.parameters.limit)];
  // A missing parameter becomes NaN and is refused too. Zero or a fraction would upset the stop
  // condition and the slice below.
  if (![page, limit].every((value) => Number.isInteger(value) && value > 0)) throw refusal(400, 'Page invalide.');
  const dossiers: Dossier[] = [];
  // push returns the new length, so the loop ends right after the last file of the page. Page 3
  // with a limit of 20 stops at 60 files, and slice(40) keeps the last 20. With 45 matches the
  // files run out first and 5 remain.
  for (const dossier of findDossiers(request)) if (dossiers.push(dossier) === page * limit) break;
  return { Patients: describeAll(request, dossiers.slice((page - 1) * limit)) };
}

export const searchAnswers: Answer[] = [
  coordinationAnswer('GET', 'patient_searchPatients', searchPage),
  coordinationAnswer('GET', 'patient_searchPatientsMobile', searchPage),
  coordinationAnswer('GET', 'patient_searchPatientsByName', (request) =>
    describeAll(request, [...findDossiers(request)]),
  ),
  coordinationAnswer('GET', 'admin_getGeographicArea', ({ region }) =>
    region.seed.lieux.map(({ ville }, index) => ({ Id: index + 1, Libelle: ville })),
  ),
];
