/*
 * Searches patient identities and lets an account open a patient's record to itself. Both searches
 * filter the list built by listIdentities, which joins local dossiers with regional identities in
 * one shape and requires the CanCreatePatients right. The two POST answers differ in the right
 * they ask and the mark they leave, then share enter, which adds the account to the care circle
 * and publishes a news item.
 */
import type { PatientsVigilance, PatientVigilance } from '@/nimbra/services/CreatePatientService.types';
import { accessOf, circleOf, createEntry, type Entry } from '../../coordination/circles';
import { dossiersOf, findDossier } from '../../coordination/dossiers';
import { addNews } from '../../coordination/news';
import { regionalIdentitiesOf, THRESHOLD } from '../../coordination/regionalIdentities';
import { fold } from '../../messagerie/search';
import type { Professionnel } from '../../seed/people';
import { type Answer, coordinationAnswer, readFields, type RegionRequest, requireTexts } from '../types';
import { guardAccount, refusal } from './guard';

type Text = string | null | undefined;

/**
 * A missing text becomes '', so comparisons never meet null or undefined.
 */
const plain = (text: Text) => fold(text ?? '').trim();

/** All patients with a record, then the identities that only the regional directory has. */
function listIdentities(request: RegionRequest): PatientVigilance[] {
  const account = guardAccount(request, 'CanCreatePatients');
  // Only an explicit false hides a patient; a dossier whose consent is unset stays in the list.
  const dossiers = [...dossiersOf(request).values()].filter(({ identity }) => identity.IsConsenting !== false);
  const files = dossiers.map((dossier) => {
    const { BirthLastName, BirthFirstName, LastName, FirstName, BirthDate, Sex, BirthCity, BirthCP } = dossier.identity;
    const { BirthCountry, IdentityStatus, RegionalId } = dossier.identity;
    return {
      Id: dossier.id,
      BirthLastName,
      BirthFirstName,
      LastName,
      FirstName,
      BirthDate,
      Sex,
      BirthCity,
      BirthZipCode: BirthCP,
      BirthCountry,
      IdentityStatus,
      RegionalId,
      IsFromInternalBase: true,
      IsFromExternalBase: Boolean(RegionalId),
      IsUserHabilitedOnPatient: Boolean(accessOf(request, dossier, account)),
      IsConnectedUserFavorite: dossier.favoriteOf.has(request.person.idTechPs),
    };
  });
  return [...files, ...regionalIdentitiesOf(request)];
}

/** Searches for close identities: two of three traits must match, and a last name by its first five letters. */
function searchClose(request: RegionRequest): PatientVigilance[] {
  const { birthLastName, birthFirstName, birthDate } = request.parameters;
  // All three traits are needed even though two matches suffice, because an empty trait would
  // agree with too many records: startsWith('') is true for any date.
  if (!birthLastName || !birthFirstName || !birthDate) throw refusal(400, 'Les traits stricts sont obligatoires.');
  return listIdentities(request).filter(({ BirthLastName, BirthFirstName, BirthDate }) => {
    // "Martinez" and "Martineau" agree, since both are cut to the same five letters. With the same
    // birth date that makes two agreements, so the patient is kept despite another first name. The
    // date is compared as a prefix, so a stored time after the day does no harm, and a missing
    // date simply counts as no agreement.
    const agreements = [
      plain(BirthLastName).slice(0, 5) === plain(birthLastName).slice(0, 5),
      plain(BirthFirstName) === plain(birthFirstName),
      BirthDate?.startsWith(birthDate),
    ];
    return agreements.filter(Boolean).length >= 2;
  });
}

