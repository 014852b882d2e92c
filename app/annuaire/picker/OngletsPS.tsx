/*
 * Shows the tabs of a picker and turns the entries of each list into rows that can be ticked. The
 * chosen recipients stay with the host: rows work out their state from them and report presses to
 * the functions of `useSelection`. The lists come from the store, where a raised refresh flag
 * makes `OngletsPS` fetch them; the retry of a `Page` outside the search raises that same flag.
 * Another flag asks for the search results to be shown, and is lowered once it has been followed.
 */
import { type ReactElement, useEffect, useState } from 'react';

import {
  _isInvitationFromBackend,
  _isInvitationInactiveColleagueEnable,
  _isMSSMessages,
} from '@/core/config/featureSwitchboard';
import { setDisplayResultPs } from '@/core/store/globalStatusSlice';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { NOUVEAU_MSS, type WorkflowType } from '@/core/workflowTypes';
import type { RootState } from '@/shell/store/RootState';
import type { ListStatus } from '@/ui/list/ListState';
import { PopinTabBar } from '@/ui/tabs/PopinTabBar';
import { TabPages } from '@/ui/tabs/TabPages';
import { getAllListChoixDestinataires } from '../lists/listesActions';
import { defaultPsServices, setProfessionnelsRefresh } from '../lists/professionnelsSlice';
import { retrySearch } from '../search/searchActions';
import { InvitationColleagueAlert } from './InvitationColleagueAlert';
import { ListeProfessionnelsAndServices } from './ListeProfessionnelsAndServices';
import type { ChosenPs, PickerHost, TabKey } from './picker.types';
import { EntryRow, GroupeRow } from './PickerRows';
import type { Row } from './sections.rules';
import { findChosen, isGroupeSelected, useSelection } from './useSelection';

interface Onglet {
  key: TabKey;
  label: string;
  emptyText: string;
}

const FAVORIS: Onglet = {
  key: 'listeFavoris',
  label: 'Favoris',
  emptyText:
    'Vous n’avez pas défini de favoris. Pour ajouter un professionnel à vos favoris, recherchez-le dans l’annuaire puis cliquez sur l’étoile apparaissant à côté de son nom.',
};
const RECENTS: Onglet = {
  key: 'listeRecents',
  label: 'Récents',
  emptyText: 'Vous retrouverez ici les derniers professionnels à qui vous avez écrit.',
};
const ACTEURS: Onglet = {
  key: 'listeActeurs',
  label: 'Acteurs',
  emptyText: 'Aucun acteur n’a encore été associé au dossier de ce patient.',
};
const RECHERCHE: Onglet = {
  key: 'listeSearch',
  label: 'Recherche',
  emptyText: 'Vous retrouverez ici les professionnels correspondant à votre recherche.',
};

/**
 * Both arrays hold the tab objects themselves, so `indexOf` and the comparisons with `RECHERCHE`
 * go by identity; a copy of a tab would not be found.
 */
const WITH_PATIENT = [FAVORIS, RECENTS, ACTEURS, RECHERCHE];
const WITHOUT_PATIENT = [FAVORIS, RECENTS, RECHERCHE];

