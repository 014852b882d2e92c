import { InvitationColleagueScreen } from '@/annuaire/invitation/InvitationColleagueScreen';
import { WORKLIST_MODE } from '@/annuaire/constants';
import { getIdTechPs } from '@/annuaire/presence/presence.rules';
import {
  canOnlySeeCalendar,
  getFormLabel,
  getOrganisationLabel,
  getPatientHabilitationsLabel,
} from '@/core/config/featureSwitchboard';
import { store } from '@/core/store/storeReference';
import { CustomNavigationBar } from '@/messagerie/home/CustomNavigationBar';
import { ProfilContactEditAddressScreen } from '@/nimbra/account/contacts/ProfilContactEditAddressScreen';
import { ProfilContactEditPhoneScreen } from '@/nimbra/account/contacts/ProfilContactEditPhoneScreen';
import { ProfilContactEditScreen } from '@/nimbra/account/contacts/ProfilContactEditScreen';
import { NotificationCategoryScreen } from '@/nimbra/account/notifications/NotificationCategoryScreen';
import { ProfilScreen } from '@/nimbra/account/ProfilScreen';
import { AddDocumentScreen } from '@/nimbra/documents/AddDocumentScreen';
import { AddFormScreen } from '@/nimbra/forms/AddFormScreen';
import { AgendaEventScreen } from '@/nimbra/agenda/AgendaEventScreen';
import { AgendaScreen } from '@/nimbra/agenda/AgendaScreen';
import { CreaterecurrenceScreen } from '@/nimbra/agenda/CreaterecurrenceScreen';
import { EditEventScreen } from '@/nimbra/agenda/EditEventScreen';
import { NewEventScreen } from '@/nimbra/agenda/NewEventScreen';
import { PatientInEventScreen } from '@/nimbra/agenda/PatientInEventScreen';
import { FormDisplayScreen } from '@/nimbra/forms/FormDisplayScreen';
import { AddHospitalizationsScreen } from '@/nimbra/hospitalizations/AddHospitalizationsScreen';
import { AddNotecreen } from '@/nimbra/news/AddNotecreen';
import { ConsultNoteScreen } from '@/nimbra/news/ConsultNoteScreen';
import { AddManuallyOrganizationScreen } from '@/nimbra/organization/AddManuallyOrganizationScreen';
import { ChangeAdressScreen } from '@/nimbra/identity/contacts/ChangeAdressScreen';
import { ChangePhoneScreen } from '@/nimbra/identity/contacts/ChangePhoneScreen';
import { NewPatientScreen } from '@/nimbra/identity/creation/NewPatientScreen';
import { ReportDeathScreen } from '@/nimbra/identity/death/ReportDeathScreen';
import { ChangePatientInformationsScreen } from '@/nimbra/identity/edit/ChangePatientInformationsScreen';
import { SearchVigilanceScreen } from '@/nimbra/identity/vigilance/SearchVigilanceScreen';
import { VigilanceScreen } from '@/nimbra/identity/vigilance/VigilanceScreen';
import { getPatientName } from '@/nimbra/patient/getPatientName';
import { NotFoundScreen } from '@/nimbra/patient/NotFoundScreen';
import { DetailPatientScreen } from '@/nimbra/record/DetailPatientScreen';
import { FavouriteButton } from '@/nimbra/record/FavouriteButton';
import { HistoryStatusPatientScreen } from '@/nimbra/status/HistoryStatusPatientScreen';
import { PatientStatusDetailScreen } from '@/nimbra/status/PatientStatusDetailScreen';
import { AddMedicalThemeScreen } from '@/nimbra/themes/AddMedicalThemeScreen';
import { AddTaskScreen } from '@/nimbra/tasks/AddTaskScreen';
import { TaskRecipientsListScreen } from '@/nimbra/tasks/TaskRecipientsListScreen';
import { TaskScreen } from '@/nimbra/tasks/TaskScreen';
import { isOwnAccount } from '@/nimbra/user/accountActedFor';
import { getRights } from '@/nimbra/user/rights';
import { ResearchScreen } from '@/nimbra/search/ResearchScreen';
import { HeaderGlyph } from '@/ui/header/HeaderGlyph';
import { UserGroupScreen } from '@/nimbra/userGroups/UserGroupScreen';
import { UserGroupEditScreen } from '@/nimbra/userGroups/UserGroupEditScreen';
import { UserGroupUserListScreen } from '@/nimbra/userGroups/UserGroupUserListScreen';
import { ChangeHabilitationsScreen } from '@/nimbra/careCircle/ChangeHabilitationsScreen';
import { AddManuallyUsersScreens } from '@/nimbra/careCircle/AddManuallyUsersScreens';
import { PopupEditHabilitationScreen } from '@/nimbra/careCircle/PopupEditHabilitationScreen';
import { StructureHabilitationsScreen } from '@/nimbra/careCircle/StructureHabilitationsScreen';
import { AddUserGroupScreen } from '@/nimbra/careCircle/AddUserGroupScreen';
import { WorkListScreen } from '@/nimbra/workLists/WorkListScreen';
import { WorkListEditScreen } from '@/nimbra/workLists/WorkListEditScreen';
import { WorkListMembersScreen } from '@/nimbra/workLists/WorkListMembersScreen';
import { PatientWorkListScreen } from '@/nimbra/workLists/PatientWorkListScreen';
import { SelectableListScreen } from '@/ui/list/SelectableListScreen';
import {
  createConversationStack,
  createMSSStack,
  fileActiveScreenStack,
  moduleRecherchePSStack,
} from './creationRoutes';
import { check, plus, RouteStack, type RouteTable, save, trash } from './routeTable';
import { headerButtons, standardHeader } from './standardHeader';

