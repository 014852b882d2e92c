import { createVisits } from '@/core/visit';
import type { WorkflowType } from '@/core/workflowTypes';

/** From the opening of a recipient picker to its closing: what it asked is nobody's afterwards. */
export const pickerVisits = createVisits<{
  /** None when members are added to a conversation. */
  workflowType?: WorkflowType;
}>();

export const getPicker = pickerVisits.getCurrent;
