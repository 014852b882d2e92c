import { NavigationService } from '@/core/navigation/NavigationService';
import type { ScreenProps } from '@/core/navigation/routes';
import { setPatientRefresh } from '@/core/store/eventSlice';
import { useCommonDispatch } from '@/core/store/hooks';
import { useSubmit } from '@/ui/submit/useSubmit';
import { reloadOpenPatient } from '../../patient/patientActions';
import { resetVigilance } from '../../patient/patientSlice';
import { openPatientRecord } from '../../patient/patientVisit';
import type { Patient } from '../../services/PatientService.types';

/** The platform's searches find a new patient only a moment after his creation. */
const INDEXING_DELAY = 2000;

/** For the steps after the search: what they submit, and the one way in which the flow ends. */
export function useVigilanceFlow({ route, navigation }: ScreenProps<'Vigilance'> | ScreenProps<'NewPatient'>) {
  const dispatch = useCommonDispatch();
  const { submit, isSubmitting } = useSubmit();
  const isInStack = () => navigation.getState().routes.some(({ key }) => key === route.key);

  /** Closes every step, onto a record if one is given. Once this step was left, other screens are not its to close. */
  const endVigilance = (record?: Patient) => {
    if (!isInStack()) return;
    NavigationService.close('SearchVigilance');
    dispatch(resetVigilance());
    if (!record) return;
    dispatch(openPatientRecord(record));
    if (record.isOutline) void dispatch(reloadOpenPatient(record.Id));
  };

  // A step that slides away still has its buttons.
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
