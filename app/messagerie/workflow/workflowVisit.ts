import { createVisit, type Visit } from '@/core/visit';
import type { RootState } from '@/shell/store/RootState';
import { workflowSelectors } from './workflowSelectors';

let last: { idWorkflow?: string; visit: Visit } | null = null;

/** A visit that lasts until the present message is left. Every caller gets the same one. */
export function getWorkflowVisit(getState: () => RootState): Visit {
  const readMark = () => workflowSelectors.current(getState()).idWorkflow;
  const idWorkflow = readMark();
  if (!idWorkflow || last?.idWorkflow !== idWorkflow || !last.visit.isCurrent())
    last = { idWorkflow, visit: createVisit(readMark) };
  return last.visit;
}
