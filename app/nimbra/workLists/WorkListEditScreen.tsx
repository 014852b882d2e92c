import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { getServerMessage } from '@/core/answers';
import { showToast } from '@/core/GenericFunctions';
import { isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { ScreenProps } from '@/core/navigation/routes';
import { getAccount } from '@/core/store/currentAccount';
import { useCommonSelector } from '@/core/store/hooks';
import { InfoBlocComponent, TypeInfoBloc } from '@/ui/cards/InfoBlocComponent';
import { SubListRow } from '@/ui/cards/SubListRow';
import { useEditedRecord } from '@/ui/edit/useEditedRecord';
import { InputComponent } from '@/ui/fields/InputComponent';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { appStyles } from '@/ui/styles/appStyles';
import { useSubmit } from '@/ui/submit/useSubmit';
import { UserService } from '../services/UserService';
import { WorklistService } from '../services/WorklistService';
import type { WorkList, WorkListProfessional } from '../services/WorklistService.types';
import { NEW_OWNER_FIRST } from './RemovalModal';
import { findRemoved, isOwnedBy, withoutMember } from './workList.rules';

const service = new WorklistService();

const AS_MEMBER =
  'En tant que membre de la liste de travail, vous ne pouvez que consulter les informations, modifier les patients et vous retirer de la liste';
const NO_OWNER = 'Votre compte n’a pas pu être chargé.';
const CHECK_LIST = 'Le serveur n’a pas répondu. Veuillez vérifier si la liste existe et contient le patient.';
const NO_TITLE = 'Veuillez renseigner un titre pour continuer';

const toForm = (list?: WorkList) => ({
  Title: list?.Title ?? '',
  Description: list?.Description ?? '',
  // Undefined for a new list: its only member is its creator, whose account is loaded first.
  Professionals: list && (list.Professionals ?? []),
});

type Fields = ReturnType<typeof toForm>;

function check({ Title, Professionals }: Fields): string | undefined {
  if (!Title) return NO_TITLE;
  return Professionals?.some(({ IsOwner }) => IsOwner) ? undefined : NEW_OWNER_FIRST;
}

/** Creates, changes or deletes a work list. */
export function WorkListEditScreen(props: ScreenProps<'WorkListEdit'>) {
  const { workList, patient } = props.route.params;
  // The key mounts a new editor when a notification reuses the open route for another list.
  return <WorkListEditor key={`${workList?.Id} ${patient?.Id}`} {...props} />;
}

function WorkListEditor(props: ScreenProps<'WorkListEdit'>) {
  const { route, navigation } = props;
  const { workList, patient } = route.params;
  const account = useCommonSelector(getAccount);
  const [saved, setSaved] = useState(workList);
  const { form, stored, change, save } = useEditedRecord({
    name: 'readWorkList',
    given: saved,
    read: async () =>
      account ? (await service.getMyWorklists(account)).find((one) => isSameId(one.Id, saved?.Id)) : undefined,
    toForm,
    lists: { Professionals: ({ ProfessionalId }) => ProfessionalId },
    check,
  });
  const [wasRefused, setWasRefused] = useState(false);
  const creator = useLoad({
    name: 'getWorkListCreator',
    ask: async () => {
      const user = account ? (await new UserService().GetUserById(account)).data : undefined;
      return user?.Id ? [{ Professionnel: user, ProfessionalId: user.Id, IsOwner: true }] : undefined;
    },
    isEnabled: !workList,
    isEdited: true,
  });

  // The members; undefined until the creator's own entry is loaded, because a list must always have an owner.
  const members: WorkListProfessional[] | undefined = form.Professionals ?? creator.value;
  const canEdit = !workList || isOwnedBy(stored?.Professionals, account);
  useEffect(() => navigation.setParams({ canEdit }), [canEdit, navigation]);

  const saveList = async ({ Professionals = members ?? [], ...texts }: Fields, newest?: WorkList) => {
    const fields = { ...texts, Professionals };
    if (newest) {
      const removed = findRemoved(newest.Professionals ?? [], Professionals);
      await service.updateWorklist({ ...newest, ...fields }, Professionals, removed, account);
      return newest.Id;
    }
    const created = await service.createWorklist(fields, withoutMember(Professionals, account), account);
    // The list now exists. If adding the patient fails, the next press uses this list and creates no second one.
    setSaved(created);
    return created.Id;
  };

  useSubmit(props, {
    sendData: (submit) => {
      if (!form.Title) return setWasRefused(true);
      if (!members) return showToast('Votre compte est en cours de chargement. Veuillez réessayer dans un instant.');
      const progress = { isSaved: false };
      return submit({
        name: 'saveWorkList',
        creates: !saved,
        refreshes: 'worklistRefresh',
        send: async () => {
          const id = await save(saveList);
          progress.isSaved = true;
          if (patient) await service.addPatientToWorkList(id, [patient], account);
          return id;
        },
        failure: (error) =>
          progress.isSaved
            ? `La liste est enregistrée, mais le patient n’a pas pu y être ajouté. ${getServerMessage(error) ?? ''}`.trim()
            : undefined,
        unanswered: patient && CHECK_LIST,
        closes: true,
      });
    },
    deleteList: (submit) =>
      saved &&
      submit({
        name: 'removeWorklist',
        confirm: { title: `Voulez-vous supprimer la liste « ${saved.Title ?? ''} » pour tous ses membres ?` },
        refreshes: 'worklistRefresh',
        send: () => service.removeWorklist(saved.Id),
        closes: true,
      }),
  });

  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={appStyles.container}>
      {!canEdit && <InfoBlocComponent type={TypeInfoBloc.INFO} text={AS_MEMBER} style={styles.banner} />}
      <InputComponent
        title="Nom de la liste *"
        value={form.Title}
        onChange={(Title) => change({ Title })}
        disabled={!canEdit}
        validity={!wasRefused || Boolean(form.Title)}
        errorMessage={NO_TITLE}
      />
      <InputComponent
        title="Description"
        numberOfLines={3}
        value={form.Description}
        onChange={(Description) => change({ Description })}
        disabled={!canEdit}
      />
      <SubListRow
        title="Membres"
        names={(members ?? []).map(({ Professionnel }) => Professionnel?.FullName)}
        empty={members && 'Aucun membre'}
        disabled={!members}
        onPress={() =>
          NavigationService.push({
            name: 'WorkListMembers',
            params: {
              members,
              canEdit,
              idWorkList: saved?.Id,
              onGoBack: (chosen: WorkListProfessional[]) => change({ Professionals: chosen }),
            },
          })
        }
      />
      {!members && (creator.status === 'failed' || creator.isOffline) && (
        <RetryNotice text={NO_OWNER} onRetry={creator.reload} />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ banner: { margin: 10 } });
