import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { logoToDisplay } from '@/core/conversationTypes';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { keyboard } from '@/platform/keyboard';
import { vibration } from '@/platform/vibration';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph, type GlyphName } from '@/ui/icons/Glyph';
import { Picture } from '@/ui/icons/Picture';
import { SpokenText } from '@/ui/spoken/SpokenText';
import { ACCENT_COLOR } from '@/ui/styles/appStyles';
import { fill, middle, row, WHITE } from '@/ui/styles/shared';
import { hangUp, pickUp } from './callActions';

const RING = [1000, 1000];
const RING_TIME = 30000;

/**
 * Rings for an incoming call. It joins at once if the notification was tapped or the room is already known, and asks
 * first if the call is over: a new one would ring at all the others'.
 */
export function ReceivedCallScreen({ route: { params } }: ScreenProps<'ReceivedCall'>) {
  const dispatch = useCommonDispatch();
  const isStarting = useCommonSelector(({ visio }) => visio.isLoadingVisio);
  const isAnswered = Boolean(params.goToVisio || params.roomName);
  const isOver = Boolean(params.isOver);

  useEffect(() => {
    keyboard.dismiss();
    if (!isOver) vibration.start(RING, true);
    // This timer also closes the screen after the call was accepted.
    const timer = setTimeout(() => dispatch(hangUp()), RING_TIME);
    return () => {
      clearTimeout(timer);
      vibration.cancel();
    };
  }, [dispatch, isOver]);

  // Joins as well when the link to another teleconsultation is opened while this screen still shows.
  useEffect(() => {
    if (isAnswered) dispatch(pickUp(params));
  }, [dispatch, isAnswered, params]);

  return (
    <View style={styles.screen}>
      <Picture name={logoToDisplay} size={70} />
      {!!params.message && (
        <SpokenText accessibilityLiveRegion="assertive" style={styles.message}>
          {params.message}
        </SpokenText>
      )}
      {isOver && <Text style={styles.text}>Cet appel date de plus de 5 minutes. Rappeler ?</Text>}
      {isAnswered || isStarting ? (
        <View style={styles.connecting}>
          <Text style={styles.text}>Connexion en cours, veuillez patienter...</Text>
          <ActivityIndicator size="large" color={ACCENT_COLOR} />
        </View>
      ) : (
        <View style={styles.buttons}>
          <CallButton
            label={isOver ? 'Rappeler' : 'Décrocher'}
            glyph="phone-alt"
            color="#2e7d32"
            onPress={() => dispatch(pickUp(params))}
          />
          <CallButton
            label={isOver ? 'Annuler' : 'Refuser'}
            glyph="times-circle"
            color="#c62828"
            onPress={() => dispatch(hangUp())}
          />
        </View>
      )}
    </View>
  );
}

interface CallButtonProps {
  label: string;
  glyph: GlyphName;
  color: string;
  onPress: () => void;
}

function CallButton({ label, glyph, color, onPress }: CallButtonProps) {
  return (
    <Touchable isSudden label={label} onPress={onPress} style={styles.button}>
      <View style={[styles.disc, { backgroundColor: color }]}>
        <Glyph name={glyph} size={32} color={WHITE} />
      </View>
      <Text style={styles.text}>{label}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  screen: { ...fill, alignItems: 'center', justifyContent: 'space-evenly', padding: 24, backgroundColor: WHITE },
  message: { fontSize: 20, fontWeight: '300', textAlign: 'center' },
  connecting: { ...middle, gap: 16, minHeight: 110 },
  buttons: { ...row, gap: 64, minHeight: 110 },
  button: { alignItems: 'center', gap: 8 },
  disc: { ...middle, width: 76, height: 76, borderRadius: 38 },
  text: { fontSize: 16, textAlign: 'center' },
});
