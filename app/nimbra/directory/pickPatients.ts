import { readList } from '@/core/answers';
import { isDisplayGeographicAreas } from '@/core/config/featureSwitchboard';
import { FilterDatePatientSlash } from '@/core/dates';
import { showToast } from '@/core/GenericFunctions';
import { ConstructBirthPlace } from '@/core/helpers/places';
import type { Id } from '@/core/ids';
import { readText, type SearchCriteria } from '@/ui/list/criterias';
import { openSelectableList } from '@/ui/list/openSelectableList';
import { getSymbolForSexe } from '../patient/identity.rules';
import { PatientService } from '../services/PatientService';
import type { Patient } from '../services/PatientService.types';

const service = new PatientService();

const MOST_PATIENTS = 50;
const MORE = `Seuls les ${MOST_PATIENTS} premiers patients sont affichés. Veuillez préciser votre recherche pour voir les autres.`;

function toLine(patient: Patient) {
  const { Sex, BirthDate, BirthCity, BirthCP, BirthCountry } = patient;
  const birth = BirthDate ? FilterDatePatientSlash(BirthDate) : '';
  return {
    ...patient,
    Details: `${getSymbolForSexe(Sex)} ${birth}${ConstructBirthPlace(BirthCity, BirthCP, BirthCountry)}`,
  };
}

async function getGeographicAreas() {
  const { data } = await service.GetGeographicAreasByConnectedUser();
  return data.map(({ Id, Libelle }) => ({ label: Libelle ?? '', value: Id }));
}

/** Searches by last name, first name and, where the edition has them, area. */
export const byIdentity = () => ({
  searchCriterias: [
    { type: 'input', value: 'lastName', placeholder: 'Nom du Patient' },
    { type: 'input', value: 'firstName', placeholder: 'Prénom du patient' },
    ...(isDisplayGeographicAreas()
      ? [{ type: 'picker', value: 'zone', placeholder: 'Zones géographiques', loadList: getGeographicAreas }]
      : []),
  ],
  searchFunction: async ([lastName, firstName, zone]: SearchCriteria[]) => {
    const { data } = await service.searchPatients({
      lastName: readText(lastName),
      firstName: readText(firstName),
      geographicAreaListId: zone?.data as Id | undefined,
      limit: MOST_PATIENTS,
    });
    const patients = readList(data?.Patients);
    if (patients.length >= MOST_PATIENTS) showToast(MORE, 6000);
    return patients.map(toLine);
  },
});

/** Searches by one text in all names. */
export const byName = (placeholder: string, isWorkListSearch = false) => ({
  searchCriterias: [{ type: 'input', placeholder }],
  searchFunction: async (criteria: SearchCriteria) => {
    const text = readText(criteria);
    if (text) return (await service.searchPatientByName(text, isWorkListSearch)).data.map(toLine);
    showToast('Veuillez entrer du texte');
    return [];
  },
});

interface PatientRequest {
  by: ReturnType<typeof byIdentity | typeof byName>;
  /** Whether several patients can be chosen; true by default. */
  multiselect?: boolean;
  alreadySelectedList?: readonly Patient[];
  canSendEmptyList?: boolean;
  onChosen: (patients: Patient[]) => void;
}

/** Opens the selectable list with the patients whose records the account may open. */
export function pickPatients({ by, multiselect = true, onChosen, ...settings }: PatientRequest): void {
  openSelectableList<Patient>({ ...by, ...settings, multiselect, search: true, validateFunction: onChosen });
}
