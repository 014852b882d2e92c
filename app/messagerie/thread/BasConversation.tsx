import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { shallowEqual } from 'react-redux';

import { COLORS } from '@/core/config/colors';
import {
  _isFormulaireAvailable,
  _isSollicitationEquipe,
  _isStatut,
  _isTeleExpertise,
  getFormLabel,
  isNimbra,
} from '@/core/config/featureSwitchboard';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { createAppSelector } from '@/core/store/selectors';
import { Touchable } from '@/ui/buttons/Touchable';
import { DISABLED_GREY, middle, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { openForm } from '../conversation/openForm';
import { beginFinalisation } from '../demande/facturationActions';
import { showFormulaire } from '../demande/formulaireActions';
import { SyntheseBoutons } from '../synthese/SyntheseBoutons';
import { type Bas, getBas } from './chat.rules';
import { InactiveBanner } from './InactiveBanner';
import { MessageRetenu } from './MessageRetenu';
import { NouveauMessageConversation } from './NouveauMessageConversation';

const basSelector = createAppSelector(
  [
    ({ messagerie }) => messagerie.selectedConversation,
    ({ formulaireExpert }) => formulaireExpert,
    () => isNimbra && (_isTeleExpertise() || _isSollicitationEquipe()),
    () => _isTeleExpertise(),
    () => _isFormulaireAvailable(),
    () => _isStatut(),
  ],
  (open, form, isCoordination, isTeleExpertise, isFormulaireAvailable, isStatut): Bas =>
    open ? getBas(open, form, { isCoordination, isTeleExpertise, isFormulaireAvailable, isStatut }) : {},
);

/**
 * The part below the thread: the composer and the steps of a request. Somebody who has left the
 * conversation can only read.
 */
export function BasConversation() {
  const dispatch = useCommonDispatch();
  const bas = useCommonSelector(basSelector, shallowEqual);
  const isSynthese = useCommonSelector(({ conversation }) => conversation.editionSynthese);
  const patientIppr = useCommonSelector(({ messagerie }) => messagerie.selectedConversation?.patientIppr);
  const formLabel = useCommonSelector(getFormLabel);
  const { idFormulaire, finalisation, notice } = bas;

  const finalise = () =>
    finalisation === 'synthese' ? dispatch(beginFinalisation()) : NavigationService.navigate('FinalisationExpertise');

  if (isSynthese) return <SyntheseBoutons />;
  return (
    <>
      {bas.hasBanner && <InactiveBanner />}
      {idFormulaire !== undefined && (
        <Step label={`Accéder au ${formLabel.toLowerCase()}`} onPress={() => openForm(idFormulaire, patientIppr)} />
      )}
      {bas.hasEmbeddedForm && <Step label="Afficher le formulaire" onPress={() => dispatch(showFormulaire())} />}
      {finalisation && (
        <Step label="Finaliser l'expertise" isDisabled={finalisation === 'waiting'} onPress={finalise} />
      )}
      {bas.isWaiting && <ActivityIndicator color={COLORS.PRIMARY_COLOR} style={styles.closed} />}
      {notice && (
        <View style={styles.closed}>
          <Text style={styles.notice}>{notice}</Text>
        </View>
      )}
      {bas.hasComposer ? <NouveauMessageConversation /> : <MessageRetenu />}
    </>
  );
}

function Step({ label, isDisabled, onPress }: { label: string; isDisabled?: boolean; onPress: () => void }) {
  // While the keyboard is open, these buttons are hidden: the message being written needs the room.
  const isKeyboardOpen = useCommonSelector(({ globalStatus }) => globalStatus.keyboardOpening);
  if (isKeyboardOpen) return null;
  return (
    <Touchable
      label={label}
      disabled={isDisabled}
      onPress={onPress}
      style={[styles.step, isDisabled && styles.disabled]}
    >
      <Text style={styles.stepText}>{label}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  step: { ...middle, minHeight: TOUCH_SIZE, marginTop: 1, backgroundColor: COLORS.PRIMARY_COLOR },
  disabled: { backgroundColor: DISABLED_GREY },
  stepText: { fontSize: 16, fontWeight: 'bold', color: WHITE },
  closed: { ...middle, minHeight: 50, padding: 8, backgroundColor: '#eceff1' },
  notice: { fontStyle: 'italic', textAlign: 'center' },
});
