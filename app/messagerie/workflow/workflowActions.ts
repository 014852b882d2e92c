import { kalyraApis } from '../../api/ApiFactory';
import type { RootState } from '../../shell/store/RootState';
import { isSameId } from '../../core/ids';
import { createAsyncActionGenerator } from '../../core/store/actionGenerators';
import { getValidator } from '../../core/validators';
import type { Workflow } from './workflowSlice';

const generate = createAsyncActionGenerator('workflow/states/common');

const SUGGESTIONS = 10;

export const currentWorkflow = ({ workflow }: RootState): Workflow => workflow.editing ?? workflow.creating ?? {};

/** Ends as rejected while no message is being written: there is nothing to judge. */
export const validateWorkflow = generate('validate', (_: void, { getState }) => {
  const current = currentWorkflow(getState());
  const validator = current.type ? getValidator(current.type) : undefined;
  if (!validator) throw new Error('No workflow is under way.');
  return { validated: validator.validate(current) };
});

/** Conversations that exist already with the people, or about the patient, of the message being written. */
export const getSuggestedConversations = generate('get-suggested-convs', async (_: void, { getState }) => {
  const { destinataires = [], patient, auteur } = currentWorkflow(getState());
  if (destinataires.length === 0 && !patient) return [];
  const others = destinataires
    .flatMap(({ idTechPS, idTechPs }) => idTechPS ?? idTechPs ?? [])
    .filter((id) => !isSameId(id, auteur));
  const found = await kalyraApis.messagerie.getListeConversationsWithDestinatairesAndPatient(
    others,
    SUGGESTIONS,
    auteur,
    patient?.ippr,
  );
  return found ?? [];
});
