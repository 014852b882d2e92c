import { createVisits } from '@/core/visit';
import type { WorkflowType } from '@/core/workflowTypes';

/** The visits to recipient pickers, from opening to closing: later answers are dropped. */
export const pickerVisits = createVisits<{
  /** The type of message; missing when members are added to a conversation. */
  workflowType?: WorkflowType;
}>();

export const getPicker = pickerVisits.getCurrent;
