import { useState } from 'react';

import { getServerMessage } from '@/core/answers';
import { getFormLabelPlural } from '@/core/config/featureSwitchboard';
import { showToast } from '@/core/GenericFunctions';
import { type Id, isSameId } from '@/core/ids';
import { replaceScreen } from '@/core/navigation/ownPlace';
import type { ParamsOf, ScreenProps } from '@/core/navigation/routes';
import { useCommonSelector } from '@/core/store/hooks';
import { openSelectableList } from '@/ui/list/openSelectableList';
import { useLoad } from '@/ui/load/useLoad';
import { type PatientSubmit, useOpenPatient, usePatientLoad, usePatientSubmit } from '../patient/useOpenPatient';
import type { MedicalTheme } from '../services/MedicalThemesService.types';
import type { Patient } from '../services/PatientService.types';
import { SearchService } from '../services/SearchService';
import type { StepType } from '../services/StepTypeService.types';
import { getRightsOnStepTypes } from '../user/rights';
import { canBeMadeOnDevice, isGrid } from './form.rules';
import { getFormSource, isOnDevice } from './formSources';
import { getCreatableTypes, isAlreadyRunning } from './themes.rules';

const describeRunning = (whose = '') =>
  `Au moins une instance de ce type d'étapes est déjà en cours ou planifiée${whose}. Elles doivent être clôturées, annulées ou supprimées pour qu'une nouvelle instance puisse être créée`;

function describeFailure(error: unknown): string {
  const message = getServerMessage(error);
  if (!message)
    return "Une erreur est survenue. Veuillez réssayer et, si l'erreur persiste, contacter l'administrateur.";
  if (!message.includes('ERROR_MORE_THAN_ONE_ACTIVE_PATIENT_STEP')) return `Une erreur s'est produite : ${message}`;
  // The message is long: it stays longer than the toast of a failure.
  showToast(describeRunning(' pour ce patient'), 6000);
  return '';
}

/**
 * The themes and the existing forms between which a new form is chosen. The device knows all themes, but not
 * which forms must be unique.
 */
async function askChoices({ Id, ActiveMedicalThemes }: Patient) {
  const source = getFormSource();
  if (isOnDevice()) {
    const isActive = (theme: MedicalTheme) => ActiveMedicalThemes?.some((one) => isSameId(one.Id, theme.Id));
    return { themes: (await source.listThemes(Id)).filter(isActive), existing: [] };
  }
  // The existing forms are only a help: without them, the platform still refuses a second form of a unique type.
  const [themes, existing] = await Promise.all([source.listThemes(Id), source.list(Id).catch(() => undefined)]);
  if (!existing)
    showToast(`Les ${getFormLabelPlural().toLowerCase()} existants n’ont pas pu être chargés. Vous pouvez continuer.`);
  return { themes, existing: existing ?? [] };
}

async function askStructures() {
  const { data } = await new SearchService().GetStructuresDelegantes();
  return data.map(({ Id, DisplayName, Libelle }) => ({ Label: DisplayName ?? Libelle ?? '', Value: Id }));
}

/** Holds the choices for a new form, and creates it. */
export function useNewForm(screen: ScreenProps<'AddForm'>) {
  const patient = useOpenPatient();
  const rights = useCommonSelector(getRightsOnStepTypes);
  const load = usePatientLoad({
    name: 'getThemesOfNewForm',
    ask: async () => (patient ? askChoices(patient) : undefined),
    worksOffline: true,
  });
  const structures = useLoad({ name: 'error getStructuresDelegantes', ask: askStructures, isQuiet: true });
  const [chosen, setChosen] = useState<{ theme: MedicalTheme; type: StepType }>();
  const [effectiveDate, setEffectiveDate] = useState(() => new Date());
  const [structure, setStructure] = useState<Id>();

  const onlyStructure = structures.value?.length === 1 ? structures.value[0].Value : undefined;
  const structureId = chosen?.type.IsStructureMandatory ? (structure ?? onlyStructure) : undefined;

  function chooseTheme(theme: MedicalTheme) {
    const existing = load.value?.existing ?? [];
    openSelectableList({
      title: theme.Label ?? undefined,
      listToDisplay: getCreatableTypes(theme, rights, existing).filter(
        (type) => !isOnDevice() || canBeMadeOnDevice(type),
      ),
      validateFunction: ([type]) => {
        if (!type) return;
        if (isAlreadyRunning(type, existing)) showToast(describeRunning(), 5000);
        else setChosen({ theme, type });
      },
    });
  }

  async function createForm(submit: PatientSubmit) {
    const { navigation } = screen;
    // While the screen closes its button still works: it must not create a second form.
    if (!patient || !navigation.isFocused()) return;
    if (!chosen) return showToast('Veuillez sélectionner un questionnaire ');
    if (chosen.type.IsStructureMandatory && !structureId) return showToast('Veuillez sélectionner une structure');
    await submit({
      name: 'createForm',
      creates: String(chosen.type.Id),
      worksOffline: true,
      refreshes: 'formsRefresh',
      send: () => getFormSource().create({ patient, stepTypeId: chosen.type.Id, effectiveDate, structureId }),
      failure: describeFailure,
      onDone: (form) => {
        const params: ParamsOf<'FormDisplay'> = {
          form,
          returnToMessagerie: false,
          idPatient: patient.Id,
          isGridview: isGrid(form),
          isCreatingInShareStatus: form.ShareStatus === 'Partagé' && !structureId,
        };
        replaceScreen(screen, { name: 'FormDisplay', params });
      },
    });
  }
  usePatientSubmit(screen, { createForm });

  return { load, chosen, chooseTheme, effectiveDate, setEffectiveDate, structures, structureId, setStructure };
}
