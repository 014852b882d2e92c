import type { WORKLIST_MODE } from '@/annuaire/constants';
import type { Id } from '@/core/ids';
import type { Published } from '@/core/navigation/routes';
import type { GlyphName } from '@/ui/icons/Glyph';
import type { EvenementType, Program } from './agenda/agenda.types';
import type { RecipientEntry } from './directory/members';
import type { Evenement, EvenementRecurrent } from './services/EventService.types';
import type { PatientAddress } from './services/AddressService.types';
import type { DraftPhone, PatientInCreation, PatientVigilance } from './services/CreatePatientService.types';
import type { Attachment } from './services/AttachmentService.types';
import type { FormRecord } from './services/FormService.types';
import type { FreeOrganization, Habilitation } from './services/HabilitationService.types';
import type { PatientHospitalization } from './services/HospitalizationsService.types';
import type { Patient } from './services/PatientService.types';
import type { PatientStepAlert } from './services/TaskService.types';
import type { PatientStatus } from './services/PatientStatusService.types';
import type { WorkList, WorkListProfessional } from './services/WorklistService.types';
import type { UserGroup, UserGroupMember } from './userGroups/userGroup.types';
import type { AlertCategory, UserAddress, UserPhone } from './user/user.types';

/** What the search, the first step of a patient's creation, gives to the next ones. */
interface CreationStep {
  /** The identity as it was typed or found so far. */
  patientInCreation: PatientInCreation;
  /** Called at the end with the name of the patient who was chosen or created. */
  onGoBack: (name: string) => void;
}

declare module '@/core/navigation/routes' {
  interface Routes {
    // The record
    /** `hasPatientToSave` exists only while patients are selected to be saved on the device. */
    PatientsList: ({ hasPatientToSave?: boolean } & Published<'showSearchView' | 'startOfflineSave'>) | undefined;
    /** Opened only by `openPatientRecord`. */
    DetailPatient: { patientName?: string };
    /** The message is a text, or the body of the server's refusal. */
    NotFound: { message?: unknown } | undefined;

    // Finding and creating an identity
    SearchVigilance: { title?: string; returnToMessagerie?: boolean } | undefined;
    /** `isNimbra` is false when the patient is needed for a message. With `isOverForm` the form to create him is below. */
    Vigilance: {
      title?: string;
      isNimbra: boolean;
      isOverForm?: boolean;
      listPatientVigilance: PatientVigilance[];
    } & CreationStep;
    NewPatient: CreationStep;

    // Editing an identity
    ChangeInformations: Published<'validateInfos'>;
    /** With `local` nothing is sent: the given functions receive the result. */
    ChangeAdress: {
      modify?: boolean;
      local?: boolean;
      isSingle?: boolean;
      adress?: Partial<PatientAddress>;
      addAddress?: (address: Partial<PatientAddress>) => void;
      updateAddress?: (address: Partial<PatientAddress>) => void;
      deleteLocalAddress?: () => void;
    } & Published<'deleteAddress' | 'validateAddress'>;
    ChangePhone: {
      modify?: boolean;
      local?: boolean;
      isSingle?: boolean;
      phone?: DraftPhone;
      addPhoneNumber?: (phone: DraftPhone) => void;
      updatePhone?: (phone: DraftPhone) => void;
      deletePhoneNumber?: () => void;
    } & Published<'deletePhone' | 'validatePhone'>;
    ReportDeath: Published<'declareDeceased'>;

    // Forms
    AddForm: Published<'createForm'>;
    FormDisplay: {
      /** The form. A conversation knows only its identifier. */
      form: Omit<FormRecord, 'WorkflowInstanceId'> & { WorkflowInstanceId?: Id | null };
      closed?: boolean;
      returnToMessagerie?: boolean;
      idPatient?: Id | null;
      isGridview?: boolean;
      isCreatingInShareStatus?: boolean;
      shareModeIcon?: GlyphName;
      canSaveForm?: boolean;
      canIncrementStep?: boolean;
      canCloseForm?: boolean;
    } & Published<'openPopupShareMode' | 'saveForm' | 'incrementStep' | 'closeForm'>;

    // Documents, notes and themes
    AddDocument: { document?: Attachment; edit?: number } & Published<'validate'>;
    AddNote: Published<'validate'>;
    ConsultNote: { text?: string | null; title?: string | null };
    AddMedicalTheme: undefined;

