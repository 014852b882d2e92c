import { StyleSheet, Text } from 'react-native';

import { toggleAbsence } from '@/annuaire/presence/presenceActions';
import { _isStatut } from '@/core/config/featureSwitchboard';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { middle } from '@/ui/styles/shared';

const TEXT = 'Vous apparaissez comme absent (cliquer ici pour annuler)';

export function AbsenceBanner() {
  const dispatch = useCommonDispatch();
  const hasStatut = useCommonSelector(_isStatut);
  const isAbsent = useCommonSelector(
    ({ userConnectionInfos: infos }) => infos.canAccessRSP && infos.infoStatutConnectedUser?.isAbsent === true,
  );
  if (!hasStatut || !isAbsent) return null;
  return (
    <Touchable label={TEXT} onPress={() => void dispatch(toggleAbsence())} style={styles.banner}>
      <Text style={styles.text}>{TEXT}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  banner: { ...middle, minHeight: 44, paddingVertical: 8, paddingHorizontal: 10, backgroundColor: '#FFFACD' },
  text: { textAlign: 'center' },
});
