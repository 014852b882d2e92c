import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { openQslPatientCreation } from '@/annuaire/patients/qslActions';
import { COLORS } from '@/core/config/colors';
import { useCommonDispatch } from '@/core/store/hooks';
import { openLink } from '@/core/store/openLink';
import { Touchable } from '@/ui/buttons/Touchable';
import { ScreenLayer } from '@/ui/overlays/ScreenLayer';
import { BLACK, fill, middle, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { useWorkflow } from '../creation/useWorkflow';

const TITLE = 'Création du compte Orlisse';

/** Offers to create the portal account of the letter's patient. */
export function QslAccountModal({ isDisplayed, closeModal }: { isDisplayed: boolean; closeModal: () => void }) {
  const dispatch = useCommonDispatch();
  const patient = useWorkflow('patient');
  if (!isDisplayed || !patient) return null;

  const create = () => {
    void dispatch(openLink(() => dispatch(openQslPatientCreation()).unwrap()));
    closeModal();
  };

  return (
    <ScreenLayer label={TITLE} onClose={closeModal} isSliding>
      <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
        <Text role="heading" style={styles.title}>
          {TITLE}
        </Text>
        <Text style={styles.text}>
          <Text style={styles.strong}>{patient.libelle}</Text>
          {" ne dispose pas encore d'accès à son espace santé régional."}
        </Text>
        <Text style={styles.text}>{"Souhaitez-vous lui créer un compte d'accès ? "}</Text>
        <Text style={styles.small}>
          {
            "Conformément aux Conditions Générales d'Utilisation, vous êtes tenu(e) de recueillir et conserver son consentement explicite ou celui de son représentant légal."
          }
        </Text>
        <View style={styles.buttons}>
          <Touchable label="Oui" onPress={create} style={[styles.button, styles.framed]}>
            <Text style={[styles.text, styles.strong]}>Oui</Text>
          </Touchable>
          <Touchable label="Non" onPress={closeModal} style={styles.button}>
            <Text style={styles.text}>Non</Text>
          </Touchable>
        </View>
      </ScrollView>
    </ScreenLayer>
  );
}

const styles = StyleSheet.create({
  screen: { ...fill, backgroundColor: WHITE },
  content: { flexGrow: 1, justifyContent: 'center', gap: 18, padding: 24 },
  title: { fontSize: 20, fontWeight: 'bold', color: BLACK },
  text: { fontSize: 16, color: BLACK },
  strong: { fontWeight: 'bold', color: COLORS.PRIMARY_COLOR },
  small: { fontSize: 13, color: TEXT_GREY },
  buttons: { ...row, justifyContent: 'flex-end', gap: 10 },
  button: { ...middle, minWidth: 80, minHeight: TOUCH_SIZE },
  framed: { borderWidth: 1, borderRadius: 6, borderColor: COLORS.PRIMARY_COLOR },
});
