import { NavigationService } from '@/core/navigation/NavigationService';
import type { ScreenProps } from '@/core/navigation/routes';
import { setPatientRefresh } from '@/core/store/eventSlice';
import { useCommonDispatch } from '@/core/store/hooks';
import { useSubmit } from '@/ui/submit/useSubmit';
import { resetVigilance } from '../../patient/patientSlice';
import { openPatientRecord } from '../../patient/patientVisit';
import type { Patient } from '../../services/PatientService.types';

/** After a creation the platform's searches need this long to find the new patient, in milliseconds. */
const INDEXING_DELAY = 2000;

/** For the steps after the search: sends their requests, and ends the creation of a patient. */
export function useVigilanceFlow({ route, navigation }: ScreenProps<'Vigilance'> | ScreenProps<'NewPatient'>) {
  const dispatch = useCommonDispatch();
  const { submit, isSubmitting } = useSubmit();
  const isInStack = () => navigation.getState().routes.some(({ key }) => key === route.key);

  /**
   * Closes all steps of the creation and opens the given record. If the user has left these steps
   * meanwhile, his other screens stay.
   */
  const endVigilance = (record?: Patient) => {
    if (!isInStack()) return;
    NavigationService.close('SearchVigilance');
    dispatch(resetVigilance());
    if (record) dispatch(openPatientRecord(record));
  };

  // The buttons of a closing screen still work: their requests are ignored.
  const submitStep: typeof submit = async (submission) => isInStack() && submit(submission);

  const submitCreation = (name: string, create: () => Promise<object>) =>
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
        endVigilance();
      },
    });

  return { submit: submitStep, submitCreation, endVigilance, isSubmitting };
}
