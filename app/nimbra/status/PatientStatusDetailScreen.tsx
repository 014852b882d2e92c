import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { FilterDatePatient } from '@/core/dates';
import { showErrorToast } from '@/core/GenericFunctions';
import { type Id, isSameId } from '@/core/ids';
import { closeScreen } from '@/core/navigation/ownPlace';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { ScreenProps } from '@/core/navigation/routes';
import { hasWorkAbove } from '@/core/navigation/unsavedWork';
import { useCommonDispatch } from '@/core/store/hooks';
import { ShownError } from '@/core/store/plainAction';
import { WideButton } from '@/ui/buttons/WideButton';
import { ClearableDatePicker } from '@/ui/dates/ClearableDatePicker';
import { DatePickerComponent } from '@/ui/dates/DatePickerComponent';
import { LAST_DATE, toDate } from '@/ui/dates/ownDate';
import { useEditedRecord } from '@/ui/edit/useEditedRecord';
import { FABComponent } from '@/ui/fab/FABComponent';
import { InputComponent } from '@/ui/fields/InputComponent';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { SpokenText } from '@/ui/spoken/SpokenText';
import { fill, WHITE } from '@/ui/styles/shared';
import { type PatientSubmit, useOpenPatient, usePatientSubmit } from '../patient/useOpenPatient';
import { PatientStatusService } from '../services/PatientStatusService';
import type { PatientStatus, PatientStatusType } from '../services/PatientStatusService.types';
import { SearchService } from '../services/SearchService';
import { ExpertiseField } from './ExpertiseField';
import { checkStatus } from './status.rules';

const service = new PatientStatusService();

const toForm = (status: PatientStatus = {}) => ({
  start: toDate(status.StartDate),
  end: toDate(status.EndDate),
  typeId: status.Type?.Id ?? null,
  expertises: status.ExpertiseTypes ?? [],
  motifId: status.Motif?.Id ?? null,
  otherMotif: status.AutreMotif ?? '',
  comment: status.Commentaire ?? '',
});

type StatusForm = ReturnType<typeof toForm>;

const INVALID = 'Veuillez corriger le formulaire, puis réessayer';

const GIVEN_MEANWHILE =
  'Un statut vient d’être renseigné par ailleurs pour cette structure. Rien n’a été enregistré. Pour le remplacer, veuillez enregistrer de nouveau.';

const toItem = ({ Id, Label }: { Id: number; Label: string }) => ({ Value: Id, Label });

/** Reads one status of a patient. The history lists those that have ended, but perhaps not the present ones. */
async function readStatus(patientId: Id, statusId: Id | null | undefined) {
  const find = (statuses: PatientStatus[] | null) => statuses?.find(({ Id }) => isSameId(Id, statusId));
  const former = find((await service.getPatientStatusesForHistoric(patientId)).data);
  return former ?? find((await service.getPatientStatusesForUser(patientId)).data);
}

/**
 * The types that can be chosen, and the status's own: it may have been retired since, and correcting an old status must
 * not give it another one.
 */
async function readTypes(ownId: Id | null | undefined): Promise<PatientStatusType[]> {
  const enabled = (await service.getAllEnabledPatientStatusTypes()).data;
  if (!ownId || enabled.some(({ Id }) => isSameId(Id, ownId))) return enabled;
  const { data: all } = await new SearchService().GetStatusDossier();
  return [...enabled, ...all.filter(({ Id }) => isSameId(Id, ownId))];
}