/** The title of what belongs either to the user himself or to the colleague for whom he acts. */
function ownedTitle(own: string, colleagues: string): string {
  const state = store.getState();
  return isOwnAccount(state) ? own : `${colleagues} ${state.userConnectionInfos.libellePsIdentifie}`;
}

function agendaTitle(): string {
  const { patientData } = store.getState().patient;
  return patientData ? `Agenda de ${getPatientName(patientData)}` : ownedTitle('Mon agenda', 'Agenda de');
}

const can = () => getRights(store.getState());

const ROUTES: RouteTable = {
  // The record
  PatientsList: {
    screen: () => ResearchScreen,
    options: ({ showSearchView, hasPatientToSave, startOfflineSave }) => ({
      headerTitle: () => (
        <CustomNavigationBar tab="patients" onSearch={() => showSearchView?.()}>
          {hasPatientToSave !== undefined && (
            <HeaderGlyph
              name={hasPatientToSave ? 'check' : 'times'}
              label={hasPatientToSave ? 'Sauvegarder la sélection' : 'Annuler la sauvegarde'}
              onPress={startOfflineSave}
            />
          )}
        </CustomNavigationBar>
      ),
    }),
  },
  DetailPatient: {
    screen: () => DetailPatientScreen,
    title: ({ patientName }) => patientName,
    options: () => headerButtons(<FavouriteButton />),
  },
  NotFound: { screen: () => NotFoundScreen, title: 'Erreur' },

  // Choosing from a list
  CategorySelectableList: { screen: () => SelectableListScreen, title: 'Type de document' },
  SubCategorySelectableList: {
    screen: () => SelectableListScreen,
    title: 'Catégorie de document',
    back: 'goBackFunction',
    buttons: ({ validateOnPressItem }) => [!validateOnPressItem && check('sendData')],
  },
  SelectableList: {
    screen: () => SelectableListScreen,
    title: ({ title }) => title ?? 'Recherche',
    buttons: [check('sendData')],
  },

  // Finding and creating an identity
  SearchVigilance: {
    screen: () => SearchVigilanceScreen,
    title: ({ title }) => title || 'Recherche de patient existant',
  },
  Vigilance: { screen: () => VigilanceScreen, title: ({ title }) => title || 'Identito vigilance' },
  NewPatient: { screen: () => NewPatientScreen, title: 'Créer un patient' },

  // Editing an identity
  ChangeInformations: {
    screen: () => ChangePatientInformationsScreen,
    title: 'Modifier le dossier',
    buttons: [check('validateInfos')],
  },
  ChangeAdress: {
    screen: () => ChangeAdressScreen,
    title: ({ modify }) => (modify ? "Modifier l'adresse" : 'Ajouter une adresse'),
    buttons: ({ modify }) => [modify && trash('deleteAddress'), save('validateAddress')],
  },
  ChangePhone: {
    screen: () => ChangePhoneScreen,
    title: ({ modify }) => (modify ? 'Modifier le téléphone' : 'Ajouter un téléphone'),
    buttons: ({ modify }) => [modify && trash('deletePhone'), save('validatePhone')],
  },
  ReportDeath: { screen: () => ReportDeathScreen, title: 'Déclarer le décès', buttons: [check('declareDeceased')] },

  // Forms
  AddForm: {
    screen: () => AddFormScreen,
    title: () => `Nouveau ${getFormLabel().toLowerCase()}`,
    buttons: [check('createForm')],
  },
  FormDisplay: {
    screen: () => FormDisplayScreen,
    getId: ({ form }) => String(form.Id),
    title: () => getFormLabel(),
    buttons: ({ shareModeIcon, isGridview, canSaveForm, canIncrementStep, canCloseForm }) => [
      shareModeIcon && { glyph: shareModeIcon, label: 'Mode de partage', calls: 'openPopupShareMode' },
      !isGridview && canSaveForm && save('saveForm'),
      !isGridview &&
        canIncrementStep && { glyph: 'arrow-circle-right', label: 'Étape suivante', calls: 'incrementStep' },
      !isGridview && canCloseForm && { glyph: 'check-circle', label: 'Clôturer', calls: 'closeForm' },
    ],
  },

  // Documents, notes and themes
  AddDocument: {
    screen: () => AddDocumentScreen,
    title: ({ document }) => (document ? 'Modifier le document' : 'Ajouter un document'),
    buttons: [check('validate')],
  },
  AddNote: { screen: () => AddNotecreen, title: 'Nouvelle note', buttons: [check('validate')] },
  ConsultNote: { screen: () => ConsultNoteScreen, title: ({ title }) => title || 'Consulter une note' },
  AddMedicalTheme: { screen: () => AddMedicalThemeScreen, title: 'Ajouter une thématique' },

  // Status and stays
  PatientStatusDetail: {
    screen: () => PatientStatusDetailScreen,
    title: ({ status }) => (status?.Id ? 'Modifier le statut' : 'Créer un statut'),
    buttons: [check('sendData')],
  },
  HistoryStatus: { screen: () => HistoryStatusPatientScreen, title: 'Historique du statut' },
  AddHospit: {
    screen: () => AddHospitalizationsScreen,
    title: ({ hospit }) => (hospit ? "Modifier l'hospitalisation" : 'Ajouter une hospitalisation'),
    buttons: [check('validate')],
  },

  // Tasks
  Task: { screen: () => TaskScreen, title: 'Tâches' },
  AddTask: {
    screen: () => AddTaskScreen,
    title: ({ task }) => (task?.Id ? 'Modifier une tâche' : 'Ajouter une tâche'),
    buttons: [check('validateTask')],
  },
  TaskRecipientsList: {
    screen: () => TaskRecipientsListScreen,
    title: ({ userListName }) => userListName,
    buttons: [check('updateUserList')],
  },

  // Agenda
  Agenda: {
    screen: () => AgendaScreen,
    title: agendaTitle,
    buttons: () => [!canOnlySeeCalendar() && plus('navigateNewEvent', 'Nouvel événement')],
  },
  AgendaEvent: {
    screen: () => AgendaEventScreen,
    title: "Détails de l'événement",
    buttons: () => [!canOnlySeeCalendar() && { glyph: 'edit', label: 'Modifier', calls: 'editEvent' }],
  },
  AgendaNewEvent: { screen: () => NewEventScreen, title: 'Nouvel événement', buttons: [check('createEvent')] },
  AgendaEditEvent: { screen: () => EditEventScreen, title: "Modifier l'événement", buttons: [check('updateEvent')] },
  CreateReccurence: {
    screen: () => CreaterecurrenceScreen,
    title: 'Options de récurrence',
    buttons: [plus('validateRecurrence', 'Valider')],
  },
  PatientInEvent: { screen: () => PatientInEventScreen, title: ({ name }) => name || 'Patient' },

  // Care circle
  ChangeHabilitations: {
    screen: () => ChangeHabilitationsScreen,
    title: () => `Modifier le ${getPatientHabilitationsLabel()}`,
  },
  AddManuallyUser: {
    screen: () => AddManuallyUsersScreens,
    title: ({ habilitation }) => (habilitation ? 'Modification des détails' : 'Ajout manuel de personne'),
    buttons: ({ habilitation }) => [habilitation && trash('deleteHab'), check('sendData')],
  },
  AddManuallyOrganization: {
    screen: () => AddManuallyOrganizationScreen,
    title: ({ habilitation }) =>
      habilitation ? 'Modification des détails' : `Ajout manuel de ${getOrganisationLabel()}`,
    buttons: ({ habilitation, mode }) => [
      habilitation && mode === 'HABILITATIONS' && trash('deleteHab'),
      check('sendData'),
    ],
  },
  PopupEditHabilitation: {
    screen: () => PopupEditHabilitationScreen,
    title: 'Modifier les détails',
    buttons: () => [can().either('CanDeletePatientHabilitation') && trash('deleteHabilitation'), check('sendData')],
  },
  StructureHabilitation: { screen: () => StructureHabilitationsScreen, title: "Détails d'une Structure" },
  AddUserGroup: { screen: () => AddUserGroupScreen, title: 'Ajout du groupe', buttons: [check('addUserGroup')] },

  // Favourite groups
  UserGroups: {
    screen: () => UserGroupScreen,
    title: () => ownedTitle('Mes groupes', 'Groupes de'),
    buttons: [plus('navigateNewUserGroup', 'Créer un groupe')],
  },
  UserGroupEdit: {
    screen: () => UserGroupEditScreen,
    getId: ({ userGroup, userGroupMemberIds }) => String(userGroup?.Id ?? userGroupMemberIds),
    title: ({ userGroup }) => (userGroup?.Id ? 'Modifier le groupe' : 'Créer le groupe'),
    buttons: ({ userGroup }) =>
      userGroup?.Id ? [trash('deleteUserGroup'), check('updateUserGroup')] : [check('createUserGroup')],
  },
  UserGroupUserList: {
    screen: () => UserGroupUserListScreen,
    title: ({ userListName }) => userListName,
    buttons: [check('updateUserList')],
  },

  // Work lists
  WorkList: {
    screen: () => WorkListScreen,
    initialParams: { mode: WORKLIST_MODE.VIEW_PS_WORKLIST },
    title: ({ title }) => title || 'Mes listes de travail',
    buttons: () => [can().either('CanCreateWorkList') && plus('navigateToWorklistEdit', 'Créer une liste')],
  },
  WorkListEdit: {
    screen: () => WorkListEditScreen,
    title: ({ workList }) => (workList ? 'Modifier une liste' : 'Créer une liste'),
    buttons: ({ workList, canEdit }) =>
      workList ? [canEdit && trash('deleteList'), canEdit && save('sendData')] : [check('sendData')],
  },
  WorkListMembers: {
    screen: () => WorkListMembersScreen,
    title: 'Membres',
    buttons: ({ canEdit }) => [canEdit && check('updateUserList')],
  },
  PatientWorkList: {
    screen: () => PatientWorkListScreen,
    title: ({ title }) => title || 'Listes de patient',
    buttons: [plus('goToPatientSelection', 'Ajouter un patient')],
  },

  // The professional's account
  Profil: { screen: () => ProfilScreen, title: () => ownedTitle('Profil', 'Profil de') },
  NotificationCategory: {
    screen: () => NotificationCategoryScreen,
    title: ({ FromList }) => `Notifications : ${FromList.AlertLabel ?? ''}`,
  },
  ProfilContactEdit: {
    screen: () => ProfilContactEditScreen,
    title: () => ownedTitle('Modifier les coordonnées', 'Coordonnées de'),
  },
  ProfilContactEditPhone: {
    screen: () => ProfilContactEditPhoneScreen,
    title: ({ phone }) => ownedTitle(phone?.Id ? 'Modifier le téléphone' : 'Ajouter un téléphone', 'Téléphone de'),
    buttons: ({ phone }) => [!!phone?.Id && trash('deleteUserPhone'), save('createOrUpdateUserPhone')],
  },
  ProfilContactEditAdress: {
    screen: () => ProfilContactEditAddressScreen,
    title: ({ adress }) => ownedTitle(adress?.Id ? "Modifier l'adresse" : 'Ajouter une adresse', 'Adresse de'),
    buttons: ({ adress }) => [!!adress?.Id && trash('deleteUserAddress'), save('validateAddress')],
  },

  // Messaging
  InvitationColleague: {
    screen: () => InvitationColleagueScreen,
    getId: ({ selectedPs }) => String(selectedPs && getIdTechPs(selectedPs)),
    title: 'Inviter un confrère',
  },
  ...createConversationStack,
  ...createMSSStack,
  ...moduleRecherchePSStack,
  ...fileActiveScreenStack,
};

export function PatientStack() {
  return <RouteStack routes={ROUTES} screenOptions={{ ...standardHeader(' '), headerTitleAlign: 'left' }} />;
}
