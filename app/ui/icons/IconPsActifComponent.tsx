import { StyleSheet, View } from 'react-native';

import { type AccountUser, useAccountActivity } from './accountActivity';
import { Glyph } from './Glyph';

/** Shows whether an account is in use. A control around it has a label of its own, which needs it too. */
export function IconPsActifComponent({ user }: { user?: AccountUser | null }) {
  const { iconName, isRecent, label } = useAccountActivity(user);
  return (
    <View role="img" accessible accessibilityLabel={label} style={styles.place}>
      <Glyph name={iconName} solid size={30} color={isRecent ? '#4dbd74' : 'grey'} />
    </View>
  );
}

const styles = StyleSheet.create({
  place: { alignSelf: 'center', marginRight: 10 },
});
