import type { RootState } from '@/shell/store/RootState';
import type { Workflow } from './workflow.types';

const NONE: Workflow = {};

/** The message being written; a record without a type when there is none. */
const current = ({ workflow }: RootState): Workflow => workflow.editing ?? workflow.creating ?? NONE;

export const workflowSelectors = {
  create: { current: ({ workflow }: RootState) => workflow.creating },
  edit: { current: ({ workflow }: RootState) => workflow.editing },
  current,
  as: current,
  required: { current },
};
