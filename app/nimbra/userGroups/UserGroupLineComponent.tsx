import { StyleSheet, Text } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { FilterDatePatientSlash } from '@/core/dates';
import { NavigationService } from '@/core/navigation/NavigationService';
import { getAccount } from '@/core/store/currentAccount';
import { useCommonSelector } from '@/core/store/hooks';
import { LineCard } from '@/ui/cards/LineCard';
import { TEXT_GREY } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { GroupDetails } from './pickUserGroup';
import { describeCreator, isAcceptedBy } from './userGroup.rules';
import type { UserGroup } from './userGroup.types';
import { UserGroupService } from './UserGroupService';

/**
 * A favourite group in a list. The user's own opens in its editor; one that is shared with him
 * can be accepted or refused.
 */
export function UserGroupLineComponent({ userGroup, isShared }: { userGroup: UserGroup; isShared: boolean }) {
  const account = useCommonSelector(getAccount);
  const { submit } = useSubmit();
  const { Id, IsActive, IsPublic, CreationDate } = userGroup;
  if (!Id) return <Text>Error</Text>;

  const name = userGroup.Name ?? '';
  const isAccepted = isAcceptedBy(userGroup, account);
  const updateUserGroupSharingStatus = () =>
    account &&
    submit({
      name: 'updateUserGroupSharingStatus',
      send: () => new UserGroupService().UpdateUserGroupSharingStatus(Id, account, isAccepted ? 'ANNULE' : 'VALIDE'),
      refreshes: 'userGroupsRefresh',
      success: 'Le statut de partage a bien été mis à jour',
      failure: "Une erreur s'est produite",
    });
  const edit = () => NavigationService.navigate({ name: 'UserGroupEdit', params: { userGroup } });

  const sharing = isAccepted
    ? ({ label: `Refuser le partage du groupe ${name}`, icon: 'ban', color: '#D72E38' } as const)
    : ({ label: `Accepter le partage du groupe ${name}`, icon: 'check', color: COLORS.SUCCESS_COLOR } as const);
  return (
    <LineCard
      title={name}
      state={`${IsActive ? 'activé' : 'désactivé'}, ${IsPublic ? 'public' : 'privé'}`}
      badge={{ icon: IsPublic ? 'globe' : 'lock', color: IsActive ? '#4dbd74' : 'grey' }}
      button={
        isShared
          ? { ...sharing, onPress: () => void updateUserGroupSharingStatus() }
          : { label: `Modifier ${name}`, icon: 'edit', color: COLORS.PRIMARY_COLOR, onPress: edit }
      }
    >
      <GroupDetails group={userGroup} />
      <Text style={styles.footer}>
        {`créé ${CreationDate ? `le ${FilterDatePatientSlash(CreationDate)} ` : ''}par ${describeCreator(userGroup)}`}
      </Text>
    </LineCard>
  );
}

const styles = StyleSheet.create({ footer: { fontStyle: 'italic', color: TEXT_GREY } });
