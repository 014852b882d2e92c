import { NomenclatureService } from '@/annuaire/nomenclature/NomenclatureService';
import { readList } from '@/core/answers';
import { _isCreationPatientScreen, isGetAllAppliquettes } from '@/core/config/featureSwitchboard';
import { fetchFailureAction } from '@/core/store/failureActions';
import { openLink } from '@/core/store/openLink';
import type { AppThunk } from '@/core/store/storeReference';
import { visitConnection } from '@/core/store/visitConnection';
import { createVisit } from '@/core/visit';
import { openCreationPatient } from '@/messagerie/conversation/patientFileActions';
import { logError } from '@/platform/log';
import { KalyraPublicService } from '../services/KalyraPublicService';
import { TokenService } from '../services/TokenService';
import { isCreationPatient } from './portail.rules';
import { type LienWidget, setErrorLoadingWidgets, setUpdatedWidgetList, startLoadingWidgets } from './portailSlice';

const FAILURE = 'Une erreur est suvenue durant le chargement de la liste des applications.';

const portail = createVisit();

export const loadWidgetList = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!getState().globalStatus.hasInternetConnection) return;
  const connection = visitConnection();
  dispatch(startLoadingWidgets());
  try {
    const answer = await portail.ask(
      'widgets',
      isGetAllAppliquettes ? NomenclatureService.GetAllAppliquettes() : KalyraPublicService.getWidgetList(),
    );
    if (answer && connection.isCurrent()) dispatch(setUpdatedWidgetList(readList(answer.value)));
  } catch (error) {
    logError('loadWidgetList', error);
    if (connection.isCurrent()) dispatch(setErrorLoadingWidgets(FAILURE));
  }
};

/** Opens the link of a tile; some tiles have none. */
export const openLienWidget =
  (lien?: LienWidget): AppThunk =>
  (dispatch) => {
    if (!lien)
      void dispatch(fetchFailureAction({ message: "Impossible d'ouvrir le lien, l'url n'est pas disponible." }));
    else if (isCreationPatient(lien) && _isCreationPatientScreen()) dispatch(openCreationPatient());
    else void dispatch(openLink(() => TokenService.openLinkWithTokenIfNeeded(lien.url, lien.isSsoLink)));
  };
