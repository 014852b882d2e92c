import { useCommonSelector } from '@/core/store/hooks';
import { createAppSelector } from '@/core/store/selectors';
import type { RootState } from '@/shell/store/RootState';
import type { FileFlag, SharedFlag, UserFlag } from './rights.types';

export interface StepTypeRight {
  StepTypeId: number;
  CanWrite: boolean;
}

export interface DocTypeRight {
  CategoryId: number;
  CanWrite: boolean;
}

/** What is allowed, by the source of the right. What isn't known isn't allowed. */
export interface Rights {
  user: (flag: UserFlag) => boolean;
  /** On the file whose record is open. */
  file: (flag: FileFlag) => boolean;
  either: (flag: SharedFlag) => boolean;
  /** Without network, the rights on kinds of forms that were saved with the patient stand for those on his file. */
  seeForms: boolean;
}

/** For code outside components. */
export const getRights = createAppSelector(
  [
    ({ connectedUserInfos }) => connectedUserInfos.userRights,
    ({ connectedUserInfos }) => connectedUserInfos.userRightsOnPatientFile.rightsOnFile,
    (state) => getRightsOnStepTypes(state).length > 0,
  ],
  (ofUser, onFile, hasStepTypes): Rights => ({
    user: (flag) => ofUser?.[flag] === true,
    file: (flag) => onFile?.[flag] === true,
    either: (flag) => ofUser?.[flag] === true || onFile?.[flag] === true,
    seeForms: onFile ? onFile.CanSeePatientThematics === true : hasStepTypes,
  }),
);

export const useRights = (): Rights => useCommonSelector(getRights);

const NONE: never[] = [];

/** Until the rights are known, and after they could not be loaded, there is something else in the place of a list. */
const listOrEmpty = <Right>(value: unknown): readonly Right[] => (Array.isArray(value) ? (value as Right[]) : NONE);

export const getRightsOnStepTypes = ({ connectedUserInfos }: RootState) =>
  listOrEmpty<StepTypeRight>(connectedUserInfos.userRightsOnPatientFile.rightsOnStepTypes);

export const getRightsOnDocTypes = ({ connectedUserInfos }: RootState) =>
  listOrEmpty<DocTypeRight>(connectedUserInfos.userRightsOnPatientFile.rightsOnDocTypes);
