import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { RoundButtonFontAwesome5Component } from '../buttons/RoundButtonFontAwesome5Component';
import { KeyboardRoom } from '../frame/KeyboardRoom';
import { useSystemInsets } from '../frame/systemInsets';
import { useKeyboard } from '../frame/useKeyboard';
import { BLACK, card, fill, row, WHITE } from '../styles/shared';
import { Backdrop } from './Backdrop';
import { DialogMessages } from './DialogMessages';
import type { ModalProps } from './ModalComponent';
import { ScreenLayer } from './ScreenLayer';

export function Dialog(props: ModalProps) {
  const { title, label, closeModal, ignoresTouchBeside, customBackgroundColor = WHITE, children } = props;
  const { bottom } = useSystemInsets();
  const { isKeyboardShown } = useKeyboard();
  // An open keyboard covers the system's bottom bar: no margin is needed for it.
  const marginBottom = isKeyboardShown ? 0 : bottom;

  return (
    <ScreenLayer label={title ?? label} onClose={closeModal}>
      <Backdrop color="#00000055" onPress={() => ignoresTouchBeside || closeModal()} />
      {/* On a phone the dialog is a window of its own, which the frame around the screens
          can't lift above the keyboard. */}
      <KeyboardRoom style={styles.place}>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          style={[styles.card, { marginBottom, backgroundColor: customBackgroundColor }]}
          contentContainerStyle={styles.content}
        >
          {title ? (
            <View style={styles.header}>
              <Text role="heading" style={styles.title}>
                {title}
              </Text>
              <RoundButtonFontAwesome5Component
                label="Fermer"
                name="times"
                size={20}
                containerSizeOffset={10}
                color={WHITE}
                backgroundColor={COLORS.DANGER_COLOR}
                onPress={closeModal}
              />
            </View>
          ) : null}
          {children}
        </ScrollView>
      </KeyboardRoom>
      <DialogMessages />
    </ScreenLayer>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', top: 80, right: '5%', left: '5%', height: '80%', pointerEvents: 'box-none' },
  card: { ...card, flexGrow: 0 },
  content: { padding: 15 },
  header: { ...row, marginBottom: 10 },
  title: { ...fill, fontSize: 20, fontWeight: 'bold', color: BLACK },
});