/** Creates a status for a structure, or changes the one given in the route. */
export function PatientStatusDetailScreen(props: ScreenProps<'PatientStatusDetail'>) {
  const { navigation } = props;
  const { status } = props.route.params;
  const { AffectedUser } = status;
  const dispatch = useCommonDispatch();
  const patient = useOpenPatient();
  const [today] = useState(() => new Date());
  const [areErrorsShown, setAreErrorsShown] = useState(false);
  // The tapped row said that the structure has no status: a new one would end the one that it may have got since.
  const [isFirst, setIsFirst] = useState(status.Id === null);
  const types = useLoad({
    name: 'getPatientStatusTypes',
    ask: () => readTypes(status.Type?.Id),
  });
  const motifs = useLoad({
    name: 'getPatientStatusMotifs',
    ask: async () => (await service.getActivePatientStatusMotifs()).data,
  });

  const getCode = ({ typeId }: StatusForm) => types.value?.find(({ Id }) => isSameId(Id, typeId))?.Code;
  const findMistake = (edited: StatusForm) => {
    if (Object.values(checkStatus(edited)).some(Boolean)) return INVALID;
    if (getCode(edited)) return undefined;
    return types.value
      ? 'Ce type de statut n’est plus proposé. Veuillez en choisir un autre.'
      : 'Les types de statut ne sont pas encore chargés. Veuillez réessayer dans un instant.';
  };
  const { form, change, save } = useEditedRecord({
    name: 'readStatus',
    given: status.Id ? status : undefined,
    read: async () => patient && readStatus(patient.Id, status.Id),
    toForm,
    lists: { expertises: ({ Id }) => Id },
    together: [
      ['start', 'end'],
      ['typeId', 'expertises'],
      ['typeId', 'motifId', 'otherMotif'],
    ],
    check: findMistake,
  });
  const errors = areErrorsShown ? checkStatus(form) : undefined;
  const motifChoices = motifs.value?.filter(({ StatusId }) => isSameId(StatusId, form.typeId)) ?? [];
  const isOtherMotif = motifs.value?.find(({ Id }) => isSameId(Id, form.motifId))?.Label === 'Autre';

  const checkFirst = async (patientId: Id) => {
    const without = isFirst && (await service.getStructuresWithoutPatientStatus(patientId)).data;
    if (!without || without.some((one) => isSameId(one.Id, AffectedUser?.Id))) return;
    setIsFirst(false);
    throw new ShownError(GIVEN_MEANWHILE);
  };
  const sendData = (submit: PatientSubmit) => {
    setAreErrorsShown(true);
    if (!types.value) types.reload();
    const mistake = findMistake(form);
    if (mistake || !AffectedUser) return dispatch(showErrorToast(mistake ?? INVALID));
    return submit({
      name: 'createAndUpdatePatientStatus',
      creates: !status.Id,
      refreshes: 'patientStatusRefresh',
      send: async (patientId) => {
        await checkFirst(patientId);
        return save((changed) =>
          service.createAndUpdatePatientStatus(
            patientId,
            AffectedUser.Id,
            FilterDatePatient(changed.start),
            getCode(changed) ?? '',
            changed.motifId,
            changed.otherMotif,
            changed.comment,
            changed.expertises.map(({ Id }) => Id),
            Boolean(status.Id),
            status.Id ?? undefined,
            changed.end ? FilterDatePatient(changed.end) : '',
          ),
        );
      },
      onDone: () => {
        const isShown = navigation.isFocused();
        closeScreen(props);
        // A status below may hold unsaved changes: its user goes on there.
        if (isShown && !hasWorkAbove('DetailPatient')) NavigationService.returnTo('DetailPatient');
      },
    });
  };
  // While the screen closes its button still works: the status must not be sent twice.
  usePatientSubmit(props, { sendData: (submit) => navigation.isFocused() && sendData(submit) });

  return (
    <View style={styles.screen}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <InputComponent title="Structure" value={AffectedUser?.DisplayName} multiline disabled />
        <DatePickerComponent
          title="Date de statut *"
          value={form.start}
          defaultValue={today}
          maxDate={LAST_DATE}
          onChange={(start) => change({ start })}
        />
        <FieldError text={errors?.startingDate} />
        <ClearableDatePicker
          title="Date de fin"
          value={form.end}
          defaultValue={form.start ?? today}
          maxDate={LAST_DATE}
          onChange={(end) => change({ end })}
          onClear={() => change({ end: undefined })}
        />
        <FieldError text={errors?.endingDate} />

        {!!form.typeId && <Text style={styles.label}>Type de statut *</Text>}
        <PickerComponent
          label="Type de statut *"
          placeholder="Choisir un type de statut *"
          canSelectPlaceholder
          touchableArrow
          listItem={types.value?.map(toItem)}
          selectedValue={form.typeId}
          enabled={Boolean(types.value)}
          returnSelected={(id) => change({ typeId: Number(id) || null, expertises: [], motifId: null, otherMotif: '' })}
        />
        <FieldError text={errors?.typeSelected} />
        {types.status === 'failed' && (
          <RetryNotice text="Les types de statut n’ont pas pu être chargés." onRetry={types.reload} />
        )}
        {!!form.typeId && (
          <ExpertiseField
            typeId={form.typeId}
            chosen={form.expertises}
            onChange={(expertises) => change({ expertises })}
          />
        )}

        {motifs.status === 'failed' && (
          <RetryNotice text="Les motifs n’ont pas pu être chargés." onRetry={motifs.reload} />
        )}
        {motifChoices.length > 0 && (
          <>
            <Text style={styles.label}>Motif</Text>
            <PickerComponent
              label="Motif"
              placeholder="Choisir un motif"
              canSelectPlaceholder
              touchableArrow
              listItem={motifChoices.map(toItem)}
              selectedValue={form.motifId}
              returnSelected={(id) => change({ motifId: Number(id) || null, otherMotif: '' })}
            />
          </>
        )}
        {isOtherMotif && (
          <InputComponent
            title="Autre motif"
            value={form.otherMotif}
            onChange={(otherMotif) => change({ otherMotif })}
          />
        )}
        <InputComponent
          title="Commentaire"
          multiline
          value={form.comment}
          onChange={(comment) => change({ comment })}
        />

        {!!status.Id && (
          <View style={styles.history}>
            <WideButton
              text="Accéder à l'historique"
              onPress={() => NavigationService.push({ name: 'HistoryStatus' })}
            />
          </View>
        )}
      </ScrollView>
      {!!status.Id && (
        <FABComponent
          label="Nouveau statut"
          onPressFAB={() =>
            navigation.isFocused() && navigation.push('PatientStatusDetail', { status: { AffectedUser } })
          }
        />
      )}
    </View>
  );
}

function FieldError({ text }: { text?: string }) {
  return text ? <SpokenText style={styles.error}>{text}</SpokenText> : null;
}

const styles = StyleSheet.create({
  screen: { ...fill, backgroundColor: WHITE },
  content: { paddingBottom: 90 },
  label: { marginTop: 10, marginLeft: 15, fontWeight: 'bold' },
  error: { marginLeft: 15, color: COLORS.DANGER_COLOR },
  history: { margin: 10, marginRight: 80 },
});
