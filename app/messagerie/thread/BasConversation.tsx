import { StyleSheet, Text, View } from 'react-native';
import { shallowEqual } from 'react-redux';

import { COLORS } from '@/core/config/colors';
import {
  _isFormulaireAvailable,
  _isSollicitationEquipe,
  _isTeleExpertise,
  getFormLabel,
  isNimbra,
} from '@/core/config/featureSwitchboard';
import type { Id } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonSelector } from '@/core/store/hooks';
import type { RootState } from '@/shell/store/RootState';
import { Touchable } from '@/ui/buttons/Touchable';
import { middle, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { openForm } from '../conversation/openForm';
import { NouveauMessageConversation } from './NouveauMessageConversation';
import { findParticipant } from '../conversation/people';
import { canFinalise, findIdFormulaire, getClosedNotice } from './chat.rules';
import { InactiveBanner } from './InactiveBanner';

interface Bas {
  hasBanner?: boolean;
  hasComposer?: boolean;
  /** In place of the composer. */
  notice?: string | null;
  idFormulaire?: Id;
  patientIppr?: string | null;
  hasFinalisation?: boolean;
}

function basSelector({ formulaireExpert, messagerie }: RootState): Bas {
  const { selectedConversation: open } = messagerie;
  if (!open) return {};
  const isParticipant = findParticipant(open) !== undefined;

  // With the coordination module the form stands beside the chat and closes nothing.
  if (isNimbra && (_isTeleExpertise() || _isSollicitationEquipe())) {
    const idFormulaire = findIdFormulaire(open);
    const hasComposer = isParticipant && !(open.fictive && idFormulaire);
    return { hasBanner: true, hasComposer, idFormulaire, patientIppr: open.patientIppr };
  }
  if (!isParticipant) return {};

  const request = _isFormulaireAvailable() ? open.donneesSollicitation : null;
  const notice = getClosedNotice(request);
  // The expert's form is part of what a closing hands over.
  const isComplete = !request?.idFormulaire || formulaireExpert.idDocumentFomulairePellow !== null;
  const hasFinalisation = _isTeleExpertise() && canFinalise(open) && isComplete;
  return { hasBanner: true, hasComposer: !notice, notice, hasFinalisation };
}

/** Under the thread: where a member answers, and what a request offers. Whoever has left only reads. */
export function BasConversation() {
  const { hasBanner, hasComposer, notice, idFormulaire, patientIppr, hasFinalisation } = useCommonSelector(
    basSelector,
    shallowEqual,
  );
  const formLabel = useCommonSelector(getFormLabel);

  return (
    <>
      {hasBanner && <InactiveBanner />}
      {idFormulaire !== undefined && (
        <Step label={`Accéder au ${formLabel.toLowerCase()}`} onPress={() => openForm(idFormulaire, patientIppr)} />
      )}
      {hasFinalisation && (
        <Step label="Finaliser l'expertise" onPress={() => NavigationService.navigate('FinalisationExpertise')} />
      )}
      {notice && (
        <View style={styles.closed}>
          <Text style={styles.notice}>{notice}</Text>
        </View>
      )}
      {hasComposer && <NouveauMessageConversation />}
    </>
  );
}

function Step({ label, onPress }: { label: string; onPress: () => void }) {
  // Above a keyboard, the room goes to what is being written.
  const isKeyboardOpen = useCommonSelector(({ globalStatus }) => globalStatus.keyboardOpening);
  if (isKeyboardOpen) return null;
  return (
    <Touchable label={label} onPress={onPress} style={styles.step}>
      <Text style={styles.stepText}>{label}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  step: { ...middle, minHeight: TOUCH_SIZE, backgroundColor: COLORS.PRIMARY_COLOR },
  stepText: { fontSize: 16, fontWeight: 'bold', color: WHITE },
  closed: { ...middle, minHeight: 50, padding: 8, backgroundColor: '#eceff1' },
  notice: { fontStyle: 'italic', textAlign: 'center' },
});
