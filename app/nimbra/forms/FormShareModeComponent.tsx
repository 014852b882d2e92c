import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import {
  patientFormPrivateShareModeEditableDuration,
  patientFormShareModeEditableWhenClosed,
} from '@/core/config/featureSwitchboard';
import { isSameId } from '@/core/ids';
import type { ScreenProps } from '@/core/navigation/routes';
import { useHeaderActions } from '@/core/navigation/useHeaderActions';
import { setFormsRefresh } from '@/core/store/eventSlice';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { InfoBlocComponent, TypeInfoBloc } from '@/ui/cards/InfoBlocComponent';
import { ModalComponent } from '@/ui/overlays/ModalComponent';
import { middle, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { isMadeOnDevice } from '../offline/waitingForm.rules';
import { partageOptions, shareIcon } from '../patient/constants';
import { FormService } from '../services/FormService';
import type { FormRecord } from '../services/FormService.types';
import type { Habilitation } from '../services/HabilitationService.types';
import { type SharedPerson, toSharedPeople } from '../sharing/sharing.rules';
import { SharingBlock } from '../sharing/SharingBlock';
import { isYoungerThan, PatientStepState } from './form.rules';
import { askCircle, useFormCircle } from './useFormPatient';

interface FormShareModeProps extends ScreenProps<'FormDisplay'> {
  form: FormRecord;
  /** Whether the user has the right to share, in the record of the form's own patient. */
  hasRight: boolean;
}

const readMode = ({ ShareStatus }: FormRecord) =>
  partageOptions.find(({ value }) => ShareStatus?.includes(value))?.value ?? 'Public';

/** The dialog that changes who may see a form. It also adds the header button that opens it. */
export function FormShareModeComponent({ form, hasRight, navigation, route }: FormShareModeProps) {
  const dispatch = useCommonDispatch();
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);
  const account = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.idTechPsIdentifie);
  const { submit, isSubmitting } = useSubmit();
  const [isOpen, setIsOpen] = useState(Boolean(route.params.isCreatingInShareStatus));
  const [savedMode, setSavedMode] = useState(readMode(form));
  const [mode, setMode] = useState(savedMode);
  const [chosen, setChosen] = useState<SharedPerson[]>();
  const circle = useFormCircle(form.PatientId, isOpen);
  useHeaderActions({ navigation, route }, { openPopupShareMode: () => setIsOpen(true) });

  const isOffered =
    hasRight &&
    isSameId(form.CreatorId, account) &&
    !isMadeOnDevice(form.Id) &&
    (form.State !== PatientStepState.CLOTURE || patientFormShareModeEditableWhenClosed());
  const shareModeIcon = isOffered ? shareIcon[savedMode] : undefined;
  const published = route.params.shareModeIcon;
  useEffect(() => {
    if (published !== shareModeIcon) navigation.setParams({ shareModeIcon });
  }, [navigation, published, shareModeIcon]);

  const listOffered = (entries: Habilitation[] = []) =>
    toSharedPeople(entries.filter((entry) => !isSameId(entry?.UserId, account)));
  const listCandidates = (people: SharedPerson[]) => people.filter(({ Id }) => !isSameId(Id, form.AffectedUser?.Id));
  const offered = listOffered(circle);
  const people =
    chosen ?? (form.SharingUsersIdList ?? []).flatMap((id) => offered.filter(({ Id }) => isSameId(Id, id)));
  const isLocked = isSubmitting || !isOnline || !circle;
  const isDisabled = isLocked || (mode === 'Partagé' && people.length === 0);

  const saveShareMode = () =>
    submit({
      name: 'error saveShareMode',
      send: () =>
        new FormService().UpdatePatientStepShareMode(
          form.Id,
          mode,
          people.map(({ Id }) => Id),
        ),
      failure: 'Une erreur est survenue durant la mise à jour du mode de partage',
      isDiscreet: true,
      onDone: () => {
        setSavedMode(mode);
        setIsOpen(false);
        dispatch(setFormsRefresh(true));
      },
    });

  return (
    <ModalComponent title="Mode de partage" showModal={isOpen} closeModal={() => setIsOpen(false)}>
      <View style={styles.content}>
        {!isOnline && <InfoBlocComponent type={TypeInfoBloc.WARNING} text="Non éditable hors connexion" />}
        <SharingBlock
          mode={mode}
          onModeChange={setMode}
          canBePrivate={
            mode === 'Privé' || isYoungerThan(form.CreationDate, patientFormPrivateShareModeEditableDuration())
          }
          candidates={listCandidates(offered)}
          reloadCandidates={async () => listCandidates(listOffered(await askCircle(form.PatientId)))}
          people={people}
          onOpenList={() => setIsOpen(false)}
          onPeopleChange={(next) => {
            setChosen(next);
            setIsOpen(true);
          }}
          help="infosFormulaires"
          disabled={isLocked}
        />
        <Touchable
          label="Sauvegarder"
          disabled={isDisabled}
          onPress={() => void saveShareMode()}
          style={[styles.button, isDisabled && styles.disabled]}
        >
          {isSubmitting ? <ActivityIndicator color={WHITE} /> : <Text style={styles.caption}>Sauvegarder</Text>}
        </Touchable>
      </View>
    </ModalComponent>
  );
}

const styles = StyleSheet.create({
  content: { gap: 10 },
  button: { ...middle, minHeight: TOUCH_SIZE, borderRadius: 5, backgroundColor: COLORS.PRIMARY_COLOR },
  disabled: { backgroundColor: 'grey' },
  caption: { fontSize: 16, fontWeight: 'bold', color: WHITE },
});
