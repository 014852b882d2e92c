import { StyleSheet, Text, View } from 'react-native';

import { links } from '@/platform/links';
import { logFailure } from '@/platform/log';
import { Touchable } from '../buttons/Touchable';
import { BLACK, card, middle, TEXT_GREY, TOUCH_SIZE } from '../styles/shared';
import { AppLayer } from './AppLayer';
import { Backdrop } from './Backdrop';

interface UpdateQuestionProps {
  storeUrl: string;
  onClose: () => void;
}

const TITLE = 'Mise à jour disponible';
const TEXT = "Une mise à jour de l'application est disponible. Voulez-vous la télécharger ?";

export function UpdateQuestion({ storeUrl, onClose }: UpdateQuestionProps) {
  const update = () => {
    onClose();
    links.open(storeUrl).catch(logFailure('update.store'));
  };

  return (
    <AppLayer label={TITLE} onClose={onClose} isSliding>
      <Backdrop color="#00000080" onPress={onClose} style={middle}>
        <View style={styles.box}>
          <Text role="heading" style={styles.title}>
            {TITLE}
          </Text>
          <Text style={styles.text}>{TEXT}</Text>
          <Touchable isSudden label="Mettre à jour" onPress={update} style={styles.button}>
            <Text style={styles.update}>Mettre à jour</Text>
          </Touchable>
          <Touchable isSudden label="Plus tard" onPress={onClose} style={styles.button}>
            <Text style={styles.later}>Plus tard</Text>
          </Touchable>
        </View>
      </Backdrop>
    </AppLayer>
  );
}

const styles = StyleSheet.create({
  box: { ...card, width: '85%', padding: 20 },
  title: { marginBottom: 10, fontSize: 15, fontWeight: 'bold', textAlign: 'center', color: BLACK },
  text: { textAlign: 'center', color: BLACK },
  button: { ...middle, minHeight: TOUCH_SIZE, marginTop: 10 },
  update: { color: 'blue' },
  later: { color: TEXT_GREY },
});
