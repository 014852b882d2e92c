import { useState } from 'react';
import { View } from 'react-native';

import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { BlockScreenWithLoaderComponent } from '@/ui/frame/BlockScreenWithLoaderComponent';
import { FilteredList } from '@/ui/load/FilteredList';
import { useLoad } from '@/ui/load/useLoad';
import { commonStyles } from '@/ui/styles/commonStyles';
import { useSubmit } from '@/ui/submit/useSubmit';
import { byName, pickPatients } from '../directory/pickPatients';
import type { Patient } from '../services/PatientService.types';
import { WorklistService } from '../services/WorklistService';
import type { WorkListPatient } from '../services/WorklistService.types';
import { AccessModal } from './AccessModal';
import { openListedPatient } from './openListedPatient';
import { PatientWorkListLineComponent } from './PatientWorkListLineComponent';
import { isPatientMatch } from './workList.rules';

const service = new WorklistService();

/** Lists the patients of a work list. */
export function PatientWorkListScreen(props: ScreenProps<'PatientWorkList'>) {
  const { worklistId } = props.route.params;
  const dispatch = useCommonDispatch();
  const isOpening = useCommonSelector(({ event }) => event.worklistPatientLoading);
  const [stranger, setStranger] = useState<Patient>();
  const load = useLoad({
    name: 'getWorkListPatients',
    ask: () => service.getPatients(worklistId),
    subject: worklistId,
    refreshOn: 'patientRefresh',
  });

  const { submit } = useSubmit(props, {
    goToPatientSelection: () => pickPatients({ by: byName('Identité du Patient', true), onChosen: addPatients }),
  });
  const change = (name: string, send: () => Promise<null>) => void submit({ name, send, refreshes: load.reload });
  function addPatients(patients: Patient[]) {
    change('addPatientToWorkList', () => service.addPatientToWorkList(worklistId, patients));
  }
  const removePatient = ({ PatientId }: WorkListPatient) =>
    change('removePatientFromWorklist', () => service.removePatientFromWorklist(worklistId, PatientId));
  const enter = ({ Id }: Patient) => {
    setStranger(undefined);
    // If the user has already left this screen, no record opens: it would close another one in which he may be typing.
    if (props.navigation.isFocused()) void dispatch(openListedPatient(Id));
  };

  return (
    <View style={commonStyles.container}>
      <FilteredList
        load={load}
        title="Nom du patient"
        items={load.value ?? []}
        isMatch={isPatientMatch}
        getKey={({ PatientId }) => String(PatientId)}
        renderItem={(patient) => (
          <PatientWorkListLineComponent patient={patient} removePatient={removePatient} askAccess={setStranger} />
        )}
        texts={{ empty: 'Aucun patient à afficher' }}
      />
      {stranger && <AccessModal patient={stranger} onGranted={enter} onClose={() => setStranger(undefined)} />}
      <BlockScreenWithLoaderComponent isLoading={isOpening} />
    </View>
  );
}