function searchExtended(request: RegionRequest): PatientsVigilance {
  const { birthLastName, birthFirstName, exactSearch, birthDate, exactDate, sex } = request.parameters;
  const { birthCountry, birthCity, lifeCity } = request.parameters;
  if (!birthLastName && !birthFirstName) throw refusal(400, 'Un nom ou un prénom est obligatoire.');

  // A criterion that wasn't given passes; otherwise one of the values must contain it. With no
  // values at all, a given criterion fails.
  const holds = (asked: Text, ...values: Text[]) =>
    !asked || values.some((value) => plain(value).includes(plain(asked)));
  // The flags are compared with the text 'true' because request parameters arrive as strings.
  const isNamed = (asked: Text, name: Text) =>
    asked && exactSearch === 'true' ? plain(name) === plain(asked) : holds(asked, name);
  // Unless the date must be exact, only the year counts, as parseInt stops at the first dash:
  // asking for 1980-05-12 accepts births from 1979 to 1981. A missing stored date gives NaN, whose
  // comparison is false, so that patient is left out.
  const isBorn = (date: Text) =>
    exactDate === 'true'
      ? date?.startsWith(birthDate)
      : Math.abs(parseInt(date ?? '', 10) - parseInt(birthDate, 10)) <= 1;
  // An identity without a dossier has no known addresses, so a search by lifeCity drops it.
  const homesOf = (id: number) =>
    findDossier(request, id)?.addresses.flatMap(({ City, ZipCode }) => [City, ZipCode]) ?? [];

  const found = listIdentities(request)
    .filter((one) => isNamed(birthLastName, one.BirthLastName) && isNamed(birthFirstName, one.BirthFirstName))
    .filter((one) => (!birthDate || isBorn(one.BirthDate)) && (!sex || one.Sex === sex))
    .filter((one) => holds(birthCountry, one.BirthCountry) && holds(birthCity, one.BirthCity, one.BirthZipCode))
    .filter((one) => holds(lifeCity, ...homesOf(one.Id)));
  // Exactly THRESHOLD results are still returned. Above that the list is emptied, but
  // TotalSearchResult keeps the real count so the client can tell how far the search must be
  // narrowed.
  const overflows = found.length > THRESHOLD;
  return {
    PatientsVigilance: overflows ? [] : found,
    ListThresholdOverflow: overflows,
    TotalSearchResult: found.length,
  };
}

function enter(request: RegionRequest, account: Professionnel, mark: Omit<Entry, 'Id'>) {
  const dossier = findDossier(request, readFields(request).PatientId);
  if (!dossier) throw refusal(404, 'Patient inconnu.');
  const UserId = Number(account.idTechPs);
  // An account that already has access gets neither a second entry nor another news item, and the
  // answer is still true, so repeating the request is harmless.
  if (!accessOf(request, dossier, account)) {
    // The account is both user and creator of the entry, because it grants the access to itself.
    circleOf(request, dossier).push(createEntry(request, { UserId, CreatorId: UserId, ...mark }));
    addNews(request, dossier, {
      Domaine: mark.BrisDeGlace ? 'BRIS_DE_GLACE' : 'AUTO_HABILITATION',
      ActionName: 'CREATE',
    });
  }
  return true;
}

export const vigilanceAnswers: Answer[] = [
  coordinationAnswer('GET', 'patient_searchPatientVigilance', searchClose),
  coordinationAnswer('GET', 'patient_extendedSearchPatients', searchExtended),
  coordinationAnswer('POST', 'patient_createAutoHabilitation', (request) => {
    // A request from a work list names no proof of identity.
    if (readFields(request).IDCardType === null) return enter(request, guardAccount(request), {});
    // Only an explicit null takes the branch above; an absent IDCardType comes here and is left to
    // requireTexts. The text is read before the account is checked.
    const { IDCardType } = requireTexts(request, 'IDCardType');
    return enter(request, guardAccount(request), { Description: `Auto-habilitation (${IDCardType})` });
  }),
  coordinationAnswer('POST', 'patient_createBrisDeGlace', (request) =>
    enter(request, guardAccount(request, 'CanUseBrisDeGlace'), { BrisDeGlace: true }),
  ),
];
