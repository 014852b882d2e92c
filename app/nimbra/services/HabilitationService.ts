/*
 * Reads and changes the entries that link a patient to users, and to people and organisations
 * outside the directory. Where a patient, user or entry id may be missing, 0 is sent instead. An
 * update receives one flat record and splits it again into the nested person or organisation that
 * the request carries.
 */
import type { Id } from '@/core/ids';
import { coordinationCall, listCall } from './coordinationClient';
import type {
  FlatHabilitation,
  FreeOrganization,
  FreeOrganizationForm,
  FreeUser,
  Habilitation,
  HabilitationRole,
} from './HabilitationService.types';

type MaybeId = Id | null | undefined;

/**
 * Missing ids become 0: Number(null) is 0, Number(undefined) is NaN, and | 0 turns NaN into 0.
 * Text works too, so "12" gives 12. The result has 32 bits, so ids must stay below 2147483648.
 */
const toInt32 = (id: MaybeId) => Number(id) | 0;

/**
 * The id is a separate argument because the Id of a flat entry is that of the habilitation, not of
 * the organisation. The form's Adresse becomes Address.
 */
const toFreeOrganization = (form: Omit<FreeOrganizationForm, 'Id'>, id: FreeOrganization['Id']): FreeOrganization => ({
  Address: form.Adresse,
  City: form.City,
  Finess: form.Finess,
  FunctionalId: form.FunctionalId,
  Id: id,
  Label: form.Label,
  Email: form.Email,
  Phone: form.Phone,
  Responsable: form.Responsable,
  ShortLabel: form.ShortLabel || null,
  Siren: form.Siren,
  Siret: form.Siret,
  ZipCode: form.ZipCode,
});

/**
 * Copies field by field, so the entry's own fields, such as Roles or IsHabilite, stay out of the
 * person.
 */
const toFreeUser = (entry: FlatHabilitation, id: FreeUser['Id']): FreeUser => ({
  Address: entry.Address,
  City: entry.City,
  Email: entry.Email,
  FirstName: entry.FirstName,
  Id: id,
  IsProfessionnel: entry.IsProfessionnel,
  LastName: entry.LastName,
  LienPatient: entry.LienPatient,
  ListeRouge: entry.ListeRouge,
  Mobile: entry.Mobile,
  Phone: entry.Phone,
  ZipCode: entry.ZipCode,
  ProfessionId: entry.ProfessionId,
  ProfessionLabel: entry.ProfessionLabel,
  SpecialityId: entry.SpecialityId,
  SpecialityLabel: entry.SpecialityLabel,
  IsInformed: entry.IsInformed,
  CanAccessPatientFile: entry.CanAccessPatientFile,
  Registration: entry.Registration,
  Establishment: entry.Establishment,
  Unit: entry.Unit,
  RPPS: entry.RPPS,
});

/** The entries of patients' care circles. */
export class HabilitationService {
  GetHabilitationRoles = () => listCall<HabilitationRole>('GET', 'patient_getHabilitationRoles');

  CreatePatientUserHabilitation = (patientId: MaybeId, userId?: MaybeId, account?: MaybeId) =>
    coordinationCall<Habilitation>(
      'POST',
      'habilitation_createUserHabilitation',
      { patientId: toInt32(patientId), userId: toInt32(userId) },
      'response',
      account,
    );

  CreatePatientUserHabilitations = (patientId: Id, userToAddIds: readonly Id[], userToHabilitateIds: readonly Id[]) =>
    coordinationCall('POST', 'habilitation_createPatientUserHabilitations', {
      patientId,
      userToAddIds,
      userToHabilitateIds,
    });

  /**
   * Without a description an empty text is sent, and without roles an empty list.
   */
  CreatePatientFreeUserHabilitation = (
    patientId: Id,
    freeUser: FreeUser,
    description?: string | null,
    roleIds?: readonly Id[] | null,
  ) =>
    coordinationCall('POST', 'habilitation_createFreeUserHabilitation', {
      description: description ?? '',
      freeUser,
      patientId,
      roleIds: roleIds ?? [],
    });

  /**
   * Here form.Id is the organisation's own id. A missing description is sent as null, not as empty
   * text.
   */
  CreatePatientFreeOrganizationHabilitation = (
    patientId: MaybeId,
    form: FreeOrganizationForm,
    description?: string | null,
  ) =>
    coordinationCall('POST', 'habilitation_createFreeOrganizationHabilitation', {
      patientId: patientId ?? 0,
      freeOrganization: toFreeOrganization(form, form.Id),
      description: description ?? null,
    });

  /**
   * The nested person or organisation only decides which kind is sent and gives its id; the values
   * come from the flat fields. With entry Id 7 and FreeUser.Id 3, the request has habilitationId 7
   * and freeUser.Id 3.
   */
  UpdatePatientHabilitation = (entry: FlatHabilitation) => {
    // Either spelling may hold the record; the capitalised one wins unless it is null or
    // undefined.
    const organization = entry.FreeOrganization ?? entry.freeOrganization;
    const person = entry.FreeUser ?? entry.freeUser;
    return coordinationCall('PATCH', 'habilitation_updatePatientHabilitation', {
      description: entry.Description,
      habilitationId: entry.Id,
      freeOrganization: organization ? toFreeOrganization(entry, organization.Id) : undefined,
      freeUser: person ? toFreeUser(entry, person.Id) : null,
      isHabilite: entry.IsHabilite,
      isRejected: entry.IsRejected,
      roleIds: entry.Roles?.map((role) => role.Id) ?? [],
      etablissement: entry.Etablissement,
      unite: entry.Unite,
      fonction: entry.Fonction,
      userEmail: entry.Email || null,
      userPhoneNumber: entry.PhoneNumbers || null,
    });
  };

  DeletePatientHabilitation = (habilitationId: MaybeId) =>
    coordinationCall('POST', 'habilitation_deletePatientHabilitation', { HabilitationId: toInt32(habilitationId) });

  /**
   * Resolves to the list itself, whereas the other methods hand back the result of their call
   * unchanged.
   */
  getSharedHabilitationsBetweenPatients = (mainPatientId: Id, patientIds: readonly Id[]) =>
    listCall<Habilitation>('GET', 'habilitations_getSharedBetweenPatients', { mainPatientId, patientIds }).then(
      ({ data }) => data,
    );
}
