import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { getAppConfig } from '@/core/config/appConfig';
import { useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { fill, middle, row, TOUCH_SIZE } from '@/ui/styles/shared';

const { appName } = getAppConfig().messages;

/** Warns that a member no longer uses the service and may never read the message. */
export function InactiveBanner() {
  const isInactive = useCommonSelector(({ messagerie }) => messagerie.selectedConversation?.areMembersInactive);
  const [isClosed, setIsClosed] = useState(false);
  if (!isInactive || isClosed) return null;
  return (
    <View style={styles.banner}>
      <Text style={styles.text}>NB : Un ou plusieurs destinataires ne sont pas actifs sur {appName}.</Text>
      <Touchable label="Fermer" onPress={() => setIsClosed(true)} style={styles.close}>
        <Glyph name="times" size={18} />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { ...row, alignItems: 'center', backgroundColor: '#f3efef' },
  text: { ...fill, paddingVertical: 6, paddingLeft: 12, fontStyle: 'italic', textAlign: 'center' },
  close: { ...middle, width: TOUCH_SIZE, minHeight: TOUCH_SIZE },
});
