import { configureStore } from '@reduxjs/toolkit';

import { registerServerSwitches } from '@/core/config/appConfig';
import { registerStore } from '@/core/store/storeReference';
import { showInboxOfAccount } from '@/messagerie/boites/boitesActions';
import { leaveThreadOnAccountChange } from '@/messagerie/conversation/leaveThreadOnAccountChange';
import {
  updateWorkflowSuggestedConvsMiddleware,
  updateWorkflowValidationMiddleware,
} from '@/messagerie/workflow/workflowMiddlewares';
import { leavePatientScreensOnAccountChange } from '@/nimbra/patient/patientVisit';
import { forgetRightsOnAccountChange } from '@/nimbra/user/rights';
import { actionLogger } from './actionLogger';
import { rootReducer } from './rootReducer';

export const store = configureStore({
  reducer: rootReducer,
  // Redux Toolkit's checks for development builds are off: they would walk through the whole state at every action.
  middleware: (defaults) =>
    defaults({ immutableCheck: false, serializableCheck: false })
      .prepend(actionLogger)
      .concat(
        updateWorkflowValidationMiddleware,
        updateWorkflowSuggestedConvsMiddleware,
        forgetRightsOnAccountChange,
        leavePatientScreensOnAccountChange,
        leaveThreadOnAccountChange,
        showInboxOfAccount,
      ),
  devTools: false,
});

registerStore(store);
registerServerSwitches(() => store.getState().globalStatus.toggleFeatureFromServeur);
