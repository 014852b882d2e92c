import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';

import { isProfessionnelStructureRelation } from '@/core/config/featureSwitchboard';
import { type Id, isSameId } from '@/core/ids';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { InfoBlocComponent, TypeInfoBloc } from '@/ui/cards/InfoBlocComponent';
import { SwitchRow } from '@/ui/checkbox/SwitchRow';
import { useEditedRecord } from '@/ui/edit/useEditedRecord';
import { InputComponent } from '@/ui/fields/InputComponent';
import { BlockScreenWithLoaderComponent } from '@/ui/frame/BlockScreenWithLoaderComponent';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { type PickerItem, withChosen } from '@/ui/pickers/entries';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { appStyles } from '@/ui/styles/appStyles';
import { commonStyles } from '@/ui/styles/commonStyles';
import { deleteCopy } from '../offline/patientCopies';
import { useOpenPatient, usePatientSubmit } from '../patient/useOpenPatient';
import { AdminService } from '../services/AdminService';
import type { Establishment } from '../services/AdminService.types';
import { HabilitationService } from '../services/HabilitationService';
import type { FlatHabilitation, Habilitation, Workplace } from '../services/HabilitationService.types';
import { isLegalPerson, moveTo, NO_WORKPLACE, type Post, refuseTakenRoles, withoutEntry } from './circle.rules';
import { type CircleEntry, readEntry } from './readEntry';
import { checkAccess, isOwnEntry, leaveRecord, removeFromCircle } from './removeFromCircle';
import { RolesPickerComponent } from './RolesPickerComponent';

const WARNING_TIME = 5000;

const findPlace = <Place extends Workplace>(places: Place[] | null | undefined, id: Id | null | undefined) =>
  places?.find(({ ExternalId }) => isSameId(ExternalId, id));

const REFUSED =
  'Le patient vient de refuser l’accès de ce professionnel. Rien n’a été enregistré. Pour modifier malgré tout cet accès, veuillez enregistrer de nouveau.';

function toUpdate(entry: Habilitation, establishments: Establishment[] | undefined): FlatHabilitation {
  const { Id, Description, FreeOrganization, FreeUser, IsHabilite, IsRejected, Roles, Unite, Fonction } = entry;
  const structure: Establishment =
    findPlace(establishments, entry.Etablissement?.ExternalId) ?? entry.Etablissement ?? NO_WORKPLACE;
  return {
    Id,
    Description,
    FreeOrganization,
    FreeUser,
    // The switches show a missing value as off.
    IsHabilite: Boolean(IsHabilite),
    IsRejected: Boolean(IsRejected),
    Roles,
    Unite,
    Fonction,
    Etablissement: structure,
    // A contact may have been chosen for the entry itself.
    Email: structure.Email ?? entry.UserEmail,
    PhoneNumbers: structure.PhoneNumbers ?? entry.UserPhoneNumber,
  };
}

