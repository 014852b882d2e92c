import type { AppThunk } from '@/core/store/storeReference';
import { alert } from '@/platform/alert';
import { sendCourrierMSS } from '../envoi/sendCreation';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { getWorkflowVisit } from '../workflow/workflowVisit';
import { DestinatairesNewConv } from './DestinatairesNewConv';
import { MessageFrame } from './MessageFrame';
import { useWorkflow } from './useWorkflow';

const sendUnlessEmpty = (): AppThunk => (dispatch, getState) => {
  const { objet, message, documents } = workflowSelectors.current(getState());
  const visit = getWorkflowVisit(getState);
  const send = () => void (visit.isCurrent() && dispatch(sendCourrierMSS()));
  if (objet || message || documents?.length) return send();
  alert('', 'Envoyer ce mail sans objet ni contenu ?', [
    { text: 'Non', style: 'cancel' },
    { text: 'Oui', onPress: send },
  ]);
};

export function CreateMSS() {
  return (
    <MessageFrame type="create-mss" send={sendUnlessEmpty}>
      <DestinatairesNewConv destinataires={useWorkflow('destinataires')} />
    </MessageFrame>
  );
}
