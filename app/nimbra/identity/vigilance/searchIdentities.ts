import { requireLists } from '@/core/answers';
import { FilterDatePatient } from '@/core/dates';
import { handleBirthDate } from '../../patient/identity.rules';
import { CreatePatientService } from '../../services/CreatePatientService';
import type { PatientInCreation, PatientsVigilance, PatientVigilance } from '../../services/CreatePatientService.types';

const CLASSIC_TITLE = 'Recherche de patient existant';
export const EXTENDED_TITLE = 'Recherche élargie / Créer';

export const canSearchPatientsForVigilance = ({ IsDoubtful, IsFictive }: PatientInCreation) =>
  !IsDoubtful && !IsFictive;

async function ask(
  draft: PatientInCreation,
  isExtended: boolean,
): Promise<PatientsVigilance | PatientVigilance[] | null> {
  const service = new CreatePatientService();
  if (!isExtended) {
    const { BirthFirstName, BirthLastName, BirthDate, Sexe } = draft;
    return (await service.SearchPatientsForVigilance(BirthFirstName, BirthLastName, BirthDate, Sexe, '')).data;
  }
  const date = handleBirthDate(draft);
  return (await service.SearchExtendedSearchPatients(draft, draft.ExactSearch, date && FilterDatePatient(date))).data;
}

export type IdentitySearch = Awaited<ReturnType<typeof searchIdentities>>;

/**
 * Searches for existing identities. The platform answers with a list or a record; an `overflow` means that it
 * found too many and gives none.
 */
export async function searchIdentities(draft: PatientInCreation, isExtended: boolean) {
  const answer = await ask(draft, isExtended);
  if (Array.isArray(answer)) return { candidates: answer, title: CLASSIC_TITLE, overflow: null };
  requireLists(answer, 'PatientsVigilance');
  const overflow = answer?.ListThresholdOverflow
    ? `Le nombre maximal de résultats de recherche autorisés a été atteint, avec un total de ${answer.TotalSearchResult} patients trouvés. Veuillez affiner votre recherche.`
    : null;
  return { candidates: answer?.PatientsVigilance ?? [], title: EXTENDED_TITLE, overflow };
}
