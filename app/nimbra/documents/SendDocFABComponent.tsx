import { StyleSheet } from 'react-native';

import { useCommonSelector } from '@/core/store/hooks';
import type { FabEntry } from '@/ui/fab/DialEntry';
import { FABComponent } from '@/ui/fab/FABComponent';
import { useRights } from '../user/rights';
import type { SendOption } from './document.rules';

/** The button that starts sending documents. It stands above the record's own button. */
export function SendDocFABComponent({ onPressOption }: { onPressOption: (option: SendOption) => void }) {
  const can = useRights();
  const hasMss = useCommonSelector(({ userConnectionInfos }) => Boolean(userConnectionInfos.emailMssPsIdentifie));

  const options: (FabEntry & { isOffered: boolean })[] = [
    {
      iconName: 'notes-medical',
      text: 'Envoyer au DMP',
      isOffered: can.file('CanSendDMPDocument'),
      onPressFunction: () => onPressOption('DMP'),
    },
    {
      iconName: 'envelope',
      text: 'Envoyer par mail MSSanté',
      isOffered: hasMss && can.file('CanSendMSSDocument'),
      onPressFunction: () => onPressOption('MSS'),
    },
  ];
  const buttons = options.filter(({ isOffered }) => isOffered);
  if (buttons.length === 0) return null;
  return (
    <FABComponent
      label="Envoyer des documents"
      iconName="paper-plane"
      buttons={buttons}
      buttonGap={170}
      style={styles.button}
    />
  );
}

const styles = StyleSheet.create({ button: { bottom: 100 } });
