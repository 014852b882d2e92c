import type { RootState } from '@/shell/store/RootState';
import type { Rights } from './connectedUserInfosSlice';

export interface StepTypeRight {
  StepTypeId: number;
  CanWrite: boolean;
}

export interface DocTypeRight {
  CategoryId: number;
  CanWrite: boolean;
}

/** What one of the records allows; a missing flag or record allows nothing. */
export const hasRight = (flag: string, ...records: (Rights | null | undefined)[]) =>
  records.some((rights) => rights?.[flag] === true);

const NONE: never[] = [];

/** Until the rights are known, and after they could not be loaded, there is something else in the place of a list. */
const listOrEmpty = <Right>(value: unknown): readonly Right[] => (Array.isArray(value) ? (value as Right[]) : NONE);

export const getRightsOnStepTypes = ({ connectedUserInfos }: RootState) =>
  listOrEmpty<StepTypeRight>(connectedUserInfos.userRightsOnPatientFile.rightsOnStepTypes);

export const getRightsOnDocTypes = ({ connectedUserInfos }: RootState) =>
  listOrEmpty<DocTypeRight>(connectedUserInfos.userRightsOnPatientFile.rightsOnDocTypes);
