import { statusOf } from '@/core/answers';
import { isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { hasWorkAbove } from '@/core/navigation/unsavedWork';
import { setPatientRefresh } from '@/core/store/eventSlice';
import { setMainTab } from '@/core/store/globalStatusSlice';
import { ShownError } from '@/core/store/plainAction';
import { readAgain } from '@/core/store/readAgain';
import type { AppThunk } from '@/core/store/storeReference';
import type { RootState } from '@/shell/store/RootState';
import { deleteCopy } from '../offline/patientCopies';
import { reloadChangedPatient } from '../patient/patientActions';
import { closePatientRecord } from '../patient/patientVisit';
import type { PatientSubmit } from '../patient/useOpenPatient';
import { HabilitationService } from '../services/HabilitationService';
import type { Habilitation } from '../services/HabilitationService.types';
import { readEntry } from './readEntry';

const LAST_ENTRY = 'Suppression impossible, vous devez garder au moins une entrée dans le cercle de soins';

const REFUSED =
  'Le patient vient de refuser l’accès de ce professionnel. Retirer celui-ci effacerait ce refus : rien n’a été supprimé.';

/** Whether an entry gives the user himself, or the account he acts for, access to the record. */
export const isOwnEntry = ({ userConnectionInfos }: RootState, { UserId }: Habilitation): boolean =>
  [userConnectionInfos.idTechPs, userConnectionInfos.idTechPsIdentifie].some((id) => isSameId(id, UserId));

/** Closes the record after the user has lost access to it. Choosing the tab also drops a way back to a conversation. */
export const leaveRecord: AppThunk = (dispatch) => {
  dispatch(setMainTab('Patients'));
  dispatch(closePatientRecord());
  // A notification may have opened the record above a form: the user finds that form again.
  if (!hasWorkAbove()) NavigationService.returnTo('PatientsList');
  dispatch(setPatientRefresh(true));
};

/**
 * Called when the user wanted to give up his access and that has failed: without an answer he may have lost it all the
 * same. Reading the patient tells, and deletes his copy on the device.
 */
export const checkAccess: AppThunk = (dispatch, getState) => {
  const { patientData } = getState().patient;
  if (patientData) void dispatch(reloadChangedPatient(patientData.Id, false));
};

/**
 * For the delete button of every editor of an entry: asks, removes the entry as the user knows it, and closes the editor.
 */
export const removeFromCircle =
  (entry: Habilitation, submit: PatientSubmit): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const isOwn = isOwnEntry(getState(), entry);

    return submit({
      name: 'deleteHabilitation',
      confirm: { title: `Voulez-vous vraiment retirer ${entry.Name ?? ''} du cercle de soins ?`, option: 'Confirmer' },
      send: async (patientId) => {
        const { entry: newest } = await readAgain(() => readEntry(patientId, entry.Id));
        if (newest.IsRejected && !entry.IsRejected) throw new ShownError(REFUSED);
        const answer = await new HabilitationService().DeletePatientHabilitation(entry.Id);
        if (isOwn) void dispatch(deleteCopy(patientId, entry.UserId ?? null));
        return answer;
      },
      refreshes: ['habilitationsRefresh', (isDone) => isOwn && !isDone && dispatch(checkAccess)],
      success: 'Suppression effectuée',
      failure: (error) => (statusOf(error) === 400 ? LAST_ENTRY : undefined),
      onDone: () => isOwn && dispatch(leaveRecord),
      closes: !isOwn,
    });
  };
