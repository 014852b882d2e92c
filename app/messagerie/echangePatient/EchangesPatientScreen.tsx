import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { getPatientHimself } from '@/annuaire/lists/professionnelActions';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Glyph } from '@/ui/icons/Glyph';
import { appStyles } from '@/ui/styles/appStyles';
import { middle, row } from '@/ui/styles/shared';
import { setInitWithPatient } from '../brouillon/envoiMessageSlice';
import { isStandBySelector } from '../conversation/loadConversation';
import { findParticipant } from '../conversation/people';
import { useOpenConversation } from '../conversation/useOpenConversation';
import { SyntheseBoutons } from '../synthese/SyntheseBoutons';
import { EnteteConversation } from '../thread/EnteteConversation';
import { ListeEchanges } from '../thread/ListeEchanges';
import { MessageRetenu } from '../thread/MessageRetenu';
import { NouveauMessageConversation } from '../thread/NouveauMessageConversation';
import { useLeaveQuestion } from '../thread/useLeaveQuestion';

/** Shows an exchange with a patient, which is opened before its screen is. */
export function EchangesPatientScreen({ route }: ScreenProps<'EchangePatient'>) {
  const dispatch = useCommonDispatch();
  const [isNew] = useState(!route.params?.conversation?.idConversation);
  const isSynthese = useCommonSelector(({ conversation }) => conversation.editionSynthese);
  const hasComposer = useCommonSelector(
    ({ messagerie: { selectedConversation: open } }) => open !== null && (isNew || findParticipant(open) !== undefined),
  );

  // The patient is cleared before the conversation closes: otherwise its draft would keep him.
  useEffect(() => {
    void dispatch(getPatientHimself());
    dispatch(setInitWithPatient(true));
    return () => void dispatch(setInitWithPatient(false));
  }, [dispatch]);
  useOpenConversation();
  useLeaveQuestion();

  return (
    <View style={appStyles.container}>
      <EnteteConversation>
        <PatientPeutRepondre />
      </EnteteConversation>
      <ListeEchanges style={styles.thread} />
      {isSynthese ? <SyntheseBoutons /> : hasComposer ? <NouveauMessageConversation /> : <MessageRetenu />}
    </View>
  );
}

function PatientPeutRepondre() {
  const isAllowed = useCommonSelector(({ messagerie }) => messagerie.selectedConversation?.PatientPeutRepondre);
  const hasFailed = useCommonSelector(isStandBySelector);
  if (hasFailed) return null;
  return (
    <View style={styles.permission}>
      <Glyph solid name="comments" size={16} color={isAllowed ? 'green' : 'grey'} />
      <Text
        style={styles.text}
      >{`${isAllowed ? 'je permets' : 'je ne permets pas'} à ce patient de me répondre `}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  thread: { flex: 1, backgroundColor: '#eceff1' },
  permission: { ...row, ...middle, gap: 6, paddingVertical: 4, paddingHorizontal: 8 },
  text: { flexShrink: 1, fontSize: 14 },
});
