/*
 * Searches the directory of professionals and structures, and turns a chosen entry into the user
 * or organisation behind it. Searches filter the region's people and services and describe them in
 * the shape the client expects. The entries carry shifted identifiers, so `pick` finds its match
 * by `FunctionalId` instead. The organisations that users add themselves are the one thing stored
 * here, in the map from `freeOrganizationsOf`.
 */
import type { AnnuaireProfessionnel, AnnuaireStructure, Organization } from '@/nimbra/services/AnnuaireService.types';
import type { FreeOrganization } from '@/nimbra/services/HabilitationService.types';
import type { User } from '@/nimbra/user/user.types';
import { freeOrganizationsOf } from '../../coordination/freeOrganizations';
import { metierOf, PROFESSIONS, SPECIALITES } from '../../coordination/professions';
import { nextId } from '../../coordination/records';
import {
  describeProfessionnel,
  describeStructure,
  listUsers,
  organizationIdOf,
  professionnelsOf,
  structuresOf,
} from '../../coordination/users';
import type { Service } from '../../seed/services';
import { type Answer, coordinationAnswer, readFields, type RegionRequest } from '../types';
import { refusal } from './guard';
import { holdsWords } from './search';

/**
 * Serves both as the list of categories sent to the client and as the prefixes by which an
 * establishment is classified.
 */
const CATEGORIES_ETBS = ['Hôpital', 'Clinique', 'Maison de santé'];

/** An entry of the directory isn't an account: choosing it gives the identifier of its user. */
const entryIdOf = (userId: number) => userId + 500_000_000;

/**
 * An absent or empty criterion accepts everything. Otherwise the value is compared as text, so '3'
 * matches 3.
 */
const isAsked = (asked: string | undefined, value: unknown) => !asked || asked === String(value);

/**
 * Takes the text before the first ' - ': 'Cardiologie - Site nord' gives 'Cardiologie'. A label
 * without that separator is its own category.
 */
const categoryOfUnit = ({ libelle }: Service) => libelle.split(' - ')[0];

function searchProfessionnels(request: RegionRequest): AnnuaireProfessionnel[] {
  const { villeOuCP, nomPrenom, siteIdNat, professionId, specialiteId } = request.parameters;
  return professionnelsOf(request)
    .filter((person) => {
      // Either may be missing. Such a person still appears in a search without that criterion, but
      // drops out once a profession or speciality is asked for.
      const { profession, specialite } = metierOf(person);
      return (
        holdsWords(nomPrenom, person.prenom, person.nom) &&
        holdsWords(villeOuCP, person.adresse.ville, person.adresse.codePostal) &&
        isAsked(siteIdNat, `S${person.idService}`) &&
        isAsked(professionId, profession?.IdProfession) &&
        isAsked(specialiteId, specialite?.IdSpecialite)
      );
    })
    .map((person) => {
      // `UserAddresses` is taken out so that it isn't sent. The town and postcode are given as
      // flat fields instead, and the speciality is repeated under the two names below.
      const { UserAddresses: _addresses, SpecialityLabel, ...user } = describeProfessionnel(request, person);
      const { ville: City, codePostal: Zip } = person.adresse;
      return {
        ...user,
        Id: entryIdOf(user.Id),
        ExternalUserId: user.ExternalId,
        SpecialityLabels: SpecialityLabel,
        City,
        Zip,
        specialite: SpecialityLabel,
      };
    });
}

/** Describes a service as an organisation. Teams that can be asked for support are units, all others establishments. */
export function describeOrganization(service: Service): Organization & { FullName: string } {
  // `isUnit` decides both the external type and whether `CategorieUO` is filled. The `S` before
  // the number is the form `siteIdNat` is compared with when searching professionals.
  const { idTechPs, libelle, etablissement, adresse, estEquipeRessource: isUnit } = service;
  return {
    Id: organizationIdOf(service),
    Label: libelle,
    FullName: libelle,
    FunctionalId: `S${idTechPs}`,
    ExternalId: `S${idTechPs}`,
    ExternalType: isUnit ? 'UniteId' : 'EtablissementId',
    Annuaire: 'Annuaire régional',
    CategorieETBS: CATEGORIES_ETBS.find((category) => etablissement.startsWith(category)),
    CategorieUO: isUnit ? categoryOfUnit(service) : null,
    Finess: `00${idTechPs}`,
    Address: adresse.voie,
    FullAddress: `${adresse.voie}, ${adresse.codePostal} ${adresse.ville}`,
    City: adresse.ville,
    ZipCode: adresse.codePostal,
    Phone: service.telephone,
  };
}

