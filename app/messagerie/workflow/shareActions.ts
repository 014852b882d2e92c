import { verifyQslAccess } from '@/annuaire/patients/qslActions';
import { isSameId } from '@/core/ids';
import { createAsyncActionGenerator } from '@/core/store/actionGenerators';
import type { AppThunk } from '@/core/store/storeReference';
import type { WorkflowShare } from './workflow.types';
import { workflowSelectors } from './workflowSelectors';
import { updateConversationShareField, updateCourrierShareField } from './workflowSlice';
import { getWorkflowVisit } from './workflowVisit';

type Update = typeof updateCourrierShareField | typeof updateConversationShareField;

const toggle = (update: Update, field: keyof WorkflowShare) => (): AppThunk => (dispatch, getState) => {
  dispatch(update({ field, value: !workflowSelectors.current(getState()).share?.[field] }));
};

export const setCourrierShareToPsSoftware = toggle(updateCourrierShareField, 'toPsSoftware');
export const setCourrierShareToPatientFolder = toggle(updateCourrierShareField, 'toPatientFolder');
export const setConversationShareToPatientFolder = toggle(updateConversationShareField, 'toPatientFolder');

/**
 * Turns the copy for the patient's portal on or off. Gives true when it can't be turned on because he has no account.
 */
export const setCourrierSendToQsl = createAsyncActionGenerator('workflow/states')<void, boolean>(
  'set-courrier-send-to-patient',
  async (_, { dispatch, getState }) => {
    if (workflowSelectors.current(getState()).share?.sendToQsl) {
      dispatch(updateCourrierShareField({ field: 'sendToQsl', value: false }));
      return false;
    }
    const answer = await getWorkflowVisit(getState).ask('portal', dispatch(verifyQslAccess()).unwrap());
    if (!answer || !isSameId(answer.value.ippr, workflowSelectors.current(getState()).patient?.ippr)) return false;
    dispatch(updateCourrierShareField({ field: 'sendToQsl', value: answer.value.has }));
    return !answer.value.has;
  },
);
