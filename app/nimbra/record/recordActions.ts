import { WORKLIST_MODE } from '@/annuaire/constants';
import {
  canOnlySeeCalendar,
  getFilActuLabel,
  getFormLabel,
  isAddMedicalTheme,
  isDiscussionsPatientNimbra,
  isHospitalizationsPatientNimbra,
  isPatientAlerts,
  isPatientCalendar,
  isPatientDocuments,
  isPatientForms,
  isPatientNews,
} from '@/core/config/featureSwitchboard';
import { getPatientDisplayName } from '@/core/helpers/patients';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { RouteTarget } from '@/core/navigation/routes';
import { store } from '@/core/store/storeReference';
import { NOUVELLE_CONVERSATION } from '@/core/workflowTypes';
import { toWorkflowPatient } from '@/messagerie/workflow/conversions.rules';
import { startWorkflow } from '@/messagerie/workflow/workflowActions';
import type { FabEntry } from '@/ui/fab/DialEntry';
import type { Patient } from '../services/PatientService.types';
import type { Rights } from '../user/rights';

interface Situation {
  patient: Patient;
  can: Rights;
  isOnline: boolean;
  canAccessRSP: boolean;
}

/** The record may stand above an interrupted form or a list of the same name, to which `navigate` would go back. */
const open = (target: RouteTarget) => () => NavigationService.push(target);

function startConversation(record: Patient): void {
  const patient = toWorkflowPatient({ ippr: String(record.Id), prenom: getPatientDisplayName(record) });
  void store.dispatch(startWorkflow({ type: NOUVELLE_CONVERSATION, patient, objet: patient.libelle }));
}

/** The entries of the record's action button, the lowest first. */
export function getRecordActions({ patient, can, isOnline, canAccessRSP }: Situation): FabEntry[] {
  const actions: (FabEntry & { isOffered: boolean })[] = [
    {
      iconName: 'list-alt',
      text: 'Ajouter à une liste de travail',
      isOffered: isOnline && can.file('CanCreateWorkList'),
      onPressFunction: open({
        name: 'WorkList',
        params: { title: 'Ajouter à une liste de travail', mode: WORKLIST_MODE.ADD_PATIENT_TO_WORKLIST },
      }),
    },
    {
      iconName: 'file',
      text: 'Ajouter un document',
      isOffered: isOnline && isPatientDocuments() && can.file('CanModifyPatientDocument'),
      onPressFunction: open({ name: 'AddDocument', params: { edit: 0 } }),
    },
    {
      iconName: 'list',
      text: `Ajouter un ${getFormLabel().toLowerCase()}`,
      isOffered: isPatientForms() && can.seeForms,
      onPressFunction: open({ name: 'AddForm', params: {} }),
    },
    {
      iconName: 'bell',
      text: 'Ajouter une tâche',
      isOffered: isOnline && isPatientAlerts() && can.file('CanSeeAlerts'),
      onPressFunction: open({ name: 'AddTask', params: { patient } }),
    },
    {
      iconName: 'sticky-note',
      text: `Ajouter une note au ${getFilActuLabel()}`,
      isOffered: isOnline && isPatientNews() && can.file('CanManagePatientNotes'),
      onPressFunction: open({ name: 'AddNote', params: {} }),
    },
    {
      iconName: 'calendar',
      text: 'Ajouter un RDV',
      isOffered: isOnline && isPatientCalendar() && !canOnlySeeCalendar() && can.file('CanManagePatientsEvenements'),
      onPressFunction: open({ name: 'AgendaNewEvent', params: { patient } }),
    },
    {
      iconName: 'h-square',
      text: 'Ajouter une hospitalisation',
      isOffered: isOnline && isHospitalizationsPatientNimbra() && can.file('CanSeePatientHospitalization'),
      onPressFunction: open({ name: 'AddHospit', params: {} }),
    },
    {
      iconName: 'pen',
      text: 'Démarrer une conversation',
      isOffered: isDiscussionsPatientNimbra() && canAccessRSP,
      onPressFunction: () => startConversation(patient),
    },
    {
      iconName: 'plus',
      text: 'Ajouter une thématique',
      isOffered: isOnline && isAddMedicalTheme(),
      onPressFunction: open({ name: 'AddMedicalTheme' }),
    },
  ];
  return actions.filter(({ isOffered }) => isOffered);
}