/** The tabs with people to choose from: favourites, recent people, care actors and search results. */
export function OngletsPS<Chosen extends ChosenPs>(host: PickerHost<Chosen>) {
  const { workflowCurrentName, isPatientSelected, isCreation } = host;
  const dispatch = useCommonDispatch();
  const isMail = useCommonSelector(_isMSSMessages) && workflowCurrentName === NOUVEAU_MSS;
  const offersInvitation = useCommonSelector(
    () => _isInvitationInactiveColleagueEnable() && _isInvitationFromBackend(),
  );
  const mustRefresh = useCommonSelector(({ professionnels }) => professionnels.professionnelsRefresh);
  const mustShowResults = useCommonSelector(({ globalStatus }) => globalStatus.displayResultsPS);
  const isSearchById = useCommonSelector(({ search }) => search.searchIdTech);
  // The initial tab is read on the first render only. If the patient goes away while `ACTEURS` is
  // active, `indexOf` gives -1 and `Math.max` turns it into 0, which is the favourites tab.
  const [active, setActive] = useState(isPatientSelected ? ACTEURS : FAVORIS);
  const { demander, togglePS, toggleGroupe, inactive } = useSelection(host);

  // Setting the state while rendering makes React start again with the search tab before the
  // former one is displayed. The second condition ends this: without it, each pass would set the
  // state again for as long as the flag is up.
  if (mustShowResults && active !== RECHERCHE) setActive(RECHERCHE);
  // Left up, the flag would pull the user back to the search as soon as he pressed another tab.
  useEffect(() => {
    if (mustShowResults) dispatch(setDisplayResultPs(false));
  }, [dispatch, mustShowResults]);

  useEffect(() => {
    if (mustRefresh) void dispatch(getAllListChoixDestinataires(isCreation));
  }, [dispatch, isCreation, mustRefresh]);

  // Selection is looked up in the host at each render, so a recipient removed elsewhere loses his
  // tick here too. An entry that isn't chosen gives `undefined`, and therefore counts as neither
  // selected nor forced.
  const renderRow = (row: Row, onglet: Onglet) => {
    if (row.kind === 'groupe') {
      return <GroupeRow groupe={row.groupe} isSelected={isGroupeSelected(host, row.groupe)} onToggle={toggleGroupe} />;
    }
    const chosen = findChosen(host, row.ps);
    return (
      <EntryRow
        ps={row.ps}
        workflowCurrentName={workflowCurrentName}
        isCreation={isCreation}
        isSelected={chosen !== undefined}
        isForced={chosen?.forceSelected === true}
        isSearched={isSearchById && onglet === RECHERCHE}
        onToggle={togglePS}
        onDemande={demander}
      />
    );
  };
  const renderPage = (onglet: Onglet) => (
    <Page onglet={onglet} workflowCurrentName={workflowCurrentName} renderItem={(row) => renderRow(row, onglet)} />
  );

  // A secure mail gets the search page alone, without tab bar or invitation alert. This return has
  // to stay below the hooks, because React needs the same hooks in each render.
  if (isMail) return renderPage(RECHERCHE);
  const tabs = isPatientSelected ? WITH_PATIENT : WITHOUT_PATIENT;
  return (
    <>
      <TabPages
        tabs={tabs}
        index={Math.max(0, tabs.indexOf(active))}
        onIndexChange={(index) => setActive(tabs[index])}
        TabBar={PopinTabBar}
        renderPage={renderPage}
      />
      {offersInvitation && inactive && <InvitationColleagueAlert selectedPs={inactive} />}
    </>
  );
}

/**
 * Favourites and recent people share one pair of flags, so they load and fail together. Loading is
 * tested first: during a retry the page shows `loading` even if the former failure is still
 * recorded.
 */
function getStatus({ professionnels, search }: RootState, key: TabKey): ListStatus {
  if (key === 'listeSearch') return search.searchStatus;
  const [isLoading, hasFailed] =
    key === 'listeActeurs'
      ? [professionnels.isListeActeursFetching, professionnels.hasListeActeursFailed]
      : [professionnels.professionnelsRefresh, professionnels.hasListesFailed];
  if (isLoading) return 'loading';
  return hasFailed ? 'failed' : 'ready';
}

interface PageProps {
  onglet: Onglet;
  workflowCurrentName?: WorkflowType;
  renderItem: (row: Row) => ReactElement;
}

function Page({ onglet: { key, emptyText }, ...handed }: PageProps) {
  const dispatch = useCommonDispatch();
  // The result is compared by identity further down: only the slice's own default object is handed
  // on as null, while another list without entries is passed as it is.
  const listes = useCommonSelector((state) =>
    key === 'listeSearch' ? state.search.searchResult : state.professionnels[key],
  );
  const status = useCommonSelector((state) => getStatus(state, key));
  const retry = () => void (key === 'listeSearch' ? dispatch(retrySearch()) : dispatch(setProfessionnelsRefresh(true)));

  return (
    <ListeProfessionnelsAndServices
      {...handed}
      data={listes === defaultPsServices ? null : listes}
      tabLabel={key}
      status={status}
      emptyText={emptyText}
      onRetry={retry}
    />
  );
}
