import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { showToast } from '@/core/GenericFunctions';
import { type Id, isSameId } from '@/core/ids';
import { isEqualData } from '@/core/keepUnchanged';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import type { Outcome } from '@/core/store/plainAction';
import { type AppThunk, store } from '@/core/store/storeReference';
import { Touchable } from '@/ui/buttons/Touchable';
import { InputComponent } from '@/ui/fields/InputComponent';
import { InputWithSuggestions } from '@/ui/fields/InputWithSuggestions';
import { BlockScreenWithLoaderComponent } from '@/ui/frame/BlockScreenWithLoaderComponent';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { appStyles } from '@/ui/styles/appStyles';
import { BLACK, BORDER_GREY } from '@/ui/styles/shared';
import { useUnsavedWork } from '@/ui/submit/useUnsavedWork';
import { getOpening } from '../conversation/opening';
import { findMembre } from '../conversation/people';
import { setPsWithNumeroFacturation } from '../sollicitation/formulaireExpertSlice';
import { getFacturationLevel } from '../sollicitation/getFacturationLevel';
import type { NiveauFacturation, PsNumeroFacturation } from '../sollicitation/sollicitation.types';
import { EnSavoirPlus } from './EnSavoirPlus';
import { confirmFinalisation, getNumerosFacturation, NO_NUMBERS } from './facturationActions';

/** The expert or the professional who asked him, with the billing number typed for him. */
interface Partie {
  ps: PsNumeroFacturation;
  numero: string;
}

const EXPLANATION =
  'Le numéro de facturation correspond au numéro Ameli pour un professionnel libéral et au numéro Finess/Code Spécialité pour un professionnel hospitalier.';
const NO_LEVELS = 'Les niveaux de facturation n’ont pas pu être chargés.';
const NO_REQUERANT = "Une erreur s'est produite lors de la récupération des informations du requérant.";
const NO_EXPERT = "Une erreur s'est produite lors de la récupération des informations de l'expert.";

const toPartie = (ps: PsNumeroFacturation): Partie => ({ ps, numero: ps.numFacturation[0]?.label ?? '' });
const toFacturee = ({ ps, numero }: Partie) => ({ IdTechPs: ps.idTech, NumeroFacturation: numero });

/** Asks the expert how his tele-expertise is billed. The synthesis then follows in the conversation. */
export function FinalisationTeleexpertiseScreen() {
  const dispatch = useCommonDispatch();
  const liste = useCommonSelector(({ formulaireExpert }) => formulaireExpert.listePsNumeroFacturationWithDelegants);
  const levels = useCommonSelector(({ formulaireExpert }) => formulaireExpert.facturationLevels);
  const [{ tries, failure }, setProgress] = useState({ tries: 0, failure: '' });

  useEffect(() => {
    // A failure that comes after the next try has begun must not start another one: the typed numbers would be lost.
    const fail = (text: string) => setProgress((now) => (now.tries === tries ? { tries, failure: text } : now));
    const load = (question: AppThunk<Promise<Outcome<unknown>>>, text: string) =>
      void dispatch(question).then(({ ok }) => ok || fail(text));
    load(getNumerosFacturation(), NO_NUMBERS);
    // The billing levels are loaded at the connection, where a failure isn't shown: missing ones are asked for again.
    if (!store.getState().formulaireExpert.facturationLevels) load(getFacturationLevel(), NO_LEVELS);
    return () => void dispatch(setPsWithNumeroFacturation(null));
  }, [dispatch, tries]);

  return (
    <View style={appStyles.container}>
      {failure && <RetryNotice text={failure} onRetry={() => setProgress({ tries: tries + 1, failure: '' })} />}
      {liste?.length && levels ? (
        <Facturation liste={liste} levels={levels} />
      ) : (
        <BlockScreenWithLoaderComponent isLoading={!failure} />
      )}
    </View>
  );
}

