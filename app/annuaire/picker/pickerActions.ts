import { getTextConfiguration } from '@/auth/connection/globalConfigStep';
import { _isInvitationFromBackend, _moduleRechercheExpertRessource } from '@/core/config/featureSwitchboard';
import { NavigationService } from '@/core/navigation/NavigationService';
import { showErrorToast } from '@/core/store/failureActions';
import { setDisplayResultPs } from '@/core/store/globalStatusSlice';
import type { AppThunk } from '@/core/store/storeReference';
import type { Visit } from '@/core/visit';
import type { WorkflowType } from '@/core/workflowTypes';
import { alert } from '@/platform/alert';
import { shareText } from '@/platform/share';
import { getListActeurPatient } from '../lists/listesActions';
import {
  setProfessionnelsExtendedList,
  setProfessionnelsRefresh,
  setServicesExtendedList,
} from '../lists/professionnelsSlice';
import { getPicker, pickerVisits } from '../pickerVisit';
import { getFiltres } from '../search/search.rules';
import { resetSearch, setFiltreSelectedValue } from '../search/searchSlice';

/** Opens a picker with an empty search, and with the filter for its type of message. */
export const openPicker =
  (workflowType?: WorkflowType): AppThunk<Visit> =>
  (dispatch) => {
    const picker = pickerVisits.begin({ workflowType });
    dispatch(resetSearch());
    dispatch(setDisplayResultPs(false));
    dispatch(setFiltreSelectedValue(getFiltres(workflowType, _moduleRechercheExpertRessource())[0]));
    void dispatch(getListActeurPatient(null));
    return picker;
  };

/** Clears the search when a picker closes, unless another picker is already open. */
export const closePicker =
  (picker: Visit): AppThunk =>
  (dispatch) => {
    picker.end();
    if (getPicker()) return;
    dispatch(resetSearch());
    void dispatch(getListActeurPatient(null));
    dispatch(setProfessionnelsRefresh(false));
    dispatch(setProfessionnelsExtendedList(false));
    dispatch(setServicesExtendedList(false));
  };

/** Invites a colleague whom the directory doesn't know. */
export const inviteColleague = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (_isInvitationFromBackend()) return NavigationService.push({ name: 'InvitationColleague' });
  // The texts are loaded at the connection, which may have failed: without them an empty invitation would be sent.
  const hasTexts = Object.keys(getState().professionnels.textConfiguration).length > 0;
  if (!hasTexts && !(await dispatch(getTextConfiguration())).ok) return;
  const texts = getState().professionnels.textConfiguration;
  const { invitationColleagueAbsentFromAnnuaireTitle: title, invitationColleagueAbsentFromAnnuaire: message } = texts;
  if (!message) return void dispatch(showErrorToast('Le texte de l’invitation n’a pas pu être chargé.'));
  return shareText({ title, message }).catch((error: unknown) =>
    alert(error instanceof Error ? error.message : String(error)),
  );
};
