import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { isSameId } from '@/core/ids';
import { useCommonSelector } from '@/core/store/hooks';
import { Picture } from '@/ui/icons/Picture';
import { ACCENT_COLOR } from '@/ui/styles/appStyles';
import { BORDER_GREY, row, WHITE } from '@/ui/styles/shared';
import { useIsSqueezed } from '../composer/useIsCramped';
import { InfosPatient } from './InfosPatient';
import { Membres } from './Membres';

/**
 * The part above the thread: the patient, the members or their replacement, and the account in whose name the user
 * writes. Where the keyboard leaves no room, only the account stays.
 */
export function EnteteConversation({ children = <Membres /> }: { children?: ReactNode }) {
  const isOpen = useCommonSelector(({ messagerie }) => messagerie.selectedConversation !== null);
  const isDelegated = useCommonSelector(
    ({ messagerie, userConnectionInfos }) =>
      messagerie.selectedConversation !== null &&
      !isSameId(messagerie.selectedConversation.idTechPsDelegant, userConnectionInfos.idTechPs),
  );
  const account = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.libellePsIdentifie);
  const isSqueezed = useIsSqueezed();

  if (isOpen && isSqueezed && !isDelegated) return null;
  return (
    <View style={styles.container}>
      {!isOpen && <ActivityIndicator color={ACCENT_COLOR} />}
      {isOpen && !isSqueezed && (
        <>
          <InfosPatient />
          {children}
        </>
      )}
      {isDelegated && (
        <View style={styles.account}>
          <Picture name="icon-delegant-reception.png" size={18} />
          <Text numberOfLines={2} style={styles.text}>
            Reçu sur le compte {account}
          </Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { paddingVertical: 4, borderBottomWidth: 1, borderBottomColor: BORDER_GREY, backgroundColor: WHITE },
  account: { ...row, alignItems: 'center', justifyContent: 'center', gap: 6, paddingHorizontal: 8 },
  text: { flexShrink: 1, fontSize: 14 },
});
