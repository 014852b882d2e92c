import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { isWayBack } from '@/core/navigation/ownPlace';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { PATIENCE } from '@/platform/http/guardAnswers';
import { FramedForm, type FramedFormHandle } from '@/platform/webView';
import { Touchable } from '@/ui/buttons/Touchable';
import { Reachable } from '@/ui/frame/Reachable';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { BLACK, DISABLED_GREY, fill, middle, PALE_GREY, row, WHITE, whole } from '@/ui/styles/shared';
import type { Opening } from '../conversation/opening';
import { setFormulaireVisible } from '../sollicitation/formulaireExpertSlice';
import { askToCloseFormulaire } from '../sollicitation/mayCloseFormulaire';
import { getUrlToOpenPellowForm } from './formulaireActions';
import { useFormulaire } from './useFormulaire';

interface SollicitationFormViewProps {
  opening: Opening;
  formOpened: boolean;
}

const NOT_DISPLAYED = { isDisplayed: false, isLate: false, isReadOnly: false };

/** Shows the expert's form over the conversation. It first loads invisibly, to find out which document it is. */
export function SollicitationFormView({ opening, formOpened }: SollicitationFormViewProps) {
  const dispatch = useCommonDispatch();
  const address = useCommonSelector(({ formulaireExpert }) => formulaireExpert.urlFormulaire);
  const etat = useCommonSelector(
    ({ messagerie }) => messagerie.selectedConversation?.donneesSollicitation?.etatSollicitation,
  );
  const frame = useRef<FramedFormHandle>(null);
  const [tries, setTries] = useState(0);
  const [hasBeenDisplayed, setHasBeenDisplayed] = useState(etat === 'Cloturee');
  const isLoaded = formOpened || !hasBeenDisplayed;

  const page = isLoaded ? `${tries} ${address}` : null;
  const [status, setStatus] = useState({ page, ...NOT_DISPLAYED });
  if (status.page !== page) setStatus({ page, ...NOT_DISPLAYED });
  const { isDisplayed, isLate, isReadOnly } = status;

  const { hear, save } = useFormulaire(opening, frame, () => {
    setStatus({ page, ...NOT_DISPLAYED, isDisplayed: true, isReadOnly: etat === 'Cloturee' });
    if (etat) setHasBeenDisplayed(true);
  });

  useEffect(() => {
    if (page === null || isDisplayed) return;
    // A frame doesn't report errors: a form that stays silent for as long as a request may take counts as failed.
    const timer = setTimeout(() => setStatus({ page, ...NOT_DISPLAYED, isLate: true }), PATIENCE);
    return () => clearTimeout(timer);
  }, [isDisplayed, page]);

  const retry = () => {
    setTries(tries + 1);
    void dispatch(getUrlToOpenPellowForm());
  };
  const hide = () => void (opening.isCurrent() && dispatch(setFormulaireVisible(false)));
  // A request that its expert closes meanwhile keeps what was typed into its form in view.
  const isWritable = formOpened && isDisplayed && !isReadOnly;
  const close = async () => {
    if (!isWritable || (await askToCloseFormulaire())) hide();
  };

  // Going back would lose what was typed into the form: it asks first, like the button "FERMER".
  const navigation = useNavigation();
  const askToClose = useEffectEvent(close);
  useEffect(() => {
    if (!isWritable) return;
    return navigation.addListener('beforeRemove', (event) => {
      if (!isWayBack(event.data.action) || !opening.isCurrent()) return;
      event.preventDefault();
      void askToClose();
    });
  }, [isWritable, navigation, opening]);

  if (!isLoaded) return null;
  return (
    <View style={formOpened ? styles.shown : styles.hidden}>
      <Reachable when={formOpened}>
        {formOpened && isLate && <RetryNotice text="Le formulaire n’a pas pu être chargé." onRetry={retry} />}
        <View style={fill}>
          {address !== '' && (
            <FramedForm
              key={page}
              ref={frame}
              label="Formulaire de l’expert"
              address={address}
              onMessage={hear}
              onEnd={retry}
            />
          )}
          {formOpened && !isDisplayed && !isLate && (
            <ActivityIndicator size="large" color={COLORS.PRIMARY_COLOR} style={styles.loader} />
          )}
        </View>
        {formOpened && (
          <View style={row}>
            <Touchable label="FERMER" onPress={() => void close()} style={styles.button}>
              <Text style={styles.close}>FERMER</Text>
            </Touchable>
            <Touchable
              label="ENREGISTRER"
              disabled={!isDisplayed}
              onPress={save}
              style={[styles.button, isDisplayed ? styles.main : styles.disabled]}
            >
              <Text style={styles.save}>ENREGISTRER</Text>
            </Touchable>
          </View>
        )}
      </Reachable>
    </View>
  );
}

const styles = StyleSheet.create({
  shown: { ...whole, backgroundColor: WHITE },
  // The invisible form keeps a size of one point: a web view without any may not run its page.
  hidden: { position: 'absolute', width: 1, height: 1, opacity: 0, overflow: 'hidden', pointerEvents: 'none' },
  loader: { ...whole, pointerEvents: 'none' },
  button: { ...fill, ...middle, minHeight: 50, backgroundColor: PALE_GREY },
  main: { backgroundColor: COLORS.PRIMARY_DARKER_COLOR },
  disabled: { backgroundColor: DISABLED_GREY },
  close: { fontSize: 16, color: BLACK },
  save: { fontSize: 16, fontWeight: 'bold', color: WHITE },
});
