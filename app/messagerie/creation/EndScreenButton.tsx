import { ActivityIndicator, StyleSheet, Text } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Touchable } from '@/ui/buttons/Touchable';
import { DISABLED_GREY, middle, row, TEXT_GREY, WHITE } from '@/ui/styles/shared';
import { useWorkflow } from './useWorkflow';

interface EndScreenButtonProps {
  label: string;
  onClick: () => void;
}

/** Across the bottom of a screen without composer: usable while the workflow is valid and isn't leaving. */
export function EndScreenButton({ label, onClick }: EndScreenButtonProps) {
  const isSending = useWorkflow('sendStatus') === 'pending';
  const isDisabled = !useWorkflow('valide') || isSending;
  return (
    <Touchable
      label={label}
      disabled={isDisabled}
      onPress={() => onClick()}
      style={[styles.button, isDisabled && styles.disabled]}
    >
      {isSending && <ActivityIndicator role="progressbar" accessibilityLabel="Envoi en cours" color={TEXT_GREY} />}
      <Text style={[styles.label, isDisabled && styles.disabledLabel]}>{label}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { ...row, ...middle, gap: 10, minHeight: 50, padding: 10, backgroundColor: COLORS.PRIMARY_DARKER_COLOR },
  disabled: { backgroundColor: DISABLED_GREY },
  label: { fontSize: 16, fontWeight: 'bold', color: WHITE },
  disabledLabel: { color: TEXT_GREY },
});
