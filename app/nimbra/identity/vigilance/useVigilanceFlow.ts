import { StackActions } from '@react-navigation/native';
import { useRef, useState } from 'react';

import { _isExtendedPatientSearch } from '@/core/config/featureSwitchboard';
import { showToast } from '@/core/GenericFunctions';
import type { AccountId } from '@/core/ids';
import { closeScreen } from '@/core/navigation/ownPlace';
import type { ParamsOf, ScreenProps } from '@/core/navigation/routes';
import { currentAccount } from '@/core/store/currentAccount';
import { useCommonDispatch } from '@/core/store/hooks';
import { useSubmit } from '@/ui/submit/useSubmit';
import { openPatientRecord } from '../../patient/patientVisit';
import type { PatientInCreation } from '../../services/CreatePatientService.types';
import type { Patient } from '../../services/PatientService.types';
import { canSearchPatientsForVigilance, type IdentitySearch, searchIdentities } from './searchIdentities';
import { getCandidateKey } from './vigilance.rules';

/** After a creation the platform's searches need this long to find the new patient, in milliseconds. */
const INDEXING_DELAY = 2000;

const waitForIndexing = () => new Promise((resolve) => setTimeout(resolve, INDEXING_DELAY));

type Names = Pick<PatientInCreation, 'FirstName' | 'BirthFirstName' | 'LastName' | 'BirthLastName'>;

/** For the steps after the search: sends their requests, and ends the creation of a patient. */
export function useVigilanceFlow({ route, navigation }: ScreenProps<'Vigilance'> | ScreenProps<'NewPatient'>) {
  const dispatch = useCommonDispatch();
  const { submit, isSubmitting } = useSubmit();
  /** The identities that have been shown: the user has found none of them to be his patient. */
  const [seen, setSeen] = useState(() =>
    navigation.getState().routes.flatMap(({ params }) => {
      const { listPatientVigilance: listed = [] } = (params ?? {}) as Partial<ParamsOf<'Vigilance'>>;
      return listed.map(getCandidateKey);
    }),
  );
  const indexing = useRef<Promise<unknown>>(undefined);
  const isInStack = () => navigation.getState().routes.some(({ key }) => key === route.key);

  /**
   * Closes all steps of this creation, which has led to the given patient, and opens his record if there is one. Does
   * nothing if the user has already closed these steps.
   */
  const endVigilance = (patient: Names, record?: Patient) => {
    // The patient's record doesn't open over a notification's screen: the list waits below that one.
    if (!isInStack() || (record && !navigation.isFocused())) return;
    const { FirstName, BirthFirstName, LastName, BirthLastName } = patient;
    route.params.onGoBack([FirstName || BirthFirstName, LastName || BirthLastName].filter(Boolean).join(' '));
    const { routes } = navigation.getState();
    const steps = routes.slice(0, routes.findIndex((step) => step.key === route.key) + 1);
    const first = steps.findLastIndex(({ name }) => name === 'SearchVigilance');
    closeScreen({ navigation, route }, steps.length - first);
    if (record) dispatch(openPatientRecord(record));
  };

  // The buttons of a closing screen still work: their requests are ignored.
  const submitStep: typeof submit = async (submission) => isInStack() && submit(submission);

  /** Lists the identities that a second search has found. From there the user can return to the form and create. */
  const showFound = ({ candidates, title }: IdentitySearch, patientInCreation: PatientInCreation) => {
    if (!navigation.isFocused()) return;
    setSeen([...seen, ...candidates.map(getCandidateKey)]);
    const search = navigation.getState().routes.findLast((step) => step.name === 'SearchVigilance');
    const { returnToMessagerie } = (search?.params ?? {}) as { returnToMessagerie?: boolean };
    navigation.dispatch(
      StackActions.push('Vigilance', {
        title,
        isNimbra: !returnToMessagerie,
        isOverForm: route.name === 'NewPatient',
        listPatientVigilance: candidates,
        patientInCreation,
        onGoBack: route.params.onGoBack,
      }),
    );
  };

  /**
   * Since the first search a colleague may have created the patient, and so may an attempt that got no answer: he is
   * searched once more before he is created.
   */
  const submitCreation = (
    name: string,
    patient: PatientInCreation,
    create: (account: AccountId | null) => Promise<object>,
  ) => {
    // An identity of the directory lacks what only the search form knows.
    const identity = { ...route.params.patientInCreation, ...patient };
    const canSearch = canSearchPatientsForVigilance(identity);
    return void submitStep({
      name,
      creates: !canSearch,
      refreshes: 'patientRefresh',
      send: async () => {
        const account = currentAccount();
        if (canSearch) {
          await indexing.current;
          // A patient who has just been created has no address yet.
          const search = await searchIdentities({ ...identity, CityOfResidence: '' }, _isExtendedPatientSearch());
          const candidates = search.candidates.filter((one) => !seen.includes(getCandidateKey(one)));
          if (candidates.length > 0) return { ...search, candidates };
        }
        // Also after a failure: an attempt that got no answer may have created him.
        await create(account).finally(() => {
          indexing.current = waitForIndexing();
        });
        await indexing.current;
        return null;
      },
      failure: 'Une erreur est arrivée. Veuillez vérifier les données entrées.',
      onDone: (found) => {
        if (found) return showFound(found, identity);
        showToast('Le patient a bien été créé.');
        endVigilance(patient);
      },
    });
  };

  return { submit: submitStep, submitCreation, endVigilance, isSubmitting };
}
