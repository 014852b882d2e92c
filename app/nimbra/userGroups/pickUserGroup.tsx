import { StyleSheet, Text, View } from 'react-native';

import { showToast } from '@/core/GenericFunctions';
import { readText, type SearchCriteria } from '@/ui/list/criterias';
import { openSelectableList } from '@/ui/list/openSelectableList';
import type { UserGroup } from './userGroup.types';
import { UserGroupService } from './UserGroupService';

interface GroupRequest {
  title?: string;
  /** The groups that are shown until somebody searches for a name. */
  offered: UserGroup[];
  lastChosen?: UserGroup;
  onChosen: (group: UserGroup) => void;
}

/** Opens the selectable list with the favourite groups. */
export function pickUserGroup({ title, offered, lastChosen, onChosen }: GroupRequest): void {
  const searchUserGroups = async (criteria: SearchCriteria) => {
    const name = readText(criteria);
    if (name.length >= 3) return (await new UserGroupService().SearchUserGroupsByName(name)).data;
    if (name) showToast('Veuillez renseigner au moins 3 caractères pour lancer la recherche');
    return offered;
  };

  openSelectableList<UserGroup>({
    title,
    listToDisplay: offered,
    alreadySelectedList: lastChosen && [lastChosen],
    search: true,
    searchCriterias: [{ type: 'input', value: 'nom', placeholder: 'Nom du groupe ' }],
    searchFunction: searchUserGroups,
    openedRender: (group) => <GroupDetails group={group} />,
    validateFunction: ([group]) => onChosen(group),
  });
}

export function GroupDetails({ group: { Description, Members } }: { group: UserGroup }) {
  return (
    <View style={styles.details}>
      {Description ? <Text>{Description}</Text> : null}
      {Members?.length ? <Text style={styles.title}>Membres du groupe</Text> : null}
      {Members?.map(({ UserId, User }) => (
        <Text key={UserId}>{User?.FullName}</Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ details: { gap: 4, paddingTop: 8 }, title: { fontWeight: 'bold' } });
