import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { RoundButtonFontAwesome5Component } from '@/ui/buttons/RoundButtonFontAwesome5Component';
import { Touchable } from '@/ui/buttons/Touchable';
import { CardItemComponent } from '@/ui/cards/CardItemComponent';
import { useAccountActivity } from '@/ui/icons/accountActivity';
import { IconPsActifComponent } from '@/ui/icons/IconPsActifComponent';
import { BLACK, fill, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import type { User } from '../user/user.types';
import { InfosPsComponent } from './InfosPsComponent';

interface MemberLineProps {
  user: User;
  removeFromUserGroup: (user: User) => void;
}

/** A member of a group or of a list of recipients. */
export function UserGroupUserListLineComponent({ user, removeFromUserGroup }: MemberLineProps) {
  const [isOpen, setIsOpen] = useState(false);
  const activity = useAccountActivity(user);
  if (!user?.Id) return <Text>Error</Text>;

  return (
    <CardItemComponent style={styles.card}>
      <View style={styles.line}>
        <Touchable
          label={[user.FullName, activity.label]}
          aria-expanded={isOpen}
          onPress={() => setIsOpen(!isOpen)}
          style={styles.who}
        >
          <IconPsActifComponent user={user} />
          <Text style={styles.name}>{user.FullName}</Text>
        </Touchable>
        <RoundButtonFontAwesome5Component
          label={`Retirer ${user.FullName}`}
          name="trash"
          size={16}
          color={WHITE}
          backgroundColor="#D72E38"
          onPress={() => removeFromUserGroup(user)}
          style={styles.remove}
        />
      </View>
      {isOpen &&
        (user.Adresses?.length ? (
          <InfosPsComponent dataSearch={user} />
        ) : (
          <Text style={styles.nothing}>Aucune information à afficher</Text>
        ))}
    </CardItemComponent>
  );
}

const styles = StyleSheet.create({
  card: { flexGrow: 0, flexBasis: 'auto', margin: 5, padding: 10 },
  line: { ...row, alignItems: 'center', gap: 10 },
  who: { ...fill, ...row, alignItems: 'center', minHeight: TOUCH_SIZE },
  name: { ...fill, fontSize: 16, color: BLACK },
  remove: { alignSelf: 'center' },
  nothing: { paddingTop: 8, color: TEXT_GREY },
});
