import { StyleSheet, View } from 'react-native';

import { isDissociateUserStatus } from '@/core/config/featureSwitchboard';
import { useCommonSelector } from '@/core/store/hooks';
import { type AccountUser, getAccountActivity } from './accountActivity';
import { Glyph } from './Glyph';

/** Shows whether an account is in use. */
export function IconPsActifComponent({ user }: { user?: AccountUser | null }) {
  const hasStates = useCommonSelector(isDissociateUserStatus);
  const { iconName, isRecent, label } = getAccountActivity(user, hasStates);
  return (
    <View role="img" accessible accessibilityLabel={label} style={styles.place}>
      <Glyph name={iconName} solid size={30} color={isRecent ? '#4dbd74' : 'grey'} />
    </View>
  );
}

const styles = StyleSheet.create({
  place: { alignSelf: 'center', marginRight: 10 },
});
