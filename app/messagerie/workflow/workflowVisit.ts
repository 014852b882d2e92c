import { createVisit, type Visit } from '@/core/visit';
import type { RootState } from '@/shell/store/RootState';
import { workflowSelectors } from './workflowSelectors';

let last: { idWorkflow?: string; visit: Visit } | null = null;

/** Lasts as long as the workflow that is current now; all who ask meanwhile get the same visit. */
export function getWorkflowVisit(getState: () => RootState): Visit {
  const readMark = () => workflowSelectors.current(getState()).idWorkflow;
  const idWorkflow = readMark();
  if (!idWorkflow || last?.idWorkflow !== idWorkflow) last = { idWorkflow, visit: createVisit(readMark) };
  return last.visit;
}
