import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { shallowEqual } from 'react-redux';

import { COLORS } from '@/core/config/colors';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { ChoixPsBoite } from '@/messagerie/home/ChoixPsBoite';
import { Entree } from '@/messagerie/home/Entree';
import type { RootState } from '@/shell/store/RootState';
import { useLoad } from '@/ui/load/useLoad';
import { BLACK, BORDER_GREY, middle } from '@/ui/styles/shared';
import { UserRelationService } from '../services/UserRelationService';
import { isOwnAccount } from '../user/accountActedFor';
import { setDelegationCount } from '../user/connectedUserInfosSlice';
import { chooseCompte, getDrawerEntries } from './drawerEntries';

interface MenuNimbraProps {
  /** Whether the drawer is open. */
  refresh: boolean;
}

/** The patient area's section of the drawer. */
export function MenuNimbra({ refresh }: MenuNimbraProps) {
  const isShown = useCommonSelector(({ globalStatus }) => globalStatus.selectedMainTabRoute === 'Patients');
  useDelegationCount(refresh, isShown);
  return isShown ? <Section /> : null;
}

/**
 * The account to mark in the drawer. "Tous les comptes" and "Mon compte" show the same patients: the one that was
 * chosen for the inbox is marked.
 */
const getShownAccount = (state: RootState) =>
  isOwnAccount(state) && !state.messagerie.idTechPsCible ? null : state.userConnectionInfos.idTechPsIdentifie;

function Section() {
  const dispatch = useCommonDispatch();
  const entries = useCommonSelector(getDrawerEntries, shallowEqual);
  const { idTechPs, listeDelegants } = useCommonSelector((state) => state.userConnectionInfos);
  const account = useCommonSelector(getShownAccount);
  const delegationCount = useCommonSelector(({ connectedUserInfos }) => connectedUserInfos.delegationCount);

  if (!idTechPs) return null;
  return (
    <View>
      <ChoixPsBoite
        listeDelegants={listeDelegants}
        idTechPsCible={account}
        idTechPsCo={idTechPs}
        libelleAll="Tous les comptes"
        selectedMainTabRoute="Patients"
        onSelect={(id) => dispatch(chooseCompte(id))}
      />
      <View style={styles.entries}>
        {entries.map(({ label, icon, action, hasDelegationCount }) => {
          const count = hasDelegationCount ? delegationCount : 0;
          const note = count > 0 && `${count} en attente`;
          return (
            <Entree key={label} label={label} note={note} icon={icon} onPress={() => dispatch(action)}>
              {count > 0 && (
                <View style={styles.badge}>
                  <Text style={styles.count}>{count}</Text>
                </View>
              )}
            </Entree>
          );
        })}
      </View>
    </View>
  );
}

/** Counts the delegation requests that wait for an answer, at the start and each time the drawer opens. */
function useDelegationCount(isDrawerOpen: boolean, isShown: boolean): void {
  const account = useCommonSelector(({ userConnectionInfos: infos }) => infos.idTechPsIdentifie ?? infos.idTechPs);
  const { reload } = useLoad({
    name: 'getDelegationCount',
    ask: async () => (account ? new UserRelationService().getDelegationCount(account) : 0),
    storeWith: setDelegationCount,
    failure: 'Erreur lors de la récupération du nombre de demande délégation en attente.',
    isQuiet: !isDrawerOpen || !isShown,
  });
  const count = useEffectEvent(reload);
  useEffect(() => {
    if (isDrawerOpen) count();
  }, [isDrawerOpen]);
}

const styles = StyleSheet.create({
  entries: { paddingTop: 8, borderTopWidth: 1, borderTopColor: BORDER_GREY },
  badge: {
    ...middle,
    minWidth: 24,
    height: 24,
    paddingHorizontal: 6,
    borderRadius: 12,
    backgroundColor: COLORS.WARNING_COLOR,
  },
  count: { fontWeight: 'bold', color: BLACK },
});
