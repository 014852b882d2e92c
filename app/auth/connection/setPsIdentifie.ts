import { getActeurPatient } from '@/annuaire/lists/acteurPatientActions';
import { _isChangePatientHabilitationAvailable } from '@/core/config/featureSwitchboard';
import { type AccountId, isSameId } from '@/core/ids';
import { hasWorkAbove } from '@/core/navigation/unsavedWork';
import type { AppThunk } from '@/core/store/storeReference';
import { setCanAccessRSP, setUserAgirAuNomDe } from '@/core/store/userConnectionInfosSlice';
import type { RootState } from '@/shell/store/RootState';

/** Acts for an account from now on: the professional's own, or one that was delegated to him. */
export const setPsIdentifie =
  (id: AccountId): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { idTechPs, listeDelegants } = getState().userConnectionInfos;
    const delegant = listeDelegants.find((entry) => isSameId(entry.idTechPs, id));
    // The list of accounts also holds the professional's own.
    const isOwn = !delegant || isSameId(id, idTechPs);
    dispatch(setCanAccessRSP(isOwn || delegant.estDelegueDiscussion === true));
    dispatch(setUserAgirAuNomDe(id));
    const { hasInternetConnection } = getState().globalStatus;
    if (hasInternetConnection && _isChangePatientHabilitationAvailable()) await dispatch(getActeurPatient());
  };

/** Whether acting for this account loses what was entered in the patient area: the user is asked first. */
export const closesForm = ({ userConnectionInfos }: RootState, id: AccountId | null | undefined): boolean =>
  Boolean(id) && !isSameId(id, userConnectionInfos.idTechPsIdentifie) && hasWorkAbove();
