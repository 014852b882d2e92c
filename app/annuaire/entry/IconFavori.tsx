import { StyleSheet } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { MaterialGlyph } from '@/ui/icons/MaterialGlyph';
import { middle, TOUCH_SIZE } from '@/ui/styles/shared';
import { getNameLine, type Personne } from '../lists/listes.rules';
import { setPsFavori } from '../lists/listesActions';
import { creerPsALaVolee } from '../lists/professionnelActions';
import { getIdTechPs } from '../presence/presence.rules';
import { isFavori } from './entry.rules';

/** The star of an entry. It changes only once the server has stored the favourite. */
export function IconFavori({ ps }: { ps: Personne }) {
  const dispatch = useCommonDispatch();
  const id = getIdTechPs(ps);
  const isOn = useCommonSelector(({ professionnels }) => isFavori(professionnels.listeFavoris, id));
  if (!id) return null;

  const toggle = () => {
    void dispatch(creerPsALaVolee(ps, !ps.idExercice));
    void dispatch(setPsFavori(id, !isOn));
  };
  const label = isOn ? `Retirer ${getNameLine(ps)} des favoris` : `Ajouter ${getNameLine(ps)} aux favoris`;

  return (
    <Touchable label={label} onPress={toggle} style={styles.star}>
      <MaterialGlyph name={isOn ? 'star' : 'star-border'} size={22} color={isOn ? '#df6c4c' : '#ababab'} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  star: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
});
