import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { toggleAbsence, getUserConnectedInfoStatut } from '@/annuaire/presence/presenceActions';
import { showParameters } from '@/auth/connection/connectionRoutes';
import { disconnectUser } from '@/auth/connection/disconnectUser';
import { TokenService } from '@/auth/services/TokenService';
import { getAppConfig } from '@/core/config/appConfig';
import {
  _isAppearWithAbsentStatut,
  _isDocumentsJuridiques,
  _isMyProfileMenu,
  _isStatut,
  featuresVersion,
} from '@/core/config/featureSwitchboard';
import { isConfirmed } from '@/core/GenericFunctions';
import { asAccount } from '@/core/ids';
import { hasUnsavedWork } from '@/core/navigation/unsavedWork';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { openLink } from '@/core/store/openLink';
import { store } from '@/core/store/storeReference';
import { appState } from '@/platform/appState';
import { links } from '@/platform/links';
import { logFailure } from '@/platform/log';
import { Glyph } from '@/ui/icons/Glyph';
import { IconKalyra } from '@/ui/icons/IconKalyra';
import { DumbLoader } from '@/ui/loaders/DumbLoader';
import { BORDER_GREY } from '@/ui/styles/shared';
import { hasUnfinishedMessage } from '../envoi/offerNonEnvoye';
import { isFormulaireOpen } from '../sollicitation/mayCloseFormulaire';
import { Entree, GREY } from './Entree';
import { noterKalyra } from './noterKalyra';

const { __ENV__, clientConstant, liens, messages, version } = getAppConfig();

const DOCUMENTS = [
  { label: 'CGU', address: liens.CGU_PDF },
  { label: 'RGPD', address: liens.RGPD_PDF },
  { label: 'Mentions Légales', address: liens.MentionsLegales_PDF },
];

const LOSS = {
  title: 'Si vous vous déconnectez, vos messages et formulaires qui ne sont pas envoyés seront perdus.',
  option: 'Se déconnecter',
};

/** The entries that every tab has: the account, the documents, the app's version. */
export function MenuParametres() {
  const dispatch = useCommonDispatch();
  const hasStatut = useCommonSelector(_isStatut);
  const isAbsenceShown = useCommonSelector(_isAppearWithAbsentStatut);
  const hasProfile = useCommonSelector(_isMyProfileMenu);
  const hasDocuments = useCommonSelector(_isDocumentsJuridiques);
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);
  const own = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.idTechPs);
  const infoStatut = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.infoStatutConnectedUser);
  const [areDocumentsOpen, setAreDocumentsOpen] = useState(false);
  const [isLeaving, setIsLeaving] = useState(false);

  // An absence begins and ends by itself while the app is asleep, and the network may come back after the app does.
  useEffect(() => {
    if (!isOnline || !hasStatut) return undefined;
    const load = () => void dispatch(getUserConnectedInfoStatut());
    load();
    return appState.addListener((state) => state === 'active' && load());
  }, [dispatch, hasStatut, isOnline, own]);

  const openProfile = () =>
    dispatch(openLink(() => TokenService.openLinkWithTokenIfNeeded(liens.MON_PROFIL_VORNE, true, asAccount(own))));
  const openDocument = (address = '') => dispatch(openLink(() => links.open(address)));
  const leave = async () => {
    const state = store.getState();
    const hasWork = hasUnsavedWork() || isFormulaireOpen(state) || hasUnfinishedMessage(state);
    if (hasWork && !(await isConfirmed(LOSS))) return;
    setIsLeaving(true);
    dispatch(disconnectUser())
      .catch(logFailure('disconnectUser'))
      .finally(() => setIsLeaving(false));
  };

  return (
    <View style={styles.menu}>
      {featuresVersion() > 4 && (
        <Entree label="Paramètres" icon="wrench" onPress={() => void dispatch(showParameters())} />
      )}
      {hasProfile && (
        <Entree label={`Mon profil ${messages.organisation}`} icon="user-circle" onPress={() => void openProfile()} />
      )}
      {isOnline && isAbsenceShown && infoStatut && (
        <Entree
          label={infoStatut.isAbsent ? 'Ne plus apparaître absent' : 'Apparaître absent'}
          icon="ban"
          onPress={() => void dispatch(toggleAbsence())}
        />
      )}
      {hasDocuments && (
        <Entree
          label="Documents juridiques"
          icon="book"
          aria-expanded={areDocumentsOpen}
          onPress={() => setAreDocumentsOpen(!areDocumentsOpen)}
        >
          <Glyph name={areDocumentsOpen ? 'chevron-up' : 'chevron-down'} size={16} color={GREY} />
        </Entree>
      )}
      {hasDocuments &&
        areDocumentsOpen &&
        DOCUMENTS.map(({ label, address }) => (
          <Entree key={label} label={label} onPress={() => void openDocument(address)} />
        ))}
      <Entree label="Déconnexion" icon="power-off" disabled={isLeaving} onPress={() => void leave()}>
        {isLeaving && <DumbLoader isLoading size="small" />}
      </Entree>
      {clientConstant.appIdPush !== '' && (
        <Entree
          label={`Noter ${messages.appName}`}
          drawing={<IconKalyra name="noteKalyra" width={24} height={24} fill={GREY} />}
          onPress={() => void noterKalyra()}
        />
      )}
      <Text style={styles.version}>{`v${version} ${__ENV__ === 'PROD' ? '' : `- ${__ENV__}`}`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  menu: { marginTop: 8, paddingTop: 8, borderTopWidth: 1, borderTopColor: BORDER_GREY },
  version: { padding: 14, color: GREY },
});
