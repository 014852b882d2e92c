import { isSameId } from '@/core/ids';
import { createAsyncActionGenerator } from '@/core/store/actionGenerators';
import { MessagerieService } from '../boites/MessagerieService';
import { getValidator } from './validators';
import { getIdDestinataire } from './workflow.rules';
import { workflowSelectors } from './workflowSelectors';

const generate = createAsyncActionGenerator('workflow/states/common');

const SUGGESTIONS = 10;

/** Ends as rejected while no message is being written: there is nothing to judge. */
export const validateWorkflow = generate('validate', (_: void, { getState }) => {
  const workflow = workflowSelectors.current(getState());
  const validator = workflow.type ? getValidator(workflow.type) : undefined;
  if (!validator) throw new Error('No workflow is under way.');
  return { validated: validator.validate(workflow) };
});

/** Conversations that exist already with the people, or about the patient, of the message being written. */
export const getSuggestedConversations = generate('get-suggested-convs', async (_: void, { getState }) => {
  const { destinataires, patient, auteur } = workflowSelectors.current(getState());
  if (!destinataires?.length && !patient) return [];
  const ids = (destinataires ?? []).flatMap((entry) => getIdDestinataire(entry) ?? []);
  const others = ids.filter((id) => !isSameId(id, auteur));
  const found = await MessagerieService.getSuggestedConversations(others, SUGGESTIONS, auteur, patient?.ippr);

  const now = workflowSelectors.current(getState());
  // Somebody was added or removed meanwhile: the answer is about other people.
  const isOutdated = now.destinataires !== destinataires || now.patient !== patient || now.auteur !== auteur;
  return (isOutdated ? now.existingConvs : found) ?? [];
});
