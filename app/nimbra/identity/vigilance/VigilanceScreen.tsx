import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { _isExtendedPatientSearch } from '@/core/config/featureSwitchboard';
import { showToast } from '@/core/GenericFunctions';
import type { ScreenProps } from '@/core/navigation/routes';
import { setPatientRefresh } from '@/core/store/eventSlice';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { List } from '@/ui/list/List';
import { ModalComponent } from '@/ui/overlays/ModalComponent';
import { BLACK, fill, PALE_GREY } from '@/ui/styles/shared';
import { CONSENT_LABELS } from '../../patient/identity.rules';
import { validateMandatoryFields } from '../../patient/identityValidation.rules';
import { CreatePatientService } from '../../services/CreatePatientService';
import type { PatientInCreation, PatientVigilance } from '../../services/CreatePatientService.types';
import { PatientService } from '../../services/PatientService';
import { ConsentFields } from '../blocks/ConsentFields';
import { BottomButton, FormButton } from '../blocks/formParts';
import { useChanges } from '../fields/useChanges';
import { ACCESS_WARNINGS, type VigilanceKey } from './actionsVigilance';
import { useVigilanceFlow } from './useVigilanceFlow';
import { describeCriteria, getCandidateKey } from './vigilance.rules';
import { VigilanceItem } from './VigilanceItem';

const EXPLANATION = [
  " Les Identités suivantes existent déjà dans l'application ou dans l'annuaire et sont proches de votre patient.",
  'Si le patient en cours de création figure dans la liste, veuillez le choisir. Si vous êtes certain que le patient est inexistant, cliquez sur "Créer un nouveau patient".',
  'Il est de la responsabilité du professionnel de recueillir le consentement du patient pour s’habiliter au sein du dossier.',
].join('\n');

const service = new CreatePatientService();

/** Lists the existing identities that resemble the one to be created. */
export function VigilanceScreen(props: ScreenProps<'Vigilance'>) {
  const { navigation, route } = props;
  const dispatch = useCommonDispatch();
  const idTechPs = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.idTechPs);
  const { isNimbra, isOverForm, listPatientVigilance: candidates, patientInCreation: draft, onGoBack } = route.params;
  const [isExtended] = useState(_isExtendedPatientSearch);
  const [toSynchronize, setToSynchronize] = useState<PatientVigilance | null>(null);
  const [consent, changeConsent] = useChanges<PatientInCreation>({});
  const validity = validateMandatoryFields(consent);
  const { submit, submitCreation, endVigilance, isSubmitting } = useVigilanceFlow(props);

  const create = (patientInCreation: PatientInCreation) =>
    navigation.navigate('NewPatient', { patientInCreation, onGoBack });
  const openForm = () => (isOverForm ? navigation.goBack() : create(draft));
  const consultDossier = (candidate: PatientVigilance) => {
    if (!isNimbra) {
      showToast('Vous avez choisi le patient.');
      return endVigilance(candidate);
    }
    return submit({
      name: 'consultDossier',
      savesNothing: true,
      send: async () => {
        const { data } = await new PatientService().searchPatientById(candidate.Id, idTechPs);
        return data?.Id ? data : undefined;
      },
      failure: 'Le dossier n’a pas pu être ouvert. Veuillez réessayer.',
      onDone: (record) => endVigilance(candidate, record),
    });
  };
  const enter = (
    candidate: PatientVigilance,
    key: keyof typeof ACCESS_WARNINGS,
    send: () => Promise<object>,
    success: string,
  ) =>
    submit({
      name: key,
      confirm: { title: ACCESS_WARNINGS[key], option: 'Continuer' },
      send,
      success,
      failure: 'Une erreur est arrivée.',
      onDone: () => {
        dispatch(setPatientRefresh(true));
        endVigilance(candidate, { ...candidate, isOutline: true });
      },
    });
  const actions: Record<VigilanceKey, (candidate: PatientVigilance) => unknown> = {
    SYNCHRONISATION_ANNUAIRE: setToSynchronize,
    CONSULTER_DOSSIER: consultDossier,
    AUTO_HABILITATION: (one) =>
      enter(
        one,
        'AUTO_HABILITATION',
        () => service.CreateAutoHabilitation(one.Id, null, draft.IDCardType),
        'Vous êtes maintenant habilité sur ce patient.',
      ),
    BRIS_DE_GLACE: (one) =>
      enter(one, 'BRIS_DE_GLACE', () => service.CreateAccesBrisDeGlace(one.Id), 'Accès bris de glace.'),
    CREATION_DOSSIER_ANNUAIRE: create,
  };

  const synchronizePatientFromId = (candidate: PatientVigilance) => {
    const { Id, RegionalId, RegionalCentralId } = candidate;
    const giver = consent.ConsentRepresentativeOther || consent.ConsentRepresentative || '';
    submitCreation('synchronizePatientFromId', candidate, (account) =>
      service.SynchronizePatientFromId(
        Id,
        RegionalId,
        RegionalCentralId,
        Boolean(consent.IsConsenting),
        giver,
        account,
      ),
    );
  };

  return (
    <View style={styles.screen}>
      <List
        items={candidates}
        getKey={getCandidateKey}
        texts={{ empty: 'Aucun résultat trouvé' }}
        header={isExtended ? <Criteria draft={draft} /> : <Text style={styles.header}>{EXPLANATION}</Text>}
        renderItem={(candidate) => (
          <VigilanceItem
            candidate={candidate}
            draft={draft}
            isExtended={isExtended}
            isNimbra={isNimbra}
            onPress={(key) => void actions[key](candidate)}
          />
        )}
      />
      <BottomButton label="Créer un nouveau patient" onPress={openForm} />
      <ModalComponent title="Consentement" showModal={toSynchronize !== null} closeModal={() => setToSynchronize(null)}>
        <ConsentFields form={{ identity: consent, validity, change: changeConsent }} labels={CONSENT_LABELS} />
        {consent.IsConsenting && toSynchronize ? (
          <FormButton
            label="Valider"
            disabled={isSubmitting || !validity.consentRepresentativeValid}
            onPress={() => synchronizePatientFromId(toSynchronize)}
          />
        ) : null}
      </ModalComponent>
    </View>
  );
}

function Criteria({ draft }: { draft: PatientInCreation }) {
  return (
    <Text style={styles.header}>
      <Text style={styles.bold}>Critères sélectionnés :</Text>
      {describeCriteria(draft).map(({ label, text }) => (
        <Text key={label}>
          {`\n${label} : `}
          <Text style={styles.bold}>{text}</Text>
        </Text>
      ))}
    </Text>
  );
}

const styles = StyleSheet.create({
  screen: { ...fill, backgroundColor: PALE_GREY },
  header: { margin: 12, lineHeight: 20, color: BLACK },
  bold: { fontWeight: 'bold' },
});
