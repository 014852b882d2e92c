import { StyleSheet, View } from 'react-native';

import { type GlobalAlert as Alert, setIsModalAlertVisible } from '@/core/store/eventSlice';
import { useCommonDispatch } from '@/core/store/hooks';
import { HtmlText } from '../html/HtmlText';
import { Touchable } from '../buttons/Touchable';
import { Glyph } from '../icons/Glyph';
import { fill, row } from '../styles/shared';
import { getGlobalAlertColors } from './globalAlertColors';
import { ModalComponent } from './ModalComponent';

interface GlobalAlertProps {
  alert: Alert | null;
}

export function GlobalAlert({ alert }: GlobalAlertProps) {
  const dispatch = useCommonDispatch();
  const { background, text } = getGlobalAlertColors(alert?.color);
  const close = () => dispatch(setIsModalAlertVisible(false));

  return (
    <ModalComponent showModal label="Information importante" closeModal={close} customBackgroundColor={background}>
      <View style={styles.header}>
        <View style={fill}>
          <HtmlText html={alert?.title ?? ''} color={text} fontSize={18} />
        </View>
        <Touchable isSudden label="Fermer" drawnSize={22} onPress={close}>
          <Glyph name="times" size={22} color={text} />
        </Touchable>
      </View>
      {alert?.description ? <HtmlText html={alert.description} color={text} fontSize={16} /> : null}
    </ModalComponent>
  );
}

const styles = StyleSheet.create({
  header: { ...row, gap: 10, marginBottom: 10 },
});
