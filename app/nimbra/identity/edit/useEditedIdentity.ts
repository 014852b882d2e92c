import { displayCity } from '@/core/helpers/places';
import { isEqualData } from '@/core/keepUnchanged';
import { useEditedRecord } from '@/ui/edit/useEditedRecord';
import { useLoad } from '@/ui/load/useLoad';
import { validateMandatoryFields } from '../../patient/identityValidation.rules';
import { readPatient } from '../../patient/readPatient';
import { CreatePatientService } from '../../services/CreatePatientService';
import type { PatientInCreation } from '../../services/CreatePatientService.types';
import type { Patient } from '../../services/PatientService.types';
import type { EditedPatient } from '../../services/UpdatePatientService';
import type { IdentityForm } from '../blocks/identityForm.rules';
import { hasCommune, isFrance } from '../fields/places.rules';

/** All data of the patient, with those that the fields of an identity have under other names. */
type Identity = Omit<EditedPatient, 'Id'> & PatientInCreation;

const BIRTHPLACE = ['BirthCountry', 'BirthCity', 'BirthCP', 'BirthCodeInsee'] as const;

const CONSENT_WITHDRAWN =
  'Le consentement du patient vient d’être annulé. Rien n’a été enregistré. Pour le rétablir malgré tout, veuillez enregistrer de nouveau.';

const VERIFIED_MEANWHILE =
  'L’identité du patient vient d’être vérifiée avec son document. Rien n’a été enregistré. Veuillez comparer vos modifications avec ce document, puis enregistrer de nouveau.';
const CORRECTED_MEANWHILE =
  'L’identité du patient vient d’être modifiée. Rien n’a été enregistré. Veuillez la comparer de nouveau avec son document, puis enregistrer de nouveau.';

/** Checks an identity. One without consent can't be saved, unless the consent was given and has been withdrawn. */
function validate(identity: Identity, stored: Identity) {
  const { IsConsenting, ConsentRepresentative, ConsentDeletionReason } = identity;
  // Switching the consent off in the form isn't a withdrawal: that needs its dialog, which also empties the representative.
  const isWithdrawn = !IsConsenting && !ConsentRepresentative && ConsentDeletionReason;
  return validateMandatoryFields(
    isWithdrawn ? { ...identity, IsConsenting: true, ConsentRepresentative: 'Patient' } : identity,
    false,
    false,
    stored,
  );
}

const check = (identity: Identity, stored: Identity) =>
  validate(identity, stored).canCreate
    ? undefined
    : 'Veuillez vérifier que tous les champs requis sont correctement remplis';

const STRICT_TRAITS = [
  'BirthLastName',
  'BirthFirstName',
  'BirthFirstNameList',
  'BirthDate',
  'Sexe',
  ...BIRTHPLACE,
] as const;

const hasSameTraits = (one: Identity, other: Identity) =>
  STRICT_TRAITS.every((name) => isEqualData(one[name] || null, other[name] || null));

/**
 * Refuses a verified identity that nobody has compared with the document: one of two colleagues has corrected it while
 * the other one ticked the verification. `shown` is the identity that the user saw when he saved.
 */
function checkVerification(identity: Identity, newest: Identity, shown: Identity): string | undefined {
  if (!identity.IsIDCardValidated) return undefined;
  if (!newest.IsIDCardValidated) return hasSameTraits(identity, shown) ? undefined : CORRECTED_MEANWHILE;
  return shown.IsIDCardValidated || hasSameTraits(identity, newest) ? undefined : VERIFIED_MEANWHILE;
}

/** The patient's commune of birth as a text, if the list of French communes doesn't contain it; otherwise empty. */
function useUnknownCommune({ BirthCountry, BirthCity, BirthCP, BirthCodeInsee }: Patient): string {
  const isChecked = isFrance(BirthCountry) && Boolean(BirthCity);
  const { value: communes } = useLoad({
    name: 'initializeBirthCity',
    ask: async () => (await new CreatePatientService().GetMatchedCities(BirthCodeInsee ?? '', null, false)).data,
    subject: BirthCodeInsee,
    isEnabled: isChecked,
    failure: 'La commune de naissance n’a pas pu être vérifiée.',
  });
  const isUnknown = isChecked && communes && !hasCommune(communes, BirthCity, BirthCP);
  return isUnknown ? displayCity(BirthCity, BirthCP, BirthCodeInsee) : '';
}

const toIdentity = (patient: Patient): Identity => ({ ...patient, Sexe: patient.Sex });

/** The identity of a stored patient, with the user's changes. */
export function useEditedIdentity(patient: Patient) {
  const {
    form: edited,
    stored = patient,
    change,
    save,
  } = useEditedRecord({
    name: 'readPatient',
    given: patient,
    read: () => readPatient(patient.Id),
    toForm: (newest: Patient = patient) => toIdentity(newest),
    together: [
      BIRTHPLACE,
      ['IsConsenting', 'ConsentRepresentative', 'ConsentRepresentativeOther', 'ConsentDeletionReason'],
      ['IsIDCardValidated', 'IDCardType', 'IdentityCardFileKey'],
    ],
    check: (identity, newest, shown) =>
      check(identity, toIdentity(newest)) ?? checkVerification(identity, toIdentity(newest), shown),
    refusal: { isIn: ({ IsConsenting }) => !IsConsenting, notice: CONSENT_WITHDRAWN },
  });
  const unknownCommune = useUnknownCommune(stored);
  // An unknown commune must be chosen again, unless the identity is verified.
  const mustChoose =
    unknownCommune !== '' && !stored.IsIDCardValidated && BIRTHPLACE.every((name) => edited[name] === stored[name]);
  const identity = mustChoose ? { ...edited, BirthCity: '', BirthCP: '' } : edited;
  const form: IdentityForm = { identity, change, validity: validate(identity, stored) };
  return { form, stored, unknownCommune, mistake: check(identity, stored), save };
}

export type EditedIdentity = ReturnType<typeof useEditedIdentity>;