function findStructures(request: RegionRequest): Service[] {
  const { villeOuCP, nom, categorieETBS, categorieUO, includeEstablishment, includeUnitsAndServices } =
    request.parameters;
  return structuresOf(request).filter((service) => {
    // Filters on the described organisation, so the criteria are compared with the same values the
    // client receives.
    const { Label, City, ZipCode, CategorieETBS, CategorieUO } = describeOrganization(service);
    // Each kind has its own switch and its own category. With just `includeEstablishment` set to
    // 'true', units are left out whatever their category, and with neither switch nothing is
    // found.
    const isOfKind = service.estEquipeRessource
      ? includeUnitsAndServices === 'true' && isAsked(categorieUO, CategorieUO)
      : includeEstablishment === 'true' && isAsked(categorieETBS, CategorieETBS);
    return isOfKind && holdsWords(nom, Label) && holdsWords(villeOuCP, City, ZipCode);
  });
}

const searchStructuresAsUsers = (request: RegionRequest): AnnuaireStructure[] =>
  findStructures(request).map((service) => {
    const user = describeStructure(request, service);
    // The identifier is shifted like that of a professional: user 42 is listed as 500000042.
    return { ...user, Id: entryIdOf(user.Id), StructureType: describeOrganization(service).ExternalType };
  });

function listCategories(request: RegionRequest): string[] {
  if (request.parameters.type === '1') return CATEGORIES_ETBS;
  // The types are compared as text: '1' stands for establishments and '2' for units.
  if (request.parameters.type !== '2') throw refusal(400, 'Ce type de catégorie est inconnu.');
  const units = structuresOf(request).filter(({ estEquipeRessource }) => estEquipeRessource);
  // Several units can share a category, so duplicates are removed, keeping the order of first
  // appearance.
  return [...new Set(units.map(categoryOfUnit))];
}

type Pickable = Pick<User, 'FunctionalId'>;

/**
 * The prefix is removed on both sides of the comparison, so an entry matches whether or not its
 * identifier carries `QORB:`.
 */
const bareIdOf = (entry: unknown) => String((entry as Pickable | null)?.FunctionalId).replace(/^QORB:/, '');

/**
 * Returns the element of `among`, not the entry that was sent. This is how a directory entry with
 * a shifted `Id` is exchanged for the user with the real one.
 */
function pick<Found extends Pickable>(entry: unknown, among: Found[]): Found {
  const found = among.find((one) => bareIdOf(one) === bareIdOf(entry));
  if (!found) throw refusal(404, 'Cette entrée n’est pas dans l’annuaire.');
  return found;
}

const usersOfKind = (request: RegionRequest, isPersonneMorale: boolean) =>
  listUsers(request).filter(({ IsPersonneMorale }) => IsPersonneMorale === isPersonneMorale);

function saveOrganization(request: RegionRequest): FreeOrganization {
  const given = readFields(request).freeOrganization as FreeOrganization | null | undefined;
  if (!given?.Label) throw refusal(400, 'Le nom de la structure est obligatoire.');
  const organizations = freeOrganizationsOf(request);
  // A given id is reused only if it is already stored; any other gets a new one, so a client can't
  // choose its own identifiers.
  const Id = given.Id && organizations.has(given.Id) ? given.Id : nextId(request);
  // Fields left out keep their saved value. `Id` comes last so that it wins over the one in the
  // request.
  const saved = { ...organizations.get(Id), ...given, Id };
  organizations.set(Id, saved);
  return saved;
}

export const annuaireAnswers: Answer[] = [
  coordinationAnswer('GET', 'annuaireMervil_searchProfessionnelsAsUsersByCriteria', searchProfessionnels),
  coordinationAnswer('GET', 'annuaireMervil_searchProfessionnelsByCriteria', searchProfessionnels),
  coordinationAnswer('GET', 'annuaireMervil_searchStructuresAsUsersByCriterias', searchStructuresAsUsers),
  coordinationAnswer('GET', 'annuaireMervil_searchStructuresAsOragnization', (request) =>
    findStructures(request).map(describeOrganization),
  ),
  coordinationAnswer('GET', 'userMervil_getAllProfessions', () => PROFESSIONS),
  coordinationAnswer('GET', 'userMervil_getAllSpecialites', () =>
    SPECIALITES.map((one) => ({ ...one, CodeSpecialite: one.IdSpecialite })),
  ),
  coordinationAnswer('GET', 'admin_getAllCategoriesByType', listCategories),
  coordinationAnswer('POST', 'userMervil_pickUser', (request) => pick(request.body, listUsers(request))),
  coordinationAnswer('POST', 'annuaireMervil_pickPersonneMorale', (request) =>
    pick(readFields(request).personneMoralePicked, usersOfKind(request, true)),
  ),
  coordinationAnswer('POST', 'admin_pickOrganization', (request) =>
    pick(request.body, structuresOf(request).map(describeOrganization)),
  ),
  coordinationAnswer('GET', 'user_pickUserByDisplayNames', (request) => {
    // Anything but the text 'true', even a missing parameter, searches among the users who aren't
    // a 'personne morale'.
    const { query, isPersonneMorale } = request.parameters;
    return usersOfKind(request, isPersonneMorale === 'true').filter(({ FullName }) => holdsWords(query, FullName));
  }),
  coordinationAnswer('POST', 'organization_createOrUpdateFreeOrganization', saveOrganization),
];
