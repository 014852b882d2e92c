import { REFUSAL } from '@/annuaire/entry/entry.rules';
import type { PsSuggestion } from '@/annuaire/lists/listes.rules';
import { RecipientPicker } from '@/annuaire/picker/RecipientPicker';
import { getIdTechPs } from '@/annuaire/presence/presence.rules';
import { setPsCannotBeAddedId } from '@/annuaire/search/searchSlice';
import { _isMailUserToComplete } from '@/core/config/featureSwitchboard';
import { showErrorToast } from '@/core/GenericFunctions';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { ENVOI_DOCUMENT, isSollicitation, NOUVEAU_MSS } from '@/core/workflowTypes';
import { addDestinataireBascule } from '../demande/expertActions';
import type { WorkflowDestinataire } from '../workflow/workflow.types';
import { addWorkflowDestinataire, deleteWorkflowDestinataires } from '../workflow/workflowSlice';
import { useWorkflow } from './useWorkflow';

/** Chooses the recipients of the message being written, or the expert of a request. */
export function ChoixDestinatairesWorkflowScreen() {
  const dispatch = useCommonDispatch();
  const type = useWorkflow('type');
  const destinataires = useWorkflow('destinataires') ?? [];
  const expert = useWorkflow('expert');
  const patient = useWorkflow('patient');
  const areLettersAddressed = useCommonSelector(_isMailUserToComplete);
  if (!type) return null;

  const isAddressed = type === NOUVEAU_MSS || (type === ENVOI_DOCUMENT && areLettersAddressed);
  const add = (ps: PsSuggestion) => {
    if (!isAddressed || ps.adresseMSS) return void dispatch(addWorkflowDestinataire(ps));
    dispatch(setPsCannotBeAddedId(getIdTechPs(ps) ?? null));
    // Somebody chosen among the suggestions has no row that could say why he is refused.
    dispatch(showErrorToast(REFUSAL));
  };

  return (
    <RecipientPicker<WorkflowDestinataire>
      isCreation
      workflowCurrentName={type}
      selectedPS={isSollicitation(type) && expert ? [expert] : destinataires}
      isPatientSelected={Boolean(patient)}
      addDestinataire={add}
      removeDestinataire={(chosen) => dispatch(deleteWorkflowDestinataires(chosen))}
      onDemande={(demande, ps) => void dispatch(addDestinataireBascule({ type: demande, ps }))}
      onValidate={NavigationService.back}
    />
  );
}
