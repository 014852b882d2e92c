import {
  _isAfficherTypePieceDansBoiteReception,
  _isChangePatientHabilitationAvailable,
  _isFolderForConvPatientCentered,
  _isMuteAvailable,
} from '@/core/config/featureSwitchboard';
import { createAppSelector, getFeaturesSelector } from '@/core/store/selectors';

/** The settings that all rows share, computed once. */
export const rowSettingsSelector = createAppSelector(
  [
    ({ userConnectionInfos }) => userConnectionInfos.idTechPs,
    ({ userConnectionInfos }) => userConnectionInfos.listeDelegants,
    ({ professionnels }) => professionnels.listeActeurPatient !== undefined,
    getFeaturesSelector,
  ],
  (idTechPs, listeDelegants, areSuivisKnown) => ({
    idTechPs,
    listeDelegants,
    isByType: _isAfficherTypePieceDansBoiteReception(),
    isMuteAvailable: _isMuteAvailable(),
    /** Whether a row about a patient shows a folder. */
    isFolder: _isFolderForConvPatientCentered(),
    /** Whether the patient can be followed from the row. */
    isFollowable: areSuivisKnown && _isChangePatientHabilitationAvailable(),
  }),
);