/** Edits the care-circle entry of a user, or of an organisation from the platform or the directory. */
export function PopupEditHabilitationScreen(props: ScreenProps<'PopupEditHabilitation'>) {
  const { habilitation, listHab } = props.route.params;
  const dispatch = useCommonDispatch();
  const patient = useOpenPatient();
  const [given] = useState<CircleEntry>({ entry: habilitation, others: withoutEntry(listHab, habilitation) });
  const {
    form: entry,
    stored = given,
    isReading: isEntryReading,
    change,
    prefill,
    save,
  } = useEditedRecord({
    name: 'readEntry',
    given,
    read: async () => patient && readEntry(patient.Id, habilitation.Id),
    toForm: (newest: CircleEntry = given) => newest.entry,
    lists: { Roles: (role) => role.Id },
    together: [
      ['IsHabilite', 'IsRejected'],
      ['Etablissement', 'Unite', 'Fonction', 'UserEmail', 'UserPhoneNumber'],
    ],
    check: ({ Roles: chosen }, newest) => refuseTakenRoles(chosen, newest.entry.Roles, newest.others),
    refusal: {
      isIn: ({ IsRejected }) => Boolean(IsRejected),
      accept: (form) => (form.IsHabilite ? form : { ...form, IsRejected: true }),
      notice: REFUSED,
    },
  });
  const [isLifted, setIsLifted] = useState(false);
  const [showHabilitedWarning, setShowHabilitedWarning] = useState(false);
  const hasPosts = isProfessionnelStructureRelation() && Boolean(entry.UserId);
  const establishments = useLoad({
    name: 'getProfessionnelHabilitationForUser',
    ask: async () =>
      (await new AdminService().getProfessionnelHabilitationForUser(entry.UserId ?? 0)).data?.Etablissements ?? [],
    isEnabled: hasPosts,
    isEdited: true,
  });

  useEffect(() => {
    if (!showHabilitedWarning) return undefined;
    const timer = setTimeout(() => setShowHabilitedWarning(false), WARNING_TIME);
    return () => clearTimeout(timer);
  }, [showHabilitedWarning]);

  const { Description, IsHabilite, IsRejected, Roles } = entry;
  const isPerson = !isLegalPerson(entry);
  const isOwn = useCommonSelector((state) => isOwnEntry(state, entry));
  const losesAccess = isOwn && !IsHabilite && Boolean(stored.entry.IsHabilite);
  const isReading = hasPosts && establishments.status === 'loading' && !establishments.isOffline;

  usePatientSubmit(props, {
    sendData: (submit) =>
      submit({
        name: 'updateHabilitation',
        send: () =>
          save((changed) =>
            new HabilitationService().UpdatePatientHabilitation(toUpdate(changed, establishments.value)),
          ),
        refreshes: ['habilitationsRefresh', (isDone) => losesAccess && !isDone && dispatch(checkAccess)],
        success: losesAccess ? 'Vous n’avez plus accès à ce dossier' : undefined,
        onDone: () => {
          if (!losesAccess || !patient) return;
          void dispatch(deleteCopy(patient.Id, entry.UserId ?? null));
          dispatch(leaveRecord);
        },
        closes: !losesAccess,
      }),
    deleteHabilitation: (submit) => dispatch(removeFromCircle(stored.entry, submit)),
  });

  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled" style={appStyles.container}>
        <Text style={[commonStyles.boldTitle, styles.spaced]}>{entry.Name}</Text>
        {isPerson && (
          <RolesPickerComponent
            habilitations={stored.others}
            list={Roles ?? []}
            chosenPsId={entry.UserId}
            isReading={isEntryReading}
            setValue={(roles, isChosen) => (isChosen ? change : prefill)({ Roles: roles })}
          />
        )}
        <InputComponent
          title="Description"
          numberOfLines={3}
          value={Description}
          onChange={(text) => change({ Description: text })}
        />
        {establishments.status === 'failed' && (
          <RetryNotice text="Les établissements n’ont pas pu être chargés." onRetry={establishments.reload} />
        )}
        {establishments.value && <PostFields post={entry} establishments={establishments.value} onChange={change} />}
        {isPerson && (
          <SwitchRow
            label="Refus du patient au partage d'information pour ce professionnel ?"
            value={Boolean(IsRejected)}
            onChange={(isOn) => {
              setIsLifted(!isOn);
              change({ IsRejected: isOn, IsHabilite: false });
            }}
          />
        )}
        {!IsRejected && (
          <SwitchRow
            label="Habilité ?"
            value={Boolean(IsHabilite)}
            onChange={(isOn) => {
              change({ IsHabilite: isOn, IsRejected: !isOn && !isLifted && stored.entry.IsRejected });
              setShowHabilitedWarning(isOn);
            }}
          />
        )}
        {IsHabilite && showHabilitedWarning && (
          <InfoBlocComponent
            type={TypeInfoBloc.WARNING}
            text={`Voulez-vous vraiment habiliter le professionnel ${entry.Name ?? ''} ? Il intégrera le cercle de soins et pourra consulter et modifier le dossier de ${patient?.FullName ?? ''}.`}
            style={styles.spaced}
          />
        )}
      </ScrollView>
      <BlockScreenWithLoaderComponent isLoading={isReading} />
    </>
  );
}

interface PostFieldsProps {
  post: Post;
  establishments: Establishment[];
  onChange: (post: Post) => void;
}

const toItem = ({ Label, ExternalId }: Workplace): PickerItem => ({ Label: Label ?? '', Value: ExternalId ?? '' });

/** Lists the places with the chosen one, which the professional may have left. */
const toItems = (places: Workplace[] | null | undefined, chosen: Workplace | null | undefined) =>
  withChosen((places ?? []).map(toItem), toItem(chosen ?? NO_WORKPLACE));

const toPlace = (text: string): Workplace => ({ Label: text, ExternalId: text });

function PostFields({ post, establishments, onChange }: PostFieldsProps) {
  const current = findPlace(establishments, post.Etablissement?.ExternalId);
  const pickers = [
    {
      label: 'Établissement',
      listItem: toItems(establishments, post.Etablissement),
      selectedValue: post.Etablissement?.ExternalId,
      returnSelected: (id: Id) => {
        if (!isSameId(id, current?.ExternalId)) onChange(moveTo(post, findPlace(establishments, id)));
      },
    },
    {
      label: 'Unité',
      listItem: toItems(current?.Unites, post.Unite),
      selectedValue: post.Unite?.ExternalId,
      returnSelected: (id: Id) => onChange({ Unite: findPlace(current?.Unites, id) ?? NO_WORKPLACE }),
    },
    {
      label: 'Fonction',
      listItem: toItems(current?.Fonctions?.map(toPlace), toPlace(post.Fonction ?? '')),
      selectedValue: post.Fonction,
      returnSelected: (text: Id) => onChange({ Fonction: String(text) }),
    },
  ];
  return pickers
    .filter(({ listItem }) => listItem.length > 0)
    .map((picker) => (
      <PickerComponent
        key={picker.label}
        {...picker}
        placeholder={picker.label}
        canSelectPlaceholder
        touchableArrow
        width="95%"
      />
    ));
}

const styles = StyleSheet.create({ spaced: { margin: 10 } });
