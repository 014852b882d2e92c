import { useEffect, useRef, useState } from 'react';

import { getFormLabelPlural, isPatientOfflineSave } from '@/core/config/featureSwitchboard';
import { isDenied, isUnanswered } from '@/core/answers';
import { showToast } from '@/core/GenericFunctions';
import { type AccountId, isSameId, type OwnId } from '@/core/ids';
import type { ScreenProps } from '@/core/navigation/routes';
import { getAccount } from '@/core/store/currentAccount';
import { setPatientOfflineSave } from '@/core/store/eventSlice';
import { showErrorToast } from '@/core/store/failureActions';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { plainAction, ShownError } from '@/core/store/plainAction';
import { TablesService } from '@/ui/list/TablesService';
import { type Submit, useSubmit } from '@/ui/submit/useSubmit';
import { PatientService } from '../services/PatientService';
import type { Patient } from '../services/PatientService.types';
import { StepTypeService } from '../services/StepTypeService';
import { requireRights, type StepTypeRight } from '../user/rights';
import { DataService } from './DataService';
import { readSavedThemes, saveFormTemplatesForOfflineMode } from './formTemplates';
import { isRefused } from './patientCopies';

const service = new DataService();

const DAY = 24 * 3600 * 1000;

const listNames = (patients: readonly Patient[]) => patients.map(({ FullName }) => FullName).join(', ');
const describeDenied = (patients: readonly Patient[]) =>
  `Vous n’avez plus accès à ces dossiers : ${listNames(patients)}.`;

/** The patients as the platform has them now: the list may have been loaded long ago. Who can't be read stays as listed. */
async function readNewest(idTechPs: OwnId, patients: readonly Patient[]): Promise<Patient[]> {
  const read = ({ Id }: Patient) => new PatientService().searchPatientById(Id, idTechPs);
  const readings = await Promise.allSettled(patients.map(read));
  return readings.map((reading, index) => ({
    ...patients[index],
    ...(reading.status === 'fulfilled' && reading.value.data?.Id && reading.value.data),
  }));
}

/**
 * Saves patients and everything else that is needed without network; resolves once all is on the device. Gives the
 * patients left out, who are no longer accessible.
 */
async function savePatients(idTechPs: OwnId, account: AccountId, patients: readonly Patient[]): Promise<Patient[]> {
  /** Undefined if the platform failed to give them: those of an earlier save then stay. */
  const rights = new Map<Patient, StepTypeRight[] | undefined>();
  const askRights = async (patient: Patient) => {
    try {
      rights.set(patient, requireRights((await new StepTypeService().GetUserRightsOnStepTypes(patient.Id)).data));
    } catch (error) {
      if (isUnanswered(error)) throw error;
      if (!isDenied(error)) rights.set(patient, undefined);
      if (isRefused(error)) await service.deletePatientOf(idTechPs, account, patient.Id);
    }
  };
  await Promise.all(patients.map(askRights));
  const accessible = patients.filter((patient) => rights.has(patient));
  const denied = patients.filter((patient) => !rights.has(patient));
  const withoutRights = accessible.filter((patient) => !rights.get(patient));
  await Promise.all([...rights].map(([{ Id }, ofPatient]) => ofPatient && service.saveStepRights(Id, ofPatient)));
  if ((await readSavedThemes()).length === 0) await saveFormTemplatesForOfflineMode();
  await service.savePatientsToAsyncStorage(idTechPs, account, await readNewest(idTechPs, accessible));
  if (withoutRights.length > 0) {
    const saved = denied.length > 0 ? `${describeDenied(denied)} Les autres` : 'Les dossiers';
    throw new ShownError(
      `${saved} ont été sauvegardés, mais vos droits sur les ${getFormLabelPlural().toLowerCase()} n’ont pas pu être chargés : ${listNames(withoutRights)}. Veuillez réessayer pour en remplir hors-connexion.`,
    );
  }
  return denied;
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
          failure: 'Les dossiers patient n’ont pas pu être sauvegardés sur votre appareil. Veuillez réessayer.',
          onDone: (leftOut) => {
            leave();
            if (leftOut.length === 0) return showToast('Les dossiers patient ont été sauvegardés sur votre appareil');
            const others =
              leftOut.length < selected.length ? ' Les autres ont été sauvegardés sur votre appareil.' : '';
            void dispatch(showErrorToast(describeDenied(leftOut) + others));
          },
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

/**
 * Deletes patients who were saved too long ago, or for an account whose records the user may no longer see, and updates
 * the blank forms once a day when the list is shown: a phone stays on for weeks.
 */
export function useOfflineUpkeep(isShown: boolean): void {
  const dispatch = useCommonDispatch();
  const idTechPs = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.idTechPs);
  const listeDelegants = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.listeDelegants);
  const shouldRenew = useCommonSelector(
    ({ globalStatus }) => isShown && globalStatus.hasInternetConnection && isPatientOfflineSave(),
  );

  useEffect(() => {
    if (!idTechPs) return;
    void dispatch(plainAction({ name: 'cleanOlderCachedDatas' }, () => service.cleanOlderCachedDatas(idTechPs)));
  }, [dispatch, idTechPs]);
  useEffect(() => {
    if (!idTechPs) return;
    const shared = listeDelegants.filter(({ estDelegueDossier }) => estDelegueDossier);
    const accounts = [idTechPs, ...shared.map((delegant) => delegant.idTechPs)];
    void dispatch(plainAction({ name: 'keepPatientsOf' }, () => service.keepPatientsOf(idTechPs, accounts)));
  }, [dispatch, idTechPs, listeDelegants]);
  const renewedAt = useRef(-Infinity);
  useEffect(() => {
    if (!shouldRenew || Date.now() - renewedAt.current < DAY) return;
    renewedAt.current = Date.now();
    void dispatch(plainAction({ name: 'saveFormTemplatesForOfflineMode' }, saveFormTemplatesForOfflineMode)).then(
      ({ ok }) => {
        if (!ok) renewedAt.current = -Infinity;
      },
    );
  }, [dispatch, shouldRenew]);
}