    // Status and stays
    PatientStatusDetail: { status: PatientStatus } & Published<'sendData'>;
    HistoryStatus: undefined;
    AddHospit: {
      hospit?: PatientHospitalization;
      /** The patient of the stay, when it is opened from outside his record. */
      patientId?: Id;
    } & Published<'validate'>;

    // Tasks
    Task: undefined;
    AddTask:
      | ({
          task?: PatientStepAlert;
          patient?: Patient | null;
          /** The recipient whose status is edited, if he isn't the account acted for. */
          receiverId?: Id;
        } & Published<'validateTask'>)
      | undefined;
    TaskRecipientsList: {
      patientId?: Id;
      relatedPatients: Patient[];
      userList: RecipientEntry[];
      userListName: string;
      onGoBack: (userList: RecipientEntry[]) => void;
    } & Published<'updateUserList'>;

    // Agenda
    Agenda: Published<'navigateNewEvent'> | undefined;
    AgendaEvent: { eventId: Id } & Published<'editEvent'>;
    AgendaNewEvent: { patient?: Patient } & Published<'createEvent'>;
    AgendaEditEvent: { event: Evenement } & Published<'updateEvent'>;
    CreateReccurence: {
      DateDebut?: string | null;
      onGoBack: (rule: EvenementRecurrent) => void;
    } & Published<'validateRecurrence'>;
    PatientInEvent: { name?: string; type?: EvenementType; selectedPrograms: Program[] };

    // Care circle
    ChangeHabilitations: undefined;
    AddManuallyUser: { habilitation?: Habilitation; habilitations: Habilitation[] } & Published<
      'deleteHab' | 'sendData'
    >;
    AddManuallyOrganization: {
      mode: 'HABILITATIONS' | 'HOSPITALIZATIONS';
      habilitation?: Habilitation;
      /** For a hospital stay: its present organisation, and the function that receives the changed one. */
      organization?: FreeOrganization | null;
      stayId?: Id;
      setOrga?: (saved: FreeOrganization) => void;
    } & Published<'deleteHab' | 'sendData'>;
    PopupEditHabilitation: { habilitation: Habilitation; listHab: Habilitation[] } & Published<
      'deleteHabilitation' | 'sendData'
    >;
    StructureHabilitation: { line: Habilitation };
    AddUserGroup: { userGroupMembers?: UserGroupMember[] } & Published<'addUserGroup'>;

    // Favourite groups
    UserGroups: Published<'navigateNewUserGroup'> | undefined;
    UserGroupEdit: { userGroup?: UserGroup; userGroupMemberIds?: Id[]; returnToMessagerie?: boolean } & Published<
      'createUserGroup' | 'deleteUserGroup' | 'updateUserGroup'
    >;
    UserGroupUserList: {
      userListName: string;
      userList?: readonly RecipientEntry[];
      onGoBack: (userList: RecipientEntry[]) => void;
    } & Published<'updateUserList'>;

    // Work lists
    WorkList: ({ title?: string; mode?: keyof typeof WORKLIST_MODE } & Published<'navigateToWorklistEdit'>) | undefined;
    WorkListEdit: {
      workList?: WorkList;
      /** A patient to add to a new list. */
      patient?: Patient;
      canEdit?: boolean;
    } & Published<'deleteList' | 'sendData'>;
    WorkListMembers: {
      members?: WorkListProfessional[];
      canEdit?: boolean;
      idWorkList?: number;
      onGoBack: (members: WorkListProfessional[]) => void;
    } & Published<'updateUserList'>;
    PatientWorkList: { worklistId: number; title?: string } & Published<'goToPatientSelection'>;

    // The professional's account
    Profil: undefined;
    NotificationCategory: { FromList: AlertCategory; isPersonneMorale: boolean };
    ProfilContactEdit: { isReferent: boolean };
    ProfilContactEditPhone: { phone?: UserPhone; phonesLength: number } & Published<
      'deleteUserPhone' | 'createOrUpdateUserPhone'
    >;
    ProfilContactEditAdress: { modify?: boolean; adress?: UserAddress } & Published<
      'deleteUserAddress' | 'validateAddress'
    >;
  }
}
