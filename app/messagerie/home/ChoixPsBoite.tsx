import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { type AccountId, type Id, isSameId } from '@/core/ids';
import type { MainTab } from '@/core/store/globalStatusSlice';
import { Touchable } from '@/ui/buttons/Touchable';
import { Choice } from '@/ui/checkbox/Choice';
import { Glyph } from '@/ui/icons/Glyph';
import { measurePlace } from '@/ui/menu/measurePlace';
import { Backdrop } from '@/ui/overlays/Backdrop';
import { ScreenLayer } from '@/ui/overlays/ScreenLayer';
import { card, fill, row, shadow, TOUCH_SIZE } from '@/ui/styles/shared';

const INK = '#333';

interface Compte {
  idTechPs: Id;
  libelle: string;
}

interface ChoixPsBoiteProps {
  /** The accounts that the user may act for, including his own. */
  listeDelegants: Compte[];
  /** The account whose inbox is shown; null for all. */
  idTechPsCible: AccountId | null;
  idTechPsCo: Id;
  libelleAll: string;
  selectedMainTabRoute: MainTab;
  onSelect: (idTechPs: Id | null) => void;
}

interface Place {
  top: number;
  left: number;
  width: number;
}

/** Chooses the account to act for, or all at once. */
export function ChoixPsBoite(props: ChoixPsBoiteProps) {
  const { listeDelegants, idTechPsCible, idTechPsCo, libelleAll, selectedMainTabRoute, onSelect } = props;
  const { height } = useWindowDimensions();
  const header = useRef<View>(null);
  const [place, setPlace] = useState<Place | null>(null);

  const ownLabel = selectedMainTabRoute.startsWith('Patients') ? 'Mon compte' : 'Ma boîte';
  if (listeDelegants.length < 2) return <Text style={[styles.header, styles.title]}>{ownLabel}</Text>;

  const current = listeDelegants.find(({ idTechPs }) => isSameId(idTechPs, idTechPsCible));
  const options = [
    { id: null, libelle: libelleAll, isCurrent: !current },
    ...listeDelegants.map((compte) => ({
      id: compte.idTechPs,
      libelle: isSameId(compte.idTechPs, idTechPsCo) ? ownLabel : compte.libelle,
      isCurrent: compte === current,
    })),
  ];

  const open = () =>
    measurePlace(header.current, (own) => setPlace({ top: own.y + own.height, left: own.x, width: own.width }));
  const close = () => setPlace(null);
  const choose = (id: Id | null) => {
    close();
    onSelect(id);
  };

  return (
    <View ref={header} collapsable={false}>
      <Touchable
        label={`Compte affiché : ${current?.libelle ?? libelleAll}`}
        aria-expanded={place !== null}
        onPress={open}
        style={styles.header}
      >
        <Text numberOfLines={1} style={styles.title}>
          {current?.libelle ?? libelleAll}
        </Text>
        <Glyph name={place ? 'chevron-up' : 'chevron-down'} size={16} color={INK} />
      </Touchable>
      {place && (
        <ScreenLayer label="Choix du compte" onClose={close}>
          <Backdrop color="transparent" onPress={close} />
          <ScrollView role="radiogroup" style={[styles.menu, place, { maxHeight: (height * 2) / 3 }]}>
            {options.map(({ id, libelle, isCurrent }) => (
              <Choice
                key={id}
                role="radio"
                isOn={isCurrent}
                label={libelle}
                onPress={() => choose(id)}
                style={styles.option}
              >
                <Glyph
                  name={isCurrent ? 'dot-circle' : 'circle'}
                  size={20}
                  color={isCurrent ? COLORS.PRIMARY_DARKER_COLOR : INK}
                />
                <Text style={[styles.label, isCurrent && styles.current]}>{libelle}</Text>
              </Choice>
            ))}
          </ScrollView>
        </ScreenLayer>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { ...row, alignItems: 'center', minHeight: TOUCH_SIZE, paddingHorizontal: 14 },
  title: { ...fill, fontSize: 17, fontWeight: 'bold', color: INK },
  menu: { ...card, ...shadow(0.3, 8, 0, 2, 8), position: 'absolute', flexGrow: 0 },
  option: { ...row, alignItems: 'center', minHeight: 48, paddingHorizontal: 14, paddingVertical: 8 },
  label: { ...fill, marginLeft: 12, fontSize: 17, color: INK },
  current: { fontWeight: 'bold' },
});
