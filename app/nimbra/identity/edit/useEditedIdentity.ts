import { displayCity } from '@/core/helpers/places';
import { useLoad } from '@/ui/load/useLoad';
import { validateMandatoryFields } from '../../patient/identityValidation.rules';
import { CreatePatientService } from '../../services/CreatePatientService';
import type { PatientInCreation } from '../../services/CreatePatientService.types';
import type { Patient } from '../../services/PatientService.types';
import type { EditedPatient } from '../../services/UpdatePatientService';
import type { IdentityForm } from '../blocks/identityForm.rules';
import { hasCommune, isFrance } from '../fields/places.rules';
import { useChanges } from '../fields/useChanges';

/** The patient's commune of birth as a text, if the list of French communes doesn't contain it; otherwise empty. */
function useUnknownCommune({ BirthCountry, BirthCity, BirthCP, BirthCodeInsee }: Patient): string {
  const isChecked = isFrance(BirthCountry) && Boolean(BirthCity);
  const { value: communes } = useLoad({
    name: 'initializeBirthCity',
    ask: async () => (await new CreatePatientService().GetMatchedCities(BirthCodeInsee ?? '', null, false)).data ?? [],
    subject: BirthCodeInsee,
    isEnabled: isChecked,
    failure: 'La commune de naissance n’a pas pu être vérifiée.',
  });
  const isUnknown = isChecked && communes && !hasCommune(communes, BirthCity, BirthCP);
  return isUnknown ? displayCity(BirthCity, BirthCP, BirthCodeInsee) : '';
}

/** The stored patient with the user's changes. The changes stay when the patient is loaded again. */
export function useEditedIdentity(stored: Patient): {
  form: IdentityForm;
  edited: EditedPatient;
  unknownCommune: string;
} {
  const unknownCommune = useUnknownCommune(stored);
  // An unknown commune must be chosen again, unless the identity is verified.
  const mustChoose = unknownCommune !== '' && !stored.IsIDCardValidated;
  const [identity, change] = useChanges<PatientInCreation>({
    ...stored,
    Sexe: stored.Sex,
    ...(mustChoose && { BirthCity: '', BirthCP: '' }),
  });
  return {
    form: { identity, change, validity: validateMandatoryFields(identity) },
    edited: { ...stored, ...identity, Id: stored.Id, Sex: identity.Sexe },
    unknownCommune,
  };
}
