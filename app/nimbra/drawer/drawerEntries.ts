import {
  isPatientOfflineSave,
  isUserAlerts,
  isUserCalendar,
  isUserGroups,
  isUserProfile,
} from '@/core/config/featureSwitchboard';
import { showToast } from '@/core/GenericFunctions';
import type { Id } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { Target } from '@/core/navigation/routes';
import { setPatientOfflineSave } from '@/core/store/eventSlice';
import type { AppThunk } from '@/core/store/storeReference';
import { changePsBoite } from '@/messagerie/boites/boitesActions';
import type { RootState } from '@/shell/store/RootState';
import type { GlyphName } from '@/ui/icons/Glyph';
import { closePatientRecord } from '../patient/patientVisit';
import { canAccessNimbra } from '../user/accountActedFor';
import { getRights } from '../user/rights';

interface DrawerEntry {
  label: string;
  icon: GlyphName;
  action: AppThunk;
  isShown?: (state: RootState) => boolean;
  hasDelegationCount?: boolean;
}

/** Opens tasks, agenda and lists for the user: a patient's record left open is closed first. */
const open =
  (target: Target): AppThunk =>
  (dispatch) => {
    dispatch(closePatientRecord());
    NavigationService.navigate(target);
    NavigationService.closeDrawer();
  };

/** Shows the patients of another account, or of all. `changePsBoite` itself doesn't close the drawer on iOS. */
export const chooseCompte =
  (idTechPs: Id | null): AppThunk =>
  (dispatch) => {
    dispatch(changePsBoite(idTechPs));
    NavigationService.closeDrawer();
  };

const setSavePatientMode: AppThunk = (dispatch, getState) => {
  if (getState().globalStatus.hasInternetConnection) dispatch(setPatientOfflineSave(true));
  else showToast('Vous ne pouvez pas accéder à cette fonctionnalité hors-connexion');
};

const ENTRIES: DrawerEntry[] = [
  { label: 'Mes patients', icon: 'folder-plus', action: open('PatientsList') },
  {
    label: 'Sauvegarder mes patients',
    icon: 'download',
    action: setSavePatientMode,
    isShown: () => isPatientOfflineSave(),
  },
  {
    label: 'Tâches',
    icon: 'bell',
    action: open('Task'),
    isShown: (state) => isUserAlerts() && getRights(state).user('CanAccessTask'),
  },
  {
    label: 'Agenda',
    icon: 'calendar',
    action: open('Agenda'),
    isShown: (state) => isUserCalendar() && getRights(state).user('CanSeeCalendar') && canAccessNimbra(state),
  },
  {
    label: 'Mon compte',
    icon: 'user-circle',
    action: open('Profil'),
    isShown: (state) => isUserProfile() && getRights(state).user('CanAccessUserProfile'),
    hasDelegationCount: true,
  },
  {
    label: 'Mes groupes',
    icon: 'users',
    action: open('UserGroups'),
    isShown: (state) =>
      isUserGroups() && !isUserProfile() && getRights(state).user('CanManageUserGroups') && canAccessNimbra(state),
  },
  {
    label: 'Listes de travail',
    icon: 'list-alt',
    action: open('WorkList'),
    isShown: (state) => getRights(state).user('CanAccessWorkList'),
  },
];

export const getDrawerEntries = (state: RootState) => ENTRIES.filter(({ isShown }) => !isShown || isShown(state));
