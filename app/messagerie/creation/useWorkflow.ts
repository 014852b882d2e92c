import { useCommonSelector } from '@/core/store/hooks';
import type { Workflow } from '../workflow/workflow.types';
import { workflowSelectors } from '../workflow/workflowSelectors';

/** One field of the message being written: a block is drawn again only for what it shows. */
export const useWorkflow = <Key extends keyof Workflow>(key: Key): Workflow[Key] =>
  useCommonSelector((state) => workflowSelectors.current(state)[key]);
