import { useCommonSelector } from '@/core/store/hooks';
import type { Workflow } from '../workflow/workflow.types';
import { workflowSelectors } from '../workflow/workflowSelectors';

/** Reads one field of the message being written, so that a block renders only when that field changes. */
export const useWorkflow = <Key extends keyof Workflow>(key: Key): Workflow[Key] =>
  useCommonSelector((state) => workflowSelectors.current(state)[key]);
