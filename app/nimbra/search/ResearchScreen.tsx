import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { isCreateNewPatient, isDelegants, isFiltresPatients, isSetAwayStatus } from '@/core/config/featureSwitchboard';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { ScreenProps } from '@/core/navigation/routes';
import { useHeaderActions } from '@/core/navigation/useHeaderActions';
import { useCommonSelector } from '@/core/store/hooks';
import { HomeMainTabs } from '@/messagerie/home/HomeMainTabs';
import { AbsenceBanner } from '@/messagerie/inbox/AbsenceBanner';
import { keyboard } from '@/platform/keyboard';
import { FABComponent } from '@/ui/fab/FABComponent';
import { BlockScreenWithLoaderComponent } from '@/ui/frame/BlockScreenWithLoaderComponent';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { BLACK, fill, PALE_GREY, WHITE } from '@/ui/styles/shared';
import { OfflineHeaderComponent } from '../offline/OfflineHeaderComponent';
import { useOfflineSave, useOfflineUpkeep } from '../offline/useOfflineSave';
import { canAccessNimbra } from '../user/accountActedFor';
import { useRights } from '../user/rights';
import { PatientList } from './PatientList';
import { PatientSearchBar } from './PatientSearchBar';
import { SearchFilterComponent } from './SearchFilterComponent';
import { useAccountRights } from './useAccountRights';
import { usePatientSearch } from './usePatientSearch';

const NO_ACCESS = " L'utilisateur ne vous a pas donné accès aux dossiers de ses patients. ";
const NO_RIGHT = 'Ce compte ne donne pas accès aux dossiers patient.';

/** The first screen of the patient area: the list of patients. */
export function ResearchScreen(props: ScreenProps<'PatientsList'>) {
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);
  const isRedirecting = useCommonSelector(({ notification }) => notification.isLoadingForRedirection);
  const hasFilters = useCommonSelector(isFiltresPatients);
  const hasAwayStatus = useCommonSelector(isSetAwayStatus);
  const hasCreation = useCommonSelector(isCreateNewPatient);
  const canCreate = useRights().user('CanCreatePatients');
  const isDelegated = useCommonSelector(canAccessNimbra);
  // While the rights are unknown the list loads: it would otherwise wait for them at each start.
  const isRefused = useCommonSelector(
    ({ connectedUserInfos: { userRights, areRightsOfAccount } }) =>
      areRightsOfAccount && userRights !== null && !userRights.CanAccessPatientSearch,
  );
  const canAccess = isDelegated && !isRefused;
  const retryRights = useAccountRights();
  const results = usePatientSearch({ isEnabled: canAccess, waitsForFilters: hasFilters });
  const { getPatients, restarts } = results;

  // When the list starts again, a new empty search bar is mounted: it must not open the keyboard.
  const [searchOpening, setSearchOpening] = useState<{ restarts: number }>();
  const showSearchView = () => {
    setSearchOpening(searchOpening ? undefined : { restarts });
    if (!searchOpening || hasFilters) return;
    keyboard.dismiss();
    getPatients({});
  };
  useHeaderActions(props, { showSearchView });

  // This screen is mounted with the home screen. It loads its patients at once, but draws them only when shown, so
  // as not to delay the inbox.
  const isFocused = useIsFocused();
  const [wasShown, setWasShown] = useState(isFocused);
  if (isFocused && !wasShown) setWasShown(true);

  const selection = useOfflineSave(props);
  useOfflineUpkeep(isFocused);

  return (
    <View style={styles.screen}>
      {hasFilters && (
        <SearchFilterComponent
          showSearch={isFocused && searchOpening !== undefined}
          showSearchView={showSearchView}
          searchPatient={(filters) => getPatients({ filters })}
        />
      )}
      {wasShown && (
        <View style={fill}>
          <OfflineHeaderComponent />
          <ActingAs />
          {isOnline && hasAwayStatus && <AbsenceBanner />}
          {retryRights && <RetryNotice text="Vos droits n’ont pas pu être chargés." onRetry={retryRights} />}
          {!hasFilters && searchOpening && (
            <PatientSearchBar
              key={restarts}
              autoFocus={searchOpening.restarts === restarts}
              onSearch={(name) => getPatients({ name })}
            />
          )}
          {canAccess ? (
            <PatientList results={results} selection={selection} />
          ) : (
            <Text style={styles.noAccess}>{isDelegated ? NO_RIGHT : NO_ACCESS}</Text>
          )}
          {isOnline && hasCreation && canCreate && canAccess && (
            <FABComponent onPressFAB={() => NavigationService.navigate('SearchVigilance')} />
          )}
        </View>
      )}
      <HomeMainTabs />
      <BlockScreenWithLoaderComponent isLoading={isRedirecting} />
    </View>
  );
}

function ActingAs() {
  const hasDelegants = useCommonSelector(isDelegants);
  const name = useCommonSelector(
    ({ userConnectionInfos: infos }) => infos.listeDelegants.length > 0 && infos.libellePsIdentifie,
  );
  return hasDelegants && name ? <Text style={styles.actingAs}>{`Connecté en tant que ${name}`}</Text> : null;
}

const styles = StyleSheet.create({
  screen: { ...fill, backgroundColor: WHITE },
  actingAs: { padding: 8, fontWeight: 'bold', textAlign: 'center', color: BLACK, backgroundColor: PALE_GREY },
  noAccess: { paddingVertical: 60, paddingHorizontal: 20, fontSize: 16, textAlign: 'center', color: BLACK },
});
