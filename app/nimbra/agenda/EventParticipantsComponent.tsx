import { useEffect, useEffectEvent, useId, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { isSameId } from '@/core/ids';
import { mergeChanges } from '@/core/mergeChanges';
import { NavigationService } from '@/core/navigation/NavigationService';
import { getAccount } from '@/core/store/currentAccount';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { OpenerRow } from '@/ui/fields/OpenerRow';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { PALE_GREY, TEXT_GREY } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { pickFromDirectory } from '../directory/pickFromDirectory';
import { byName, pickPatients } from '../directory/pickPatients';
import { generateNameRNIV } from '../patient/identity.rules';
import { pickUserGroup } from '../userGroups/pickUserGroup';
import type { UserGroup } from '../userGroups/userGroup.types';
import { UserGroupService } from '../userGroups/UserGroupService';
import type { EvenementType, EventPatientEntry, Program } from './agenda.types';
import { setPatientInEvent } from './agendaSlice';
import { agendaStyles } from './agendaStyles';
import { ButtonBar } from './ButtonBar';
import { type ChangeForm, type EventForm, type FormKind, getRecipientLabel, isRecipient } from './eventForm.rules';

export interface EventFormProps {
  kind: FormKind;
  form: EventForm;
  change: ChangeForm;
  type?: EvenementType;
  programs: Program[];
  disabled?: boolean;
}

export function EventParticipantsComponent(props: EventFormProps) {
  return (
    <>
      <Patients {...props} />
      <Recipients {...props} />
    </>
  );
}

function Patients({ kind, form: { Patients: patients }, change, type, programs, disabled }: EventFormProps) {
  const dispatch = useCommonDispatch();
  const edited = useCommonSelector(({ agenda }) => agenda.patientInEvent);
  // Identifies this form. The patient being edited is in the store. If a notification opens a second event form, that
  // form must ignore him.
  const owner = useId();

  // The patient's data as this form last received them. Only what has changed since then is taken over, because the
  // form may have loaded the event again while the patient's screen was open.
  const taken = useRef<EventPatientEntry>(null);

  const takeOver = useEffectEvent((entry: EventPatientEntry) => {
    const before = taken.current ?? entry;
    taken.current = entry;
    const update = (one: EventPatientEntry) => (entry.removed ? [] : mergeChanges(before, entry, one));
    change({ Patients: patients.flatMap((one) => (isSameId(one.Id, entry.Id) ? update(one) : one)) });
  });
  useEffect(() => {
    if (!Array.isArray(edited) && edited.owner === owner) takeOver(edited);
  }, [edited, owner]);

  const open = (entry: EventPatientEntry) => {
    taken.current = { ...entry, owner };
    dispatch(setPatientInEvent(taken.current));
    const params = { name: generateNameRNIV(entry), type, selectedPrograms: programs };
    // The patient's screen of an interrupted form closes: it would show this patient under the other's name. That form
    // already has all changes made there.
    NavigationService.closeAll(['PatientInEvent']);
    NavigationService.push({ name: 'PatientInEvent', params });
  };
  const choose = () =>
    pickPatients({
      by: byName(kind.patientsPlaceholder),
      alreadySelectedList: patients,
      canSendEmptyList: true,
      onChosen: (chosen) =>
        change({ Patients: chosen.map((one) => patients.find(({ Id }) => isSameId(Id, one.Id)) ?? one) }),
    });

  const most = type?.MostPatientsAllowed;
  const title = ['Liste des Patients', type?.RDVPatient && '*', most && `(${patients.length}/${most})`];
  return (
    <View style={agendaStyles.section}>
      <OpenerRow
        label={title.filter(Boolean).join(' ')}
        icon={kind.patientsIcon}
        disabled={disabled}
        onPress={choose}
      />
      {patients.map((entry) => (
        <View key={entry.Id} style={styles.patient}>
          <OpenerRow label={generateNameRNIV(entry)} disabled={disabled} onPress={() => open(entry)} />
        </View>
      ))}
    </View>
  );
}

function Recipients({ form, change, type, disabled }: EventFormProps) {
  const account = useCommonSelector(getAccount);
  const { submit } = useSubmit();
  const [lastChosen, setLastChosen] = useState<UserGroup>();
  const groups = useLoad({
    name: 'GetValidatedUserGroupsByUserId',
    ask: async () => (await new UserGroupService().GetValidatedUserGroupsByUserId(account ?? '')).data,
  });

  const addUserGroup = (group: UserGroup) => {
    setLastChosen(group);
    const added = (group.Members ?? []).flatMap(({ UserId, User }) => (User && !isRecipient(form, UserId) ? User : []));
    change({ Users: [...form.Users, ...added] });
  };
  const chooseUsers = () =>
    pickFromDirectory({
      among: 'participants',
      kept: form.Users,
      onChosen: (send) =>
        submit({
          name: 'addUsers',
          savesNothing: true,
          send,
          onDone: (users) => change({ Users: [...new Map(users.map((user) => [String(user.Id), user])).values()] }),
        }),
    });

  return (
    <View style={agendaStyles.section}>
      <Text style={agendaStyles.text}>Liste des destinataires {type?.MandatoryRecipient ? '*' : ''}</Text>
      <ButtonBar
        buttons={[
          {
            text: '+ Groupe',
            color: COLORS.PRIMARY_COLOR,
            disabled: disabled || (groups.status === 'loading' && !groups.value),
            onPress: () => pickUserGroup({ offered: groups.value ?? [], lastChosen, onChosen: addUserGroup }),
          },
          { text: '+ Utilisateur', color: COLORS.PRIMARY_COLOR, disabled, onPress: chooseUsers },
        ]}
      />
      {groups.status === 'failed' && (
        <RetryNotice text="Les groupes n’ont pas pu être chargés." onRetry={groups.reload} />
      )}
      {form.Users.map((user) => (
        <Text key={user.Id} style={styles.recipient}>
          {getRecipientLabel(user)}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  patient: { marginBottom: 5, marginHorizontal: 10, borderRadius: 8, backgroundColor: PALE_GREY },
  recipient: { marginBottom: 6, marginHorizontal: 20, fontSize: 15, fontWeight: 'bold', color: TEXT_GREY },
});
