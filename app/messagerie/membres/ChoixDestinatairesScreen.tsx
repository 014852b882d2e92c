/*
 * Each tick starts an action that may have to ask the server before the person joins the draft's
 * recipients, and its promise is kept until it ends. Validating waits for those promises, starts
 * the addition to the conversation if the route asks for it, and then closes the screen. Leaving
 * the screen binds the draft to the conversation again, which drops the ticks, so the addition
 * must be started before the closing.
 */
import { useEffect, useRef, useState } from 'react';

import type { PsSuggestion } from '@/annuaire/lists/listes.rules';
import { RecipientPicker } from '@/annuaire/picker/RecipientPicker';
import { closeFront } from '@/core/navigation/ownPlace';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { useSubmit } from '@/ui/submit/useSubmit';
import { useUnsavedWork } from '@/ui/submit/useUnsavedWork';
import { getCreationType } from '../brouillon/documentTravail.rules';
import { removeDestinatairesFromBrouillon } from '../brouillon/envoiMessageSlice';
import { bindBrouillon } from '../conversation/enterConversation';
import { getOpening } from '../conversation/opening';
import { addDestinataireBascule } from '../demande/expertActions';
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
  // Taken once, when the screen is mounted, so that the cleanup below can tell whether the same
  // conversation is still open.
  const [opening] = useState(getOpening);
  const { submit } = useSubmit();
  // Recipients marked forceSelected don't count as work: one person without that mark is enough to
  // make the choice unsaved.
  useUnsavedWork(() => destinataires.some(({ forceSelected }) => !forceSelected));
  /** The people whose presence is still being asked. */
  const pending = useRef(new Set<Promise<boolean>>());

  useEffect(
    () => () => {
      if (opening?.isCurrent()) dispatch(bindBrouillon());
    },
    [dispatch, opening],
  );

  const add = async (ps: PsSuggestion) => {
    const adding = dispatch(chooseMembre(ps));
    // Registered before the wait, so that a press on the validation button in the meantime
    // includes this person.
    pending.current.add(adding);
    await adding;
    pending.current.delete(adding);
  };
  const validate = () =>
    submit({
      name: 'waitForDestinataires',
      savesNothing: true,
      // With nothing pending the list is empty and the result is true at once. If two are pending
      // and give true and false, the result is false and the screen stays open.
      send: async () => (await Promise.all(pending.current)).every(Boolean),
      onDone: (areAdded) => {
        // A second press while the screen closes would also close the conversation.
        if (!areAdded || !navigation.isFocused()) return;
        if (route.params?.ajoutDest) void dispatch(ajoutDestinatairesConversation());
        closeFront({ navigation });
      },
    });

  return (
    <RecipientPicker
      workflowCurrentName={workflowType}
      selectedPS={destinataires}
      isPatientSelected={hasPatient}
      isCreation={false}
      addDestinataire={add}
      onDemande={(type, ps) => dispatch(addDestinataireBascule({ type, ps }))}
      removeDestinataire={(ps) => dispatch(removeDestinatairesFromBrouillon(ps))}
      onValidate={validate}
    />
  );
}
