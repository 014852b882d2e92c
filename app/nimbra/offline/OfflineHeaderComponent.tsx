import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { getFormLabel } from '@/core/config/featureSwitchboard';
import { ShownError } from '@/core/store/plainAction';
import { Touchable } from '@/ui/buttons/Touchable';
import { useLoad } from '@/ui/load/useLoad';
import { WHITE } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { RefusedForms } from './RefusedForms';
import { synchronizeForms, type UnsentForm } from './synchronizeForms';
import { isSameEntry } from './waitingForm.rules';
import { readAllWaitingForms } from './waitingForms';

function requireAllSent({ length: failed }: UnsentForm[]): true {
  if (failed === 0) return true;
  const form = getFormLabel().toLowerCase();
  throw new ShownError(
    failed === 1
      ? `1 ${form} n’a pas pu être envoyé. Il reste sur votre appareil.`
      : `${failed} ${form}s n’ont pas pu être envoyés. Ils restent sur votre appareil.`,
  );
}

/** Says how many forms are saved on the device, and sends them. */
export function OfflineHeaderComponent() {
  const { submit, isSubmitting } = useSubmit();
  const [ended, setEnded] = useState(0);
  const [unsent, setUnsent] = useState<UnsentForm[]>([]);
  // Other screens may save forms while this one is covered: they are counted again when it comes back.
  const waiting = useLoad({
    name: 'getOfflineForms',
    ask: async () => (await readAllWaitingForms()).map(({ Id, accountId }) => ({ Id, accountId })),
    isEnabled: useIsFocused(),
    isQuiet: true,
  });

  const synchronize = async () => {
    await submit({
      name: 'synchronizeForms',
      send: async () => {
        const left = await synchronizeForms(() => setEnded((count) => count + 1));
        setUnsent(left);
        return requireAllSent(left);
      },
      success: 'Les formulaires ont été créés avec succès',
      isDiscreet: true,
    });
    setEnded(0);
    waiting.reload();
  };

  const count = waiting.value?.length;
  if (!count || waiting.isOffline) return null;
  if (isSubmitting) {
    return (
      <View accessibilityLiveRegion="polite" style={styles.banner}>
        <Text style={styles.text}>
          {`Export des données hors-connexion en cours.\n${getFormLabel()} ${Math.min(ended + 1, count)}/${count}.`}
        </Text>
        <ActivityIndicator aria-hidden color={WHITE} />
      </View>
    );
  }
  if (waiting.status !== 'ready') return null;
  const text = `Vous avez ${count} ${getFormLabel().toLowerCase()}(s) créées depuis le mode déconnecté à exporter.\nCliquez ici pour les synchroniser.`;
  const refused = unsent.filter(({ form, refusal }) => refusal && waiting.value?.some((one) => isSameEntry(one, form)));
  return (
    <>
      <Touchable label={text} onPress={() => void synchronize()} style={styles.banner}>
        <Text style={styles.text}>{text}</Text>
      </Touchable>
      {refused.length > 0 && <RefusedForms refused={refused} onRemoved={waiting.reload} />}
    </>
  );
}

const styles = StyleSheet.create({
  banner: { gap: 5, padding: 10, backgroundColor: COLORS.SECONDARY_DARKER_COLOR },
  text: { fontWeight: 'bold', textAlign: 'center', color: WHITE },
});
