import { textMatch } from '@/core/helpers/textMatch';
import type { Id } from '@/core/ids';
import { OpenerRow } from '@/ui/fields/OpenerRow';
import { readText, type SearchCriteria } from '@/ui/list/criterias';
import { openSelectableList } from '@/ui/list/openSelectableList';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import type { Patient } from '../services/PatientService.types';
import { UserService } from '../services/UserService';
import { PatientRelationshipService } from './PatientRelationshipService';
import { getRelatedChoices } from './relationships.rules';

interface RelatedPatientsProps {
  patientId?: Id;
  relatedPatientsSelected: Patient[];
  updateParentData: (patients: Patient[]) => void;
  disabled: boolean;
}

/**
 * Loads the patient's relatives. His rights are loaded first, because the task may be about another
 * patient than the open one.
 */
async function initializeLinkedPatients(patientId?: Id) {
  if (!patientId) return [];
  const { data: rights } = await new UserService().GetUserRightsOnPatient(patientId);
  if (!rights?.CanSeePatientRelationship) return [];
  return getRelatedChoices((await new PatientRelationshipService().getRelationshipsByPatientId(patientId)).data);
}

/** Chooses relatives of the patient whom the task also concerns. */
export function RelatedPatientsComponent(props: RelatedPatientsProps) {
  const { patientId, relatedPatientsSelected, updateParentData, disabled } = props;
  const { value, status, reload } = useLoad({
    name: 'initializeLinkedPatients',
    ask: () => initializeLinkedPatients(patientId),
    subject: patientId,
  });

  const selectLinkedPatients = () =>
    openSelectableList<Patient>({
      listToDisplay: value,
      alreadySelectedList: relatedPatientsSelected,
      multiselect: true,
      canSendEmptyList: true,
      search: true,
      searchCriterias: [{ type: 'input', placeholder: 'Nom/Prénom du patient' }],
      searchFunction: (criteria: SearchCriteria) =>
        value?.filter((patient) => textMatch(patient, readText(criteria), 'FullName')),
      validateFunction: updateParentData,
    });

  return (
    <>
      <OpenerRow
        label="Autre(s) patient(s) concerné(s)"
        lines={relatedPatientsSelected.map(({ FullName }) => FullName)}
        disabled={disabled || !value}
        onPress={selectLinkedPatients}
      />
      {status === 'failed' && <RetryNotice text="Les proches n’ont pas pu être chargés." onRetry={reload} />}
    </>
  );
}
