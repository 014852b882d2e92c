import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';

import { isVorne } from '@/core/config/featureSwitchboard';
import { useCommonDispatch } from '@/core/store/hooks';
import { alert } from '@/platform/alert';
import { Touchable } from '@/ui/buttons/Touchable';
import { appStyles } from '@/ui/styles/appStyles';
import { middle, TEXT_GREY, TOUCH_SIZE } from '@/ui/styles/shared';
import { reinitCompte } from '../connection/reinitCompte';

const LABEL = 'Réinitialiser mon compte';
const REASON = '(ex : oubli de mot de passe)';
const QUESTION = `Voulez-vous vraiment réinitialiser votre compte sur cet appareil${isVorne ? ' ' : ''}? Vous devrez ensuite suivre la procédure de première connexion pour accéder à nouveau à ce service.`;

/** Lets somebody who forgot his code remove the pairing and begin anew. */
export function ResetAccount({ style }: { style?: StyleProp<ViewStyle> }) {
  const dispatch = useCommonDispatch();
  const ask = () =>
    alert('Réinitialisation du compte', QUESTION, [
      { text: 'Annuler', style: 'cancel' },
      { text: 'Oui', onPress: () => void dispatch(reinitCompte()) },
    ]);

  return (
    <Touchable label={`${LABEL} ${REASON}`} style={[styles.link, style]} onPress={ask}>
      <Text style={appStyles.textLink}>{LABEL}</Text>
      <Text style={styles.reason}>{REASON}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  link: { ...middle, minHeight: TOUCH_SIZE, paddingHorizontal: 12, alignSelf: 'center' },
  reason: { marginTop: 2, color: TEXT_GREY },
});
