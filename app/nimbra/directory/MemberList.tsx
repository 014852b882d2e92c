import { StyleSheet, View } from 'react-native';

import { isSameId } from '@/core/ids';
import type { FabEntry } from '@/ui/fab/DialEntry';
import { FABComponent } from '@/ui/fab/FABComponent';
import { List } from '@/ui/list/List';
import { fill } from '@/ui/styles/shared';
import { NO_USER, type RecipientEntry } from './members';
import { UserGroupUserListLineComponent } from './UserGroupUserListLineComponent';

interface MemberListProps<Entry> {
  entries: readonly Entry[];
  /** Called with the remaining list when somebody was removed. */
  onChange: (entries: Entry[]) => void;
  /** The buttons that add somebody. */
  buttons: readonly FabEntry[];
}

/** The body of a screen that edits a list of users. */
export function MemberList<Entry extends RecipientEntry>({ entries, onChange, buttons }: MemberListProps<Entry>) {
  return (
    <View style={fill}>
      <List
        items={entries}
        getKey={({ UserId }) => String(UserId)}
        renderItem={({ User }) => (
          <UserGroupUserListLineComponent
            user={User}
            removeFromUserGroup={({ Id }) => onChange(entries.filter(({ UserId }) => !isSameId(UserId, Id)))}
          />
        )}
        texts={{ empty: NO_USER }}
        contentContainerStyle={styles.clearOfButton}
      />
      <FABComponent buttons={buttons} />
    </View>
  );
}

const styles = StyleSheet.create({ clearOfButton: { paddingBottom: 90 } });
