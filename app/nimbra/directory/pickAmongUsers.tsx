import { StyleSheet, Text } from 'react-native';

import { textMatch } from '@/core/helpers/textMatch';
import { IconPsActifComponent } from '@/ui/icons/IconPsActifComponent';
import { readText, type SearchCriteria } from '@/ui/list/criterias';
import { openSelectableList } from '@/ui/list/openSelectableList';
import { TEXT_GREY } from '@/ui/styles/shared';
import type { User } from '../user/user.types';
import { InfosPsComponent } from './InfosPsComponent';

/** Opens the selectable list with accounts that are already known. Its search makes no request. */
export function pickAmongUsers(users: User[], onChosen: (chosen: User[]) => void): void {
  openSelectableList<User>({
    listToDisplay: users,
    multiselect: true,
    search: true,
    searchCriterias: [{ type: 'input', placeholder: 'Rechercher' }],
    searchFunction: (criteria: SearchCriteria) =>
      users.filter((user) => textMatch(user, readText(criteria), 'FullName')),
    leftIcon: (user) => user.IsPersonneMorale && <IconPsActifComponent user={user} />,
    openedRender: (user) =>
      user.Adresses?.length ? (
        <InfosPsComponent dataSearch={user} />
      ) : (
        <Text style={styles.nothing}>Aucune information à afficher</Text>
      ),
    validateFunction: onChosen,
  });
}

const styles = StyleSheet.create({ nothing: { paddingTop: 8, color: TEXT_GREY } });
