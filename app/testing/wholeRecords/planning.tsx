/*
 * Sets up tests that edit a task, an event, a hospital stay and a patient status. The constants
 * are the records as they stood when tapped, and the answers spread them and then overwrite what a
 * colleague has changed meanwhile. A test types into one text field and saves, and the request
 * must join that text with the colleague's values. Since only texts change here, no entry needs
 * its own way of putting a value back.
 */
import { fireEvent, screen } from '@testing-library/react-native';

import { NormalizeDate } from '@/core/dates';
import { EditEventScreen } from '@/nimbra/agenda/EditEventScreen';
import { AddHospitalizationsScreen } from '@/nimbra/hospitalizations/AddHospitalizationsScreen';
import { PatientStatusDetailScreen } from '@/nimbra/status/PatientStatusDetailScreen';
import { AddTaskScreen } from '@/nimbra/tasks/AddTaskScreen';
import type { Place } from './place';

const type = (field: string, text: string) => () => fireEvent.changeText(screen.getByLabelText(field), text);

/**
 * Builds one receiver of a task. `isStructure` decides in which list the request must name him:
 * `ReceiverStructures` if true, `ReceiverDoctors` if not.
 */
const receiver = (UserId: number, isStructure = false, Status = 0) => ({
  UserId,
  Status,
  User: { Id: UserId, FullName: `U${UserId}`, IsPersonneMorale: isStructure },
});

const TASK = {
  Id: 5,
  AlertType: { Id: 2, Type: 2, Label: 'Commande' },
  AlertLevel: 'INFO',
  DueDate: '2030-06-10T10:00:00',
  CommentTitle: 'Pansement',
  Receivers: [receiver(7), receiver(30)],
};

const EVENT = {
  Id: 9,
  EvenementTypeCode: 'RDV',
  DateDebut: '2030-04-03T10:00:00Z',
  DateFin: '2030-04-03T10:30:00Z',
  LocationType: 0,
  Description: '',
  Lieu: 'Cabinet',
  Users: [{ Id: 7 }, { Id: 30 }],
  Patients: [{ Id: 1 }, { Id: 2 }],
};

const STAY = {
  Id: 6,
  StartDate: '2025-04-03T10:00:00Z',
  Commentaire: '',
  FreeOrganization: { Id: 3, Label: 'Trois-Lunes' },
};

const STATUS = {
  Id: 8,
  AffectedUser: { Id: 10, DisplayName: 'Réseau' },
  Type: { Id: 2 },
  StartDate: '2025-04-03T00:00:00',
  ExpertiseTypes: [{ Id: 1, Label: 'Gériatrie' }],
};

export const planningPlaces: Place[] = [
  {
    place: 'a task',
    sentTo: 'UpdatePatientStepAlert',
    Screen: AddTaskScreen,
    params: { task: TASK },
    answers: {
      // The colleague replaced receiver 30 by 31 and added structure 40, so the request must hold
      // `[7, 31]` and `[40]`. The expected `AlertStatus` of 1 matches receiver 7 in this reply; in
      // the tapped task his status is 0.
      GetPatientStepAlertById: () => ({
        ...TASK,
        ReminderDate: '2030-06-07T06:30:00',
        Receivers: [receiver(7, false, 1), receiver(31), receiver(40, true)],
      }),
    },
    change: type('Titre', 'Refaire le pansement'),
    save: 'validateTask',
    kept: {
      ReceiverDoctors: [7, 31],
      ReceiverStructures: [40],
      ReminderDate: '2030-06-07T06:30:00',
      AlertStatus: 1,
    },
    changed: { CommentTitle: 'Refaire le pansement' },
    stored: { Id: 5, CommentTitle: 'Refaire le pansement' },
  },
  {
    place: 'an event',
    sentTo: 'UpdateEvent',
    Screen: EditEventScreen,
    params: { event: EVENT },
    answers: {
      // The reply moves the end from 10:30 to 11:00 and swaps user 30 for 31 and patient 2 for 3.
      // It has no `LocationType`, yet the request must still contain 0.
      GetEvenementById: () => ({
        ...EVENT,
        LocationType: undefined,
        DateFin: '2030-04-03T11:00:00Z',
        Lieu: 'Hôpital',
        City: 'Valbrume',
        Users: [{ Id: 7 }, { Id: 31 }],
        Patients: [{ Id: 1 }, { Id: 3 }],
        EventPatientSteps: [{ PatientStepId: 12 }],
      }),
      // Only patient 1 has a status here. The request must list patient 3 as well, without a
      // status, and must not drop patient 1's `ACCEPTE`.
      GetPatientEventAnnexData: () => [{ PatientId: 1, StatusLabel: 'ACCEPTE' }],
      // Step 12 belongs to patient 3, whom the tapped event doesn't have, so it can be kept only
      // if the patients come from the newer event. With these reads, the update must be the fourth
      // request of a save.
      GetPatientStepsByPatientIdsForEvent: () => [{ Id: 12, PatientId: 3 }],
    },
    change: type('Description', 'À jeun'),
    save: 'updateEvent',
    kept: {
      dateFin: NormalizeDate('2030-04-03T11:00:00Z'),
      lieu: 'Hôpital',
      city: 'Valbrume',
      locationType: 0,
      recipientIds: [7, 31],
      patientEventAnnexDatas: [{ PatientId: 1, StatusLabel: 'ACCEPTE' }, { PatientId: 3 }],
      patientStepIds: [12],
    },
    changed: { description: 'À jeun' },
    stored: { Id: 9, Description: 'À jeun' },
    readings: 3,
  },
  {
    place: 'a hospital stay',
    sentTo: 'UpdatePatientHospitalization',
    Screen: AddHospitalizationsScreen,
    params: { hospit: STAY },
    answers: {
      // The tapped stay has no end and organization 3. The request must carry the new end, written
      // with milliseconds, and organization 4.
      GetPatientHospitalizationById: () => ({ ...STAY, EndDate: '2025-04-08T10:00:00Z', FreeOrganization: { Id: 4 } }),
    },
    change: type('Commentaire', 'Sortie avancée'),
    save: 'validate',
    kept: { endDate: '2025-04-08T10:00:00.000Z', freeOrgId: 4 },
    changed: { commentaire: 'Sortie avancée' },
    stored: { Id: 6, Commentaire: 'Sortie avancée' },
  },
  {
    place: 'a status of the record',
    sentTo: 'CreateAndUpdatePatientStatus',
    Screen: PatientStatusDetailScreen,
    params: { status: STATUS },
    answers: {
      // The request names a status by its code while the record holds only an identifier, so this
      // list is needed to turn 3 into `CLOS`.
      GetAllEnabledPatientStatusTypes: () => [
        { Id: 2, Code: 'ACTIF', Label: 'Actif' },
        { Id: 3, Code: 'CLOS', Label: 'Clos' },
      ],
      // The emptied list counts as a change too: the request must send `[]`, and falling back on
      // the tapped expertise 1 would fail the comparison.
      GetPatientStatusesForHistoric: () => [{ ...STATUS, Type: { Id: 3 }, ExpertiseTypes: [] }],
    },
    change: type('Commentaire', 'À revoir'),
    save: 'sendData',
    kept: { statusCode: 'CLOS', expertiseTypeIds: [] },
    changed: { commentaire: 'À revoir' },
    stored: { Id: 8, Commentaire: 'À revoir' },
  },
];
