import { afterAccountChange } from '@/core/store/afterAccountChange';
import { useCommonSelector } from '@/core/store/hooks';
import { createAppSelector } from '@/core/store/selectors';
import type { RootState } from '@/shell/store/RootState';
import { forgetUserRights } from './connectedUserInfosSlice';
import type { FileFlag, SharedFlag, UserFlag } from './rights.types';

export interface StepTypeRight {
  StepTypeId: number;
  CanWrite: boolean;
}

export interface DocTypeRight {
  CategoryId: number;
  CanWrite: boolean;
}

/** The user's rights, by their source. An unknown right counts as missing. */
export interface Rights {
  user: (flag: UserFlag) => boolean;
  /** Whether the user has this right in the open record. */
  file: (flag: FileFlag) => boolean;
  either: (flag: SharedFlag) => boolean;
  /** Whether forms may be seen. Without network, the rights that were saved with the patient are used. */
  seeForms: boolean;
}

/** Gives the rights of an answer. Null or a text in their place is a failure, after which those held stay. */
export function requireRights<Answer>(answer: Answer): NonNullable<Answer> {
  if (typeof answer !== 'object' || answer === null) throw new Error('The platform gives no rights.');
  return answer;
}

/** The rights, for code outside components. */
export const getRights = createAppSelector(
  [
    ({ connectedUserInfos: { userRights, areRightsOfAccount } }) => (areRightsOfAccount ? userRights : null),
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

/** The rights of the former account don't count for the next one, even if his can't be loaded. */
export const forgetRightsOnAccountChange = afterAccountChange((_account, dispatch) => dispatch(forgetUserRights()));

const NONE: never[] = [];

/** While the rights aren't known the store may hold something else than a list. */
const listOrEmpty = <Right>(value: unknown): readonly Right[] => (Array.isArray(value) ? (value as Right[]) : NONE);

export const getRightsOnStepTypes = ({ connectedUserInfos }: RootState) =>
  listOrEmpty<StepTypeRight>(connectedUserInfos.userRightsOnPatientFile.rightsOnStepTypes);

export const getRightsOnDocTypes = ({ connectedUserInfos }: RootState) =>
  listOrEmpty<DocTypeRight>(connectedUserInfos.userRightsOnPatientFile.rightsOnDocTypes);
