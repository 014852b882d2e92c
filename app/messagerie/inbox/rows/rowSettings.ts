import {
  _isAfficherTypePieceDansBoiteReception,
  _isChangePatientHabilitationAvailable,
  _isFolderForConvPatientCentered,
  _isMuteAvailable,
} from '@/core/config/featureSwitchboard';
import { createAppSelector, getFeaturesSelector } from '@/core/store/selectors';

/** Computed once for all rows. */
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
    /** A row about a patient shows his folder. */
    isFolder: _isFolderForConvPatientCentered(),
    /** The patient can be followed from the row. */
    isFollowable: areSuivisKnown && _isChangePatientHabilitationAvailable(),
  }),
);
