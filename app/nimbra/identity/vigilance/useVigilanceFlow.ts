import { StackActions } from '@react-navigation/native';

import type { ScreenProps } from '@/core/navigation/routes';
import { setPatientRefresh } from '@/core/store/eventSlice';
import { useCommonDispatch } from '@/core/store/hooks';
import { useSubmit } from '@/ui/submit/useSubmit';
import { openPatientRecord } from '../../patient/patientVisit';
import type { PatientInCreation } from '../../services/CreatePatientService.types';
import type { Patient } from '../../services/PatientService.types';

/** After a creation the platform's searches need this long to find the new patient, in milliseconds. */
const INDEXING_DELAY = 2000;

type Names = Pick<PatientInCreation, 'FirstName' | 'BirthFirstName' | 'LastName' | 'BirthLastName'>;

/** For the steps after the search: sends their requests, and ends the creation of a patient. */
export function useVigilanceFlow({ route, navigation }: ScreenProps<'Vigilance'> | ScreenProps<'NewPatient'>) {
  const dispatch = useCommonDispatch();
  const { submit, isSubmitting } = useSubmit();
  const isInStack = () => navigation.getState().routes.some(({ key }) => key === route.key);

  /**
   * Closes all steps of this creation, which has led to the given patient, and opens his record if there is one. If the
   * user has left these steps meanwhile, his other screens stay.
   */
  const endVigilance = (patient: Names, record?: Patient) => {
    if (!isInStack()) return;
    const { FirstName, BirthFirstName, LastName, BirthLastName } = patient;
    route.params.onGoBack([FirstName || BirthFirstName, LastName || BirthLastName].filter(Boolean).join(' '));
    const { key: target, routes } = navigation.getState();
    const steps = routes.slice(0, routes.findIndex((step) => step.key === route.key) + 1);
    const first = steps.findLastIndex(({ name }) => name === 'SearchVigilance');
    navigation.dispatch({ ...StackActions.pop(steps.length - first), target });
    if (record) dispatch(openPatientRecord(record));
  };

  // The buttons of a closing screen still work: their requests are ignored.
  const submitStep: typeof submit = async (submission) => isInStack() && submit(submission);

  const submitCreation = (name: string, patient: Names, create: () => Promise<object>) =>
    void submitStep({
      name,
      send: async () => {
        const answer = await create();
        await new Promise((resolve) => setTimeout(resolve, INDEXING_DELAY));
        return answer;
      },
      success: 'Le patient a bien été créé.',
      failure: 'Une erreur est arrivée. Veuillez vérifier les données entrées.',
      onDone: () => {
        dispatch(setPatientRefresh(true));
        endVigilance(patient);
      },
    });

  return { submit: submitStep, submitCreation, endVigilance, isSubmitting };
}
