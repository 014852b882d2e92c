import {
  isExternalStructureInSearch,
  isLocalStructureInSearch,
  isProfessionnelEstablishmentPicker,
} from '@/core/config/featureSwitchboard';
import { showToast } from '@/core/GenericFunctions';
import { readName } from '@/core/helpers/typed';
import type { Id } from '@/core/ids';
import type { TreviaServices } from '@/treviaform';
import { AdminService } from '../services/AdminService';
import { AnnuaireService } from '../services/AnnuaireService';
import { FormService } from '../services/FormService';
import { PatientService } from '../services/PatientService';

const admin = new AdminService();
const annuaire = new AnnuaireService();
const forms = new FormService();
const patients = new PatientService();

/** The requests that the fields of a form can make to the platform. */
export const createFormServices = (patientId: Id | null | undefined, patientStepId: Id): TreviaServices => ({
  PatientHabilitationService_GetHabilitationsForPatient: patients.GetHabilitationsForPatient,
  AnnuaireService_SearchProfessionnelsAsUsersByCriterias: annuaire.SearchProfessionnelsAsUsersByCriterias,
  UserService_PickUser: annuaire.PickUser,
  UserService_GetAllProfessions: annuaire.GetAllProfessions,
  UserService_GetAllSpecialites: annuaire.GetAllSpecialites,
  GetData: forms.GetData,
  StructureService_GetAllCategoriesByType: annuaire.GetAllCategoriesByType,
  StructureService_SearchStructuresAsOrganizationsByCriterias: annuaire.SearchStructuresAsOrganizationsByCriterias,
  StructureService_PickOrganization: annuaire.PickOrganization,
  CallPlugin: forms.callTreviaPlugin,
  AdminService_GetProfessionnelHabilitationForUser: admin.getProfessionnelHabilitationForUser,
  AdminService_SendPatientStepAffectationMail: async (mails) => {
    if (!patientId) throw new Error('The form has no patient.');
    const addressed = mails.map((mail) => ({ ...mail, UserEmail: readName(mail.UserEmail) }));
    return admin.sendPatientStepAffectationMail(addressed, patientId, patientStepId);
  },
  isProfessionnelEstablishmentPicker: isProfessionnelEstablishmentPicker(),
  showToast,
  UserService_PickUserByDisplayNames: annuaire.PickUserByDisplayNames,
  isLocalStructureInSearch: isLocalStructureInSearch(),
  isExternalStructureInSearch: isExternalStructureInSearch(),
});
