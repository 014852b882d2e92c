import { createVisit, type Visit } from '@/core/visit';
import type { RootState } from '@/shell/store/RootState';
import { workflowSelectors } from './workflowSelectors';

let last: { idWorkflow?: string; visit: Visit } | null = null;

/** A visit that lasts as long as the present message. Every caller gets the same one. */
export function getWorkflowVisit(getState: () => RootState): Visit {
  const readMark = () => workflowSelectors.current(getState()).idWorkflow;
  const idWorkflow = readMark();
  if (!idWorkflow || last?.idWorkflow !== idWorkflow) last = { idWorkflow, visit: createVisit(readMark) };
  return last.visit;
}
