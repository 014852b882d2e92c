import { answered, isDenied } from '@/core/answers';
import { currentAccount } from '@/core/store/currentAccount';
import { useCommonSelector } from '@/core/store/hooks';
import { store } from '@/core/store/storeReference';
import type { Load } from '@/ui/load/useLoad';
import { DataService } from '../offline/DataService';
import { renewCopiedRights } from '../offline/patientCopies';
import { usePatientLoad } from '../patient/useOpenPatient';
import { AttachmentService } from '../services/AttachmentService';
import { StepTypeService } from '../services/StepTypeService';
import { UserService } from '../services/UserService';
import {
  NO_RIGHTS_ON_FILE,
  type RightsOnPatientFile,
  setUserRightsOnPatientFile,
} from '../user/connectedUserInfosSlice';
import { requireRights } from '../user/rights';

async function askRights(patientId: number): Promise<RightsOnPatientFile> {
  const account = currentAccount();
  try {
    const [onFile, onStepTypes, onDocTypes] = await Promise.all([
      new UserService().GetUserRightsOnPatient(patientId),
      new StepTypeService().GetUserRightsOnStepTypes(patientId),
      // Resolves with undefined after a failure, so that a refusal is seen in the other two.
      new AttachmentService().GetUserRightsOnAttachmentCategories(patientId),
    ]);
    const rightsOnDocTypes = answered(onDocTypes).data;
    const rightsOnStepTypes = requireRights(onStepTypes.data);
    const rightsOnFile = requireRights(onFile.data);
    void store.dispatch(renewCopiedRights(patientId, account, rightsOnStepTypes));
    return { rightsOnFile, rightsOnStepTypes, rightsOnDocTypes };
  } catch (error) {
    // Who is refused has no rights left. After any other failure those held stay.
    if (isDenied(error)) return NO_RIGHTS_ON_FILE;
    throw error;
  }
}

const readSavedRights = async (patientId: number): Promise<RightsOnPatientFile> => ({
  ...NO_RIGHTS_ON_FILE,
  rightsOnStepTypes: (await new DataService().readStepRights(patientId)) ?? null,
});

/** Loads the user's rights in the open record. They stay valid when the network is lost. */
export function useRightsOnFile(): Load {
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);
  const areKnown = useCommonSelector(
    ({ connectedUserInfos }) => !!connectedUserInfos.userRightsOnPatientFile.rightsOnFile,
  );
  return usePatientLoad({
    name: 'error on getRights',
    ask: isOnline ? askRights : readSavedRights,
    storeWith: setUserRightsOnPatientFile,
    worksOffline: !areKnown,
  });
}
