import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { showToast } from '@/core/GenericFunctions';
import { isSameId } from '@/core/ids';
import { closeFront, closeScreen } from '@/core/navigation/ownPlace';
import type { ScreenProps } from '@/core/navigation/routes';
import { getAccount } from '@/core/store/currentAccount';
import { useCommonSelector } from '@/core/store/hooks';
import { WideButton } from '@/ui/buttons/WideButton';
import { LineCard } from '@/ui/cards/LineCard';
import { useEditedList } from '@/ui/edit/useEditedList';
import { FABComponent } from '@/ui/fab/FABComponent';
import { List } from '@/ui/list/List';
import { SmallPickerComponent } from '@/ui/pickers/SmallPickerComponent';
import { commonStyles } from '@/ui/styles/commonStyles';
import { useSubmit } from '@/ui/submit/useSubmit';
import { type DirectoryEntry, type DirectoryMenu, toDirectoryMenu } from '../directory/pickFromDirectory';
import { NO_USER } from '../directory/members';
import type { WorkListProfessional } from '../services/WorklistService.types';
import type { User } from '../user/user.types';
import { NEW_OWNER_FIRST, RemovalModal } from './RemovalModal';
import { isLastOwner, withoutRepeats, withRole } from './workList.rules';

const ROLES = [
  { label: 'Propriétaire', value: true },
  { label: 'Membre', value: false },
];

const toMember = (user: User) => ({ Professionnel: user, ProfessionalId: user.Id, IsOwner: false });

/** Edits a copy of a list's members. Only the header's check button gives it back. */
export function WorkListMembersScreen(props: ScreenProps<'WorkListMembers'>) {
  const { route, navigation } = props;
  const { canEdit = false, idWorkList, onGoBack } = route.params;
  const account = useCommonSelector(getAccount);
  const { list: members, setList: setMembers, isChanged } = useEditedList(route.params.members);
  const [leaving, setLeaving] = useState<WorkListProfessional>();

  const { submit } = useSubmit(props, {
    updateUserList: () => {
      if (members.length === 0) return showToast('Veuillez sélectionner au moins un destinataire.');
      if (!navigation.isFocused()) return;
      if (isChanged) onGoBack(members);
      closeFront(props);
    },
  });

  const updateProfessional = (member: WorkListProfessional, { IsOwner }: { IsOwner: boolean }) => {
    if (isLastOwner(members, member)) showToast(NEW_OWNER_FIRST);
    else if (canEdit) setMembers(withRole(members, member.ProfessionalId, IsOwner));
  };

  const isLeftOut = ({ Id }: DirectoryEntry) => members.some(({ ProfessionalId }) => isSameId(ProfessionalId, Id));
  const menu: DirectoryMenu = [
    { text: 'Ajouter une structure', among: 'comptesStructures', isLeftOut },
    { text: 'Ajouter un professionnel', among: 'comptesProfessionnels', multiselect: false, isLeftOut },
  ];
  const add = (users: User[]) => setMembers((last) => withoutRepeats([...last, ...users.map(toMember)]));
  const buttons = toDirectoryMenu(menu, (pick) =>
    submit({ name: 'pickMembers', savesNothing: true, send: pick, onDone: add }),
  );

  return (
    <View style={commonStyles.container}>
      <List
        items={members}
        getKey={({ ProfessionalId }) => String(ProfessionalId)}
        renderItem={(member) => (
          <WorkListMemberLineComponent
            member={member}
            canEdit={canEdit || isSameId(member.ProfessionalId, account)}
            updateProfessional={updateProfessional}
            removeProfessional={setLeaving}
          />
        )}
        texts={{ empty: NO_USER }}
        contentContainerStyle={styles.list}
      />
      {canEdit && <FABComponent buttons={buttons} />}
      {leaving && (
        <RemovalModal
          member={leaving}
          members={members}
          idWorkList={idWorkList}
          onChange={setMembers}
          onClose={() => setLeaving(undefined)}
          // The list's editor lies below.
          onQuit={() => closeScreen(props, 2)}
        />
      )}
    </View>
  );
}

interface LineProps {
  member: WorkListProfessional;
  canEdit: boolean;
  updateProfessional: (member: WorkListProfessional, change: { IsOwner: boolean }) => void;
  removeProfessional: (member: WorkListProfessional) => void;
}

function WorkListMemberLineComponent({ member, canEdit, updateProfessional, removeProfessional }: LineProps) {
  const { FullName = '', ProfessionLabel, SpecialityLabels } = member.Professionnel ?? {};
  const metier = [ProfessionLabel, SpecialityLabels].filter(Boolean).join(' - ');
  return (
    <LineCard
      title={FullName}
      details={metier ? [{ text: metier }] : []}
      end={
        <SmallPickerComponent
          label={`Rôle de ${FullName}`}
          list={ROLES}
          selectedValue={Boolean(member.IsOwner)}
          disabled={!canEdit}
          onChangeValue={({ value }) => updateProfessional(member, { IsOwner: value })}
          style={styles.roles}
        />
      }
    >
      {canEdit && (
        <WideButton text="Retirer de la liste" color={COLORS.DANGER_COLOR} onPress={() => removeProfessional(member)} />
      )}
    </LineCard>
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: 90 },
  roles: { marginHorizontal: 0 },
});