function Facturation({ liste, levels }: { liste: PsNumeroFacturation[]; levels: NiveauFacturation[] }) {
  const dispatch = useCommonDispatch();
  const [opening] = useState(getOpening);
  const open = useCommonSelector(({ messagerie }) => messagerie.selectedConversation);
  const stored = useCommonSelector(({ formulaireExpert }) => formulaireExpert.selectedFacturation);
  const links = useCommonSelector(({ formulaireExpert }) => formulaireExpert.linksPreferencesSollicitation);

  const [chosenLevel, setChosenLevel] = useState<Id>();
  const storedLabel = typeof stored === 'string' ? stored : stored?.label;
  const level =
    levels.find(({ value }) => isSameId(value, chosenLevel)) ??
    levels.find(({ label }) => label === storedLabel) ??
    levels.at(0);
  const idRequerant = open?.donneesSollicitation?.idTechPsRequerant;
  const [requerant, setRequerant] = usePartie(liste, idRequerant, NO_REQUERANT);
  const [expert, setExpert] = usePartie(liste, open?.idTechPsDelegant, NO_EXPERT);
  const entered = { chosenLevel, requerant, expert };
  const [proposed] = useState(entered);
  useUnsavedWork(() => !isEqualData(entered, proposed));

  const confirm = () => {
    if (!opening?.isCurrent()) return;
    dispatch(confirmFinalisation(level?.label ?? '', { Requerant: toFacturee(requerant), Expert: toFacturee(expert) }));
    NavigationService.returnTo('Conversation');
  };

  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled">
        <View style={styles.block}>
          <Text style={styles.title}>Niveau de facturation</Text>
          {level && (
            <PickerComponent
              label="Niveau de facturation"
              listItem={levels}
              selectedValue={level.value}
              returnSelected={setChosenLevel}
              touchableArrow
            />
          )}
        </View>
        <BlocPartie
          title="Demandeur (requérant)"
          fieldTitle="Numéro de facturation du demandeur"
          candidates={liste.filter(
            (ps) => ps === requerant.ps || isSameId(ps.idTech, idRequerant) || findMembre(open, ps.idTech),
          )}
          partie={requerant}
          onChange={setRequerant}
        />
        <BlocPartie
          title="Expert (requis)"
          fieldTitle="Numéro de facturation de l'expert"
          candidates={liste}
          partie={expert}
          onChange={setExpert}
        />
        <EnSavoirPlus text={EXPLANATION} address={links?.FinalisationTeleexpertise} />
      </ScrollView>
      <Touchable label="CONFIRMER LA FINALISATION" onPress={confirm} style={appStyles.btnEndStep}>
        <Text style={appStyles.textEndStep}>CONFIRMER LA FINALISATION</Text>
      </Touchable>
    </>
  );
}

/** Selects the expected person. If he isn't in the list, a message says so and the first person is selected. */
function usePartie(liste: PsNumeroFacturation[], idTechPs: Id | undefined, missing: string) {
  const [expected] = useState(() => liste.find(({ idTech }) => isSameId(idTech, idTechPs)));
  useEffect(() => {
    if (!expected) showToast(missing);
  }, [expected, missing]);
  return useState(() => toPartie(expected ?? liste[0]));
}

interface BlocPartieProps {
  title: string;
  fieldTitle: string;
  candidates: PsNumeroFacturation[];
  partie: Partie;
  onChange: (partie: Partie) => void;
}

function BlocPartie({ title, fieldTitle, candidates, partie: { ps, numero }, onChange }: BlocPartieProps) {
  const choose = (value: Id) => onChange(toPartie(candidates.find((one) => isSameId(one.value, value)) ?? ps));
  const type = (typed: string) => onChange({ ps, numero: typed });
  return (
    <View style={styles.block}>
      <Text style={styles.title}>{title}</Text>
      <PickerComponent
        label={title}
        listItem={candidates}
        selectedValue={ps.value}
        returnSelected={choose}
        touchableArrow
      />
      {ps.numFacturation.length === 0 ? (
        <InputComponent title={fieldTitle} kind="number" value={numero} onChange={type} />
      ) : (
        <InputWithSuggestions
          title={fieldTitle}
          kind="number"
          placeholder="Sélectionner un numéro ..."
          listItem={ps.numFacturation}
          displayValue={numero}
          returnSelected={type}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { paddingTop: 12, paddingHorizontal: 6, borderBottomWidth: 1, borderBottomColor: BORDER_GREY },
  title: { marginHorizontal: 10, fontSize: 16, fontWeight: 'bold', color: BLACK },
});
