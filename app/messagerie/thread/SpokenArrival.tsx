import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { isSameId } from '@/core/ids';
import { useCommonSelector } from '@/core/store/hooks';
import type { RootState } from '@/shell/store/RootState';
import { useIsInFront } from '@/ui/overlays/topLayer';
import { SpokenText } from '@/ui/spoken/SpokenText';
import { entryIdsSelector, entrySelector } from '../conversation/threadSelectors';
import { nameAuteur } from './bubbles/echange.rules';
import { patientAuteurSelector } from './bubbles/patientAuteurSelector';

/** The newest message that the server has; undefined while its page isn't loaded. */
const newestIdSelector = (state: RootState): string | undefined =>
  state.messagerie.pageIndexEchangeLoaded.includes(0)
    ? entryIdsSelector(state).find((id) => id.startsWith('ech-'))
    : undefined;

/** Says to screen readers that a message was sent, or has come, while its conversation is open. */
export function SpokenArrival() {
  const newest = useCommonSelector(newestIdSelector);
  const isInFront = useIsInFront();
  const [known, setKnown] = useState<string>();
  // What was there when the thread opened isn't news, nor what came while another screen covered it.
  if ((!known || !isInFront) && newest !== known) setKnown(newest);

  return (
    <View accessibilityLiveRegion="polite" style={styles.unseen}>
      {newest && newest !== known && <Arrival key={newest} id={newest} />}
    </View>
  );
}

function Arrival({ id }: { id: string }) {
  const entry = useCommonSelector((state) => entrySelector(state, id));
  const account = useCommonSelector(({ messagerie }) => messagerie.selectedConversation?.idTechPsDelegant);
  const patient = useCommonSelector(patientAuteurSelector);
  if (entry?._type !== 'ech') return null;
  const { auteur } = entry;
  const text = isSameId(auteur?.idTechPs, account)
    ? 'Message envoyé'
    : `Nouveau message de ${nameAuteur(auteur ?? {}, patient).libelle ?? 'votre correspondant'}`;
  // The view around it is the live region: it is there before the text comes.
  return (
    <SpokenText role={undefined} accessibilityLiveRegion={undefined} style={styles.text}>
      {text}
    </SpokenText>
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden' },
  text: { color: 'transparent' },
});
