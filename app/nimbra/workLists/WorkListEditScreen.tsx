import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { getServerMessage } from '@/core/answers';
import { showToast } from '@/core/GenericFunctions';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { ScreenProps } from '@/core/navigation/routes';
import { setWorklistRefresh } from '@/core/store/eventSlice';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { InfoBlocComponent, TypeInfoBloc } from '@/ui/cards/InfoBlocComponent';
import { SubListRow } from '@/ui/cards/SubListRow';
import { InputComponent } from '@/ui/fields/InputComponent';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { appStyles } from '@/ui/styles/appStyles';
import { useSubmit } from '@/ui/submit/useSubmit';
import { UserService } from '../services/UserService';
import { WorklistService } from '../services/WorklistService';
import type { WorkListProfessional } from '../services/WorklistService.types';
import { findRemoved, isOwnedBy, withoutMember } from './workList.rules';

const service = new WorklistService();

const AS_MEMBER =
  'En tant que membre de la liste de travail, vous ne pouvez que consulter les informations, modifier les patients et vous retirer de la liste';
const NO_OWNER = 'Votre compte n’a pas pu être chargé.';

/** Creates, changes or deletes a work list. */
export function WorkListEditScreen(props: ScreenProps<'WorkListEdit'>) {
  const { workList, patient } = props.route.params;
  // The key mounts a new editor when a notification reuses the open route for another list.
  return <WorkListEditor key={`${workList?.Id} ${patient?.Id}`} {...props} />;
}

function WorkListEditor(props: ScreenProps<'WorkListEdit'>) {
  const { route, navigation } = props;
  const { workList, patient } = route.params;
  const dispatch = useCommonDispatch();
  const account = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.idTechPsIdentifie);
  const [saved, setSaved] = useState(workList);
  const [title, setTitle] = useState(workList?.Title ?? '');
  const [description, setDescription] = useState(workList?.Description ?? '');
  const [edited, setEdited] = useState(workList && (workList.Professionals ?? []));
  const [professionalsToBeDeleted, setToBeDeleted] = useState<WorkListProfessional[]>([]);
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
  const members: WorkListProfessional[] | undefined = edited ?? creator.value;
  const canEdit = !workList || isOwnedBy(workList.Professionals, account);
  useEffect(() => navigation.setParams({ canEdit }), [canEdit, navigation]);

  const onGoBack = (chosen: WorkListProfessional[]) => {
    setToBeDeleted([...findRemoved(members ?? [], chosen), ...professionalsToBeDeleted]);
    setEdited(chosen);
  };
  const refresh = () => dispatch(setWorklistRefresh(true));

  const saveList = async (Professionals: WorkListProfessional[]) => {
    const fields = { Title: title, Description: description, Professionals };
    if (saved) {
      await service.updateWorklist({ ...saved, ...fields }, Professionals, professionalsToBeDeleted, account);
      setToBeDeleted([]);
      return saved.Id;
    }
    const created = await service.createWorklist(fields, withoutMember(Professionals, account), account);
    // The list now exists. If adding the patient fails, the next press uses this list and creates no second one.
    setSaved(created);
    setEdited(created.Professionals ?? Professionals);
    return created.Id;
  };

  useSubmit(props, {
    sendData: (submit) => {
      if (!title) return setWasRefused(true);
      if (!members) return showToast('La liste ne peut pas être enregistrée avant le chargement de votre compte.');
      const progress = { isSaved: false };
      return submit({
        name: 'saveWorkList',
        send: async () => {
          const id = await saveList(members);
          progress.isSaved = true;
          if (patient) await service.addPatientToWorkList(id, [patient], account);
          return id;
        },
        failure: (error) =>
          progress.isSaved
            ? `La liste est enregistrée, mais le patient n’a pas pu y être ajouté. ${getServerMessage(error) ?? ''}`.trim()
            : undefined,
        onDone: refresh,
        closes: true,
      });
    },
    deleteList: (submit) =>
      saved &&
      submit({ name: 'removeWorklist', send: () => service.removeWorklist(saved.Id), onDone: refresh, closes: true }),
  });

  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={appStyles.container}>
      {!canEdit && <InfoBlocComponent type={TypeInfoBloc.INFO} text={AS_MEMBER} style={styles.banner} />}
      <InputComponent
        title="Nom de la liste *"
        value={title}
        onChange={setTitle}
        disabled={!canEdit}
        validity={!wasRefused || Boolean(title)}
        errorMessage="Veuillez renseigner un titre pour continuer"
      />
      <InputComponent
        title="Description"
        numberOfLines={3}
        value={description}
        onChange={setDescription}
        disabled={!canEdit}
      />
      <SubListRow
        title="Membres"
        names={(members ?? []).map(({ Professionnel }) => Professionnel?.FullName)}
        empty={members && 'Aucun membre'}
        disabled={!members}
        onPress={() =>
          NavigationService.navigate({
            name: 'WorkListMembers',
            params: { members, canEdit, idWorkList: saved?.Id, onGoBack },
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
