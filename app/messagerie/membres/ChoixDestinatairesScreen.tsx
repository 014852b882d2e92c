import { useEffect, useState } from 'react';

import { RecipientPicker } from '@/annuaire/picker/RecipientPicker';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { getCreationType } from '../brouillon/documentTravail.rules';
import { removeDestinatairesFromBrouillon } from '../brouillon/envoiMessageSlice';
import { bindBrouillon } from '../conversation/enterConversation';
import { getOpening } from '../conversation/opening';
import { ajoutDestinatairesConversation } from './ajoutDestinatairesConversation';
import { chooseMembre } from './destinatairesActions';

/**
 * Adds members to the open conversation. The people ticked here are kept in the draft's
 * recipients until the screen closes.
 */
export function ChoixDestinatairesScreen({ route, navigation }: ScreenProps<'ChoixDestinataires'>) {
  const dispatch = useCommonDispatch();
  const destinataires = useCommonSelector(({ envoiMessage }) => envoiMessage.destinataires);
  const hasPatient = useCommonSelector(({ messagerie }) => Boolean(messagerie.selectedConversation?.patientIppr));
  const workflowType = useCommonSelector(getCreationType);
  const [opening] = useState(getOpening);

  useEffect(
    () => () => {
      if (opening?.isCurrent()) dispatch(bindBrouillon());
    },
    [dispatch, opening],
  );

  const validate = () => {
    // A second press while the screen closes would also close the conversation.
    if (!navigation.isFocused()) return;
    if (route.params?.ajoutDest) void dispatch(ajoutDestinatairesConversation());
    navigation.goBack();
  };

  return (
    <RecipientPicker
      workflowCurrentName={workflowType}
      selectedPS={destinataires}
      isPatientSelected={hasPatient}
      isCreation={false}
      addDestinataire={(ps) => dispatch(chooseMembre(ps))}
      removeDestinataire={(ps) => dispatch(removeDestinatairesFromBrouillon(ps))}
      onValidate={validate}
    />
  );
}
