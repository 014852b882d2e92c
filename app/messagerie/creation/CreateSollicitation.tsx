import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { shallowEqual } from 'react-redux';

import { getAppConfig } from '@/core/config/appConfig';
import { COLORS } from '@/core/config/colors';
import { sollicitationEquipeRessource } from '@/core/config/featureSwitchboard';
import { readNumber } from '@/core/helpers/typed';
import { isSameId } from '@/core/ids';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { getConfigurationFrontSelector } from '@/core/store/selectors';
import { EQUIPE_RESSOURCE, TELE_EXPERTISE, type WorkflowType } from '@/core/workflowTypes';
import { KEYBOARDS } from '@/ui/fields/keyboards';
import { BLACK, TOUCH_SIZE } from '@/ui/styles/shared';
import { EnSavoirPlus } from '../demande/EnSavoirPlus';
import { startCreateSollicitation } from '../demande/startCreateSollicitation';
import { _enumInfoFacturation } from '../sollicitation/sollicitation.types';
import { getAskedRows } from '../workflow/demande.rules';
import type { Workflow, WorkflowExpert } from '../workflow/workflow.types';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { setFacturation } from '../workflow/workflowSlice';
import { blockStyles } from './blockStyles';
import { ChoixDelegantNewConv } from './ChoixDelegantNewConv';
import { CreationFrame } from './CreationFrame';
import { DestinatairesNewConv } from './DestinatairesNewConv';
import { EndScreenButton } from './EndScreenButton';
import { InsViewer } from './InsViewer';
import { SaisiePatientNIR } from './SaisiePatientNIR';
import { SelectPatient } from './SelectPatient';
import { useWorkflow } from './useWorkflow';

const BILLING = 'Les informations ci dessus sont obligatoires pour la facturation de la téléexpertise.';

export const CreateTeleexpertise = () => (
  <CreateSollicitation type={TELE_EXPERTISE} label="Démarrer la téléexpertise" />
);

export const CreateDemandeAppui = () => (
  <CreateSollicitation type={EQUIPE_RESSOURCE} label={sollicitationEquipeRessource} />
);

/** Whether the request goes on in a conversation, where its first message is being written. */
const isContinued = ({ etape }: Workflow) => etape === 'write';

/** The screen that prepares a request. The preferences of the chosen expert decide which fields it shows. */
function CreateSollicitation({ type, label }: { type: WorkflowType; label: string }) {
  const dispatch = useCommonDispatch();
  const expert = useWorkflow('expert');
  const rows = useCommonSelector((state) => getAskedRows(workflowSelectors.current(state)), shallowEqual);
  const infos = useCommonSelector(getConfigurationFrontSelector)?.conversations?.sollicitation?.infosFacturation;
  const { urlOutil, preferencesFacturationExpert } = expert?.preferenceSollicitation ?? {};
  const isRequired = preferencesFacturationExpert?.nir === _enumInfoFacturation.OBLIGATOIRES;

  const button = (
    <EndScreenButton
      label={urlOutil ? "Continuer dans l'outil de l'expert" : label}
      onClick={() => void dispatch(startCreateSollicitation())}
    />
  );
  return (
    <CreationFrame type={type} bottom={button} isContinued={isContinued}>
      <ChoixDelegantNewConv />
      <DestinatairesNewConv destinataires={expert && [expert]} />
      {rows.hasPatient && <SelectPatient />}
      {expert && urlOutil ? <RedirectionExpertScreen destinataireExpert={expert} /> : null}
      {rows.hasIns && <PrerequisExpert isRequired={isRequired} />}
      {rows.hasNumero && <NumFacturation hasStar={isRequired} />}
      {rows.isBilled && <EnSavoirPlus text={BILLING} address={infos} />}
    </CreationFrame>
  );
}

function PrerequisExpert({ isRequired }: { isRequired: boolean }) {
  const dispatch = useCommonDispatch();
  const ins = useWorkflow('facturation')?.ins ?? '';
  return (
    <View style={[blockStyles.line, styles.row]}>
      <Text style={blockStyles.placeholder}>{`Numéro de sécurité sociale patient${isRequired ? ' *' : ''}`}</Text>
      <SaisiePatientNIR
        required={isRequired}
        value={ins}
        onChange={(value) => dispatch(setFacturation({ prop: 'ins', value }))}
      />
      <InsViewer ins={ins} />
    </View>
  );
}

/** The billing number known for the author. The expert's preferences hold that of the connected professional only. */
function useKnownNumero(): string {
  const auteur = useWorkflow('auteur');
  const ofConnected = useWorkflow('expert')?.preferenceSollicitation.numeroFacturation;
  const isOwn = useCommonSelector(({ userConnectionInfos }) => isSameId(auteur, userConnectionInfos.idTechPs));
  const ofComptes = useCommonSelector(({ formulaireExpert }) => formulaireExpert.numerosFacturationComptes);
  return (auteur && ofComptes?.[auteur]) || (isOwn && ofConnected) || '';
}

function NumFacturation({ hasStar }: { hasStar: boolean }) {
  const dispatch = useCommonDispatch();
  const auteur = useWorkflow('auteur');
  const numero = useWorkflow('facturation')?.numeroRequerant ?? '';
  const known = useKnownNumero();
  const filled = useRef({ auteur, known: numero });

  // Fills in the known number, unless the user has typed another one for this author.
  const fill = useEffectEvent(() => {
    const isTyped = isSameId(filled.current.auteur, auteur) && numero !== filled.current.known;
    filled.current = { auteur, known };
    if (!isTyped) dispatch(setFacturation({ prop: 'numeroRequerant', value: known }));
  });
  useEffect(() => fill(), [auteur, known]);

  return (
    <View style={[blockStyles.line, styles.row]}>
      <Text style={blockStyles.placeholder}>{`Votre numéro de facturation${hasStar ? ' *' : ''}`}</Text>
      <TextInput
        accessibilityLabel="Votre numéro de facturation"
        {...KEYBOARDS.number}
        value={numero}
        onChangeText={(text) => dispatch(setFacturation({ prop: 'numeroRequerant', value: readNumber(text) }))}
        style={[blockStyles.typed, styles.field]}
      />
    </View>
  );
}

function RedirectionExpertScreen({ destinataireExpert }: { destinataireExpert: WorkflowExpert }) {
  return (
    <View style={styles.redirection}>
      <Text role="heading" style={[styles.text, styles.bold]}>
        Redirection vers l’outil de l’expert
      </Text>
      <Text style={styles.text}>
        <Text style={styles.bold}>{destinataireExpert.libelle}</Text>
        {` utilise un autre outil de téléexpertise que ${getAppConfig().messages.appName}. Vous pouvez poursuivre votre demande en cliquant ci-dessous.`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexWrap: 'wrap', paddingVertical: 8 },
  field: {
    width: 175,
    minHeight: TOUCH_SIZE,
    paddingHorizontal: 10,
    borderWidth: 2,
    borderColor: COLORS.PRIMARY_COLOR,
    borderRadius: 10,
  },
  redirection: { gap: 12, padding: 24 },
  text: { fontSize: 16, textAlign: 'center', color: BLACK },
  bold: { fontWeight: 'bold' },
});
