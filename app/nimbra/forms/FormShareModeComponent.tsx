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
import { getAccount } from '@/core/store/currentAccount';
import { useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { InfoBlocComponent, TypeInfoBloc } from '@/ui/cards/InfoBlocComponent';
import { useEditedRecord } from '@/ui/edit/useEditedRecord';
import { ModalComponent } from '@/ui/overlays/ModalComponent';
import { middle, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { isMadeOnDevice } from '../answers/answers.rules';
import { partageOptions, shareIcon } from '../patient/constants';
import type { ShareStatus } from '../services/AttachmentService.types';
import { FormService } from '../services/FormService';
import type { FormRecord } from '../services/FormService.types';
import type { Habilitation } from '../services/HabilitationService.types';
import { namePeople, type SharedPerson, toSharedUsers } from '../sharing/sharing.rules';
import { SharingBlock } from '../sharing/SharingBlock';
import { isYoungerThan, PatientStepState } from './form.rules';
import { askCircle, useFormCircle } from './useFormPatient';

interface FormShareModeProps extends ScreenProps<'FormDisplay'> {
  form: FormRecord;
  /** Whether the user has the right to share, in the record of the form's own patient. */
  hasRight: boolean;
}

/** A mode that this version doesn't know stays as it is. */
const readMode = ({ ShareStatus: stored }: FormRecord) =>
  partageOptions.find(({ value }) => stored?.includes(value))?.value ?? ((stored || 'Public') as ShareStatus);

interface Sharing {
  mode: ShareStatus;
  sharedIds: number[];
}

const check = ({ mode, sharedIds }: Sharing) =>
  mode === 'Partagé' && sharedIds.length === 0 ? 'Veuillez choisir au moins un professionnel' : undefined;

/** The dialog that changes who may see a form. It also adds the header button that opens it. */
export function FormShareModeComponent({ form, hasRight, navigation, route }: FormShareModeProps) {
  const account = useCommonSelector(getAccount);
  const [shared, setShared] = useState(form);
  // After "closed" the dialog stays mounted with its choices; after a save it is removed.
  const [dialog, setDialog] = useState<'open' | 'closed' | null>(route.params.isCreatingInShareStatus ? 'open' : null);
  useHeaderActions({ navigation, route }, { openPopupShareMode: () => setDialog('open') });

  const isOffered =
    hasRight &&
    isSameId(form.CreatorId, account) &&
    !isMadeOnDevice(form.Id) &&
    (form.State !== PatientStepState.CLOTURE || patientFormShareModeEditableWhenClosed());
  const shareModeIcon = isOffered ? (shareIcon[readMode(shared)] ?? shareIcon.Public) : undefined;
  const published = route.params.shareModeIcon;
  useEffect(() => {
    if (published !== shareModeIcon) navigation.setParams({ shareModeIcon });
  }, [navigation, published, shareModeIcon]);

  if (!dialog) return null;
  return (
    <ShareModeDialog
      form={shared}
      isOpen={dialog === 'open'}
      onToggle={(isOpen) => setDialog(isOpen ? 'open' : 'closed')}
      onSaved={(saved) => {
        setShared(saved);
        setDialog(null);
      }}
    />
  );
}

interface ShareModeDialogProps {
  form: FormRecord;
  isOpen: boolean;
  onToggle: (isOpen: boolean) => void;
  onSaved: (form: FormRecord) => void;
}

function ShareModeDialog({ form, isOpen, onToggle, onSaved }: ShareModeDialogProps) {
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);
  const account = useCommonSelector(getAccount);
  const { submit, isSubmitting } = useSubmit();
  const circle = useFormCircle(form.PatientId, isOpen);
  // The list of people can be reloaded: somebody chosen in it may be missing in the known circle.
  const [chosen, setChosen] = useState<SharedPerson[]>([]);
  const {
    form: sharing,
    change,
    save,
  } = useEditedRecord({
    name: 'readSharing',
    given: form,
    read: async () => (await new FormService().GetPatientStepWorkflow(form.Id)).data,
    toForm: (stored: FormRecord = form): Sharing => ({
      mode: readMode(stored),
      sharedIds: (stored.SharingUsersIdList ?? []).filter((id) => !isSameId(id, account)),
    }),
    lists: { sharedIds: (id) => id },
    together: [['mode', 'sharedIds']],
    check,
  });
  const { mode, sharedIds } = sharing;

  const listOffered = (entries: Habilitation[] = []) =>
    toSharedUsers(entries.filter(({ UserId }) => !isSameId(UserId, account)));
  const listCandidates = (people: SharedPerson[]) => people.filter(({ Id }) => !isSameId(Id, form.AffectedUser?.Id));
  const offered = listOffered(circle);
  const isLocked = isSubmitting || !isOnline || !circle;
  const isDisabled = isLocked || check(sharing) !== undefined;

  const saveShareMode = () =>
    submit({
      name: 'error saveShareMode',
      send: () =>
        save(async (changed) => {
          await new FormService().UpdatePatientStepShareMode(form.Id, changed.mode, changed.sharedIds);
          return { ...form, ShareStatus: changed.mode, SharingUsersIdList: changed.sharedIds };
        }),
      failure: 'Une erreur est survenue durant la mise à jour du mode de partage',
      isDiscreet: true,
      refreshes: 'formsRefresh',
      onDone: onSaved,
    });

  return (
    <ModalComponent title="Mode de partage" showModal={isOpen} closeModal={() => onToggle(false)}>
      <View style={styles.content}>
        {!isOnline && <InfoBlocComponent type={TypeInfoBloc.WARNING} text="Non éditable hors connexion" />}
        <SharingBlock
          mode={mode}
          onModeChange={(next) => change({ mode: next })}
          canBePrivate={
            [mode, readMode(form)].includes('Privé') ||
            isYoungerThan(form.CreationDate, patientFormPrivateShareModeEditableDuration())
          }
          candidates={listCandidates(offered)}
          reloadCandidates={async () => listCandidates(listOffered(await askCircle(form.PatientId)))}
          people={circle ? namePeople(sharedIds, [...offered, ...chosen]) : []}
          onOpenList={() => onToggle(false)}
          onPeopleChange={(next) => {
            setChosen(next);
            change({ sharedIds: next.map(({ Id }) => Id) });
            onToggle(true);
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
