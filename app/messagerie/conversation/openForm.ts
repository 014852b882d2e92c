import type { Id } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';

/** Opens the form of a request in the patient area. Going back leads to the conversation. */
export function openForm(idFormulaire: Id, idPatient: Id | null | undefined): void {
  const params = {
    form: { WorkflowInstanceId: idFormulaire, Id: idFormulaire },
    closed: false,
    returnToMessagerie: true,
    idPatient,
    isGridview: false,
  };
  NavigationService.navigate({ name: 'FormDisplay', params }, false);
}
