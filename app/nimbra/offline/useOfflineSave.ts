import { useEffect, useState } from 'react';

import { isPatientOfflineSave } from '@/core/config/featureSwitchboard';
import { type AccountId, isSameId, type OwnId } from '@/core/ids';
import type { ScreenProps } from '@/core/navigation/routes';
import { getAccount } from '@/core/store/currentAccount';
import { setPatientOfflineSave } from '@/core/store/eventSlice';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { plainAction } from '@/core/store/plainAction';
import { TablesService } from '@/ui/list/TablesService';
import { type Submit, useSubmit } from '@/ui/submit/useSubmit';
import type { Patient } from '../services/PatientService.types';
import { StepTypeService } from '../services/StepTypeService';
import { DataService } from './DataService';
import { readSavedThemes, saveFormTemplatesForOfflineMode } from './formTemplates';

const service = new DataService();

/** Saves patients and everything else that is needed without network; resolves once all is on the device. */
async function savePatients(idTechPs: OwnId, account: AccountId, patients: Patient[]): Promise<true> {
  const saveRights = async ({ Id }: Patient) =>
    service.saveStepRights(Id, (await new StepTypeService().GetUserRightsOnStepTypes(Id)).data);
  await Promise.all(patients.map(saveRights));
  if ((await readSavedThemes()).length === 0) await saveFormTemplatesForOfflineMode();
  await service.savePatientsToAsyncStorage(idTechPs, account, patients);
  return true;
}

export interface PatientSelection {
  selected: readonly Patient[];
  toggle: (patient: Patient) => void;
}

/**
 * The selection of patients to save on the device; undefined when the list isn't in that mode. A search or a lost
 * network doesn't clear it.
 */
export function useOfflineSave(screen: ScreenProps<'PatientsList'>): PatientSelection | undefined {
  const dispatch = useCommonDispatch();
  const idTechPs = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.idTechPs);
  const account = useCommonSelector(getAccount);
  const isOn = useCommonSelector(
    ({ event, globalStatus }) => event.patientOfflineSave && globalStatus.hasInternetConnection,
  );
  const [selection, setSelection] = useState({ account, patients: [] as Patient[] });
  const selected = selection.account === account ? selection.patients : [];

  const leave = () => {
    setSelection({ account, patients: [] });
    dispatch(setPatientOfflineSave(false));
  };
  const startOfflineSave = (submit: Submit) =>
    idTechPs && account && selected.length > 0
      ? submit({
          name: 'startOfflineSave',
          savesNothing: true,
          send: () => savePatients(idTechPs, account, selected),
          success: 'Les dossiers patient ont été sauvegardés sur votre appareil',
          failure: 'Les dossiers patient n’ont pas pu être sauvegardés sur votre appareil. Veuillez réessayer.',
          onDone: leave,
        })
      : leave();
  useSubmit(screen, { startOfflineSave });

  const { navigation, route } = screen;
  const hasPatientToSave = isOn ? selected.length > 0 : undefined;
  const published = route.params?.hasPatientToSave;
  useEffect(() => {
    if (published !== hasPatientToSave) navigation.setParams({ hasPatientToSave });
  }, [navigation, published, hasPatientToSave]);

  const toggle = (patient: Patient) => {
    const isSelected = selected.some(({ Id }) => isSameId(Id, patient.Id));
    const patients = isSelected ? TablesService.deleteRowWithId(selected, patient.Id) : [...selected, patient];
    setSelection({ account, patients });
  };
  return isOn ? { selected, toggle } : undefined;
}

/** Deletes patients who were saved too long ago, and updates the blank forms once the list has been shown. */
export function useOfflineUpkeep(wasShown: boolean): void {
  const dispatch = useCommonDispatch();
  const idTechPs = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.idTechPs);
  const shouldRenew = useCommonSelector(
    ({ globalStatus }) => wasShown && globalStatus.hasInternetConnection && isPatientOfflineSave(),
  );

  useEffect(() => {
    if (!idTechPs) return;
    void dispatch(plainAction({ name: 'cleanOlderCachedDatas' }, () => service.cleanOlderCachedDatas(idTechPs)));
  }, [dispatch, idTechPs]);
  useEffect(() => {
    if (!shouldRenew) return;
    void dispatch(plainAction({ name: 'saveFormTemplatesForOfflineMode' }, saveFormTemplatesForOfflineMode));
  }, [dispatch, shouldRenew]);
}
