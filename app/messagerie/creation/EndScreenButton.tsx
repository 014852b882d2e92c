import { ActivityIndicator, StyleSheet, Text } from 'react-native';

import { Touchable } from '@/ui/buttons/Touchable';
import { appStyles } from '@/ui/styles/appStyles';
import { row, TEXT_GREY } from '@/ui/styles/shared';
import { useWorkflow } from './useWorkflow';

interface EndScreenButtonProps {
  label: string;
  onClick: () => void;
}

/**
 * A button across the bottom of a screen without composer. It can be pressed while the message is
 * valid and not being sent.
 */
export function EndScreenButton({ label, onClick }: EndScreenButtonProps) {
  const isSending = useWorkflow('sendStatus') === 'pending';
  const isDisabled = !useWorkflow('valide') || isSending;
  return (
    <Touchable
      label={label}
      disabled={isDisabled}
      onPress={() => onClick()}
      style={[isDisabled ? appStyles.disableEndStep : appStyles.btnEndStep, styles.button]}
    >
      {isSending && <ActivityIndicator role="progressbar" accessibilityLabel="Envoi en cours" color={TEXT_GREY} />}
      <Text style={[appStyles.textEndStep, isDisabled && styles.disabled]}>{label}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { ...row, gap: 10 },
  disabled: { color: TEXT_GREY },
});
