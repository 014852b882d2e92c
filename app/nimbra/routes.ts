import type { WORKLIST_MODE } from '@/annuaire/constants';
import type { Id } from '@/core/ids';
import type { Published } from '@/core/navigation/routes';
import type { GlyphName } from '@/ui/icons/Glyph';
import type { Habilitation } from './services/HabilitationService.types';
import type { Patient } from './services/PatientService.types';

type Stored = { Id?: Id | null };

declare module '@/core/navigation/routes' {
  interface Routes {
    // The record
    PatientsList: Published<'showSearchView'> | undefined;
    /** Opened by `openPatientRecord` only. */
    DetailPatient: { patientName?: string; isFavourite?: boolean } & Published<'putFavorite'>;
    /** The message is a text, or the body of the server's refusal. */
    NotFound: { message?: unknown } | undefined;

    // Finding and creating an identity
    SearchVigilance: { title?: string; returnToMessagerie?: boolean } | undefined;
    Vigilance: { title?: string };
    NewPatient: undefined;

    // Editing an identity
    ChangeInformations: Published<'validateInfos'>;
    ChangeAdress: { modify?: boolean } & Published<'deleteAddress' | 'validateAddress'>;
    ChangePhone: { modify?: boolean } & Published<'deletePhone' | 'validatePhone'>;
    ReportDeath: Published<'declareDeceased'>;

    // Forms
    AddForm: Published<'createForm'>;
    FormDisplay: {
      form: { WorkflowInstanceId: Id; Id: Id };
      closed?: boolean;
      returnToMessagerie?: boolean;
      idPatient?: Id | null;
      isGridview?: boolean;
      shareModeIcon?: GlyphName;
      canSaveForm?: boolean;
      canIncrementStep?: boolean;
      canCloseForm?: boolean;
    } & Published<'openPopupShareMode' | 'saveForm' | 'incrementStep' | 'closeForm'>;

    // Documents, notes and themes
    AddDocument: { document?: Stored; edit?: number } & Published<'validate'>;
    AddNote: Published<'validate'>;
    ConsultNote: { title?: string };
    AddMedicalTheme: undefined;

    // Status and stays
    PatientStatusDetail: { status?: Stored } & Published<'sendData'>;
    HistoryStatus: undefined;
    AddHospit: { hospit?: Stored } & Published<'validate'>;

    // Tasks
    Task: undefined;
    AddTask: { task?: Stored; patient?: Patient } & Published<'validateTask'>;
    TaskRecipientsList: { userListName: string } & Published<'updateUserList'>;

    // Agenda
    Agenda: Published<'navigateNewEvent'> | undefined;
    AgendaEvent: { eventId: Id } & Published<'editEvent'>;
    AgendaNewEvent: { patient?: Patient } & Published<'createEvent'>;
    AgendaEditEvent: Published<'updateEvent'>;
    CreateReccurence: Published<'validateRecurrence'>;
    PatientInEvent: { name?: string };

    // Care circle
    ChangeHabilitations: { goBack?: () => void } & Published<'goBackFunction'>;
    AddManuallyUser: { habilitation?: Stored } & Published<'deleteHab' | 'sendData'>;
    AddManuallyOrganization: { habilitation?: Stored; mode: 'HABILITATIONS' | 'HOSPITALIZATIONS' } & Published<
      'deleteHab' | 'sendData'
    >;
    PopupEditHabilitation: Published<'deleteHabilitation' | 'sendData'>;
    StructureHabilitation: { line: Habilitation };
    AddUserGroup: Published<'addUserGroup'>;

    // Favourite groups
    UserGroups: Published<'navigateNewUserGroup'> | undefined;
    UserGroupEdit: { userGroup?: Stored; userGroupMemberIds?: Id[]; returnToMessagerie?: boolean } & Published<
      'createUserGroup' | 'deleteUserGroup' | 'updateUserGroup'
    >;
    UserGroupUserList: { userListName: string } & Published<'updateUserList'>;

    // Work lists
    WorkList: ({ title?: string; mode?: keyof typeof WORKLIST_MODE } & Published<'navigateToWorklistEdit'>) | undefined;
    WorkListEdit: { workList?: Stored; canEdit?: boolean } & Published<'deleteList' | 'sendData'>;
    WorkListMembers: { canEdit?: boolean } & Published<'updateUserList'>;
    PatientWorkList: { title?: string } & Published<'goToPatientSelection'>;

    // The professional's account
    Profil: undefined;
    NotificationCategory: { FromList: { AlertLabel?: string | null } };
    ProfilContactEdit: undefined;
    ProfilContactEditPhone: { phone?: Stored } & Published<'deleteUserPhone' | 'createOrUpdateUserPhone'>;
    ProfilContactEditAdress: { adress?: Stored } & Published<'deleteUserAddress' | 'validateAddress'>;
  }
}
