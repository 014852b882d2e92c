import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import type { Boite } from '@/core/conversationTypes';
import { writeCount } from '@/core/helpers/texts';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { IconKalyra } from '@/ui/icons/IconKalyra';
import { middle, row, TOUCH_SIZE } from '@/ui/styles/shared';

const GREY = '#6b6b6b';

interface LigneProps {
  boite: Boite;
  isSelected: boolean;
  nbNonLus?: number;
  isSousBoite?: boolean;
  onSelect: (boite: Boite) => void;
}

function Ligne({ boite, isSelected, nbNonLus = 0, isSousBoite = false, onSelect }: LigneProps) {
  const { name, libelle = '' } = boite;
  const textStyle = [
    styles.label,
    isSousBoite && styles.sousBoite,
    nbNonLus > 0 && styles.unread,
    isSelected && styles.selected,
  ];
  return (
    <Touchable
      label={[libelle, nbNonLus > 0 && writeCount(nbNonLus, 'message non lu', 'messages non lus')]}
      aria-current={isSelected ? 'page' : undefined}
      onPress={() => onSelect(boite)}
      style={styles.ligne}
    >
      <View style={[styles.bar, isSelected && styles.selectedBar]} />
      <View style={styles.icon}>
        <IconKalyra name={name} width={24} height={24} fill={isSelected ? COLORS.PRIMARY_DARKER_COLOR : GREY} />
      </View>
      <Text numberOfLines={1} style={[textStyle, styles.cut]}>
        {libelle}
      </Text>
      {nbNonLus > 0 && <Text style={[textStyle, styles.count]}>{`(${nbNonLus})`}</Text>}
    </Touchable>
  );
}

interface BoiteMessagerieProps {
  boite: Boite;
  selectedBoiteName?: string;
  nbNonLus?: number;
  /** Whether its sub-boxes are shown. */
  isExtended?: boolean;
  onSelect: (boite: Boite) => void;
  onExtendSousBoiteOpened: (boite: Boite) => void;
  onGoToPreferencesScreen: () => void;
}

/** A box in the drawer, with its sub-boxes. */
export function BoiteMessagerie(props: BoiteMessagerieProps) {
  const { boite, selectedBoiteName, nbNonLus, isExtended = false, onSelect } = props;
  const { name, libelle, sousBoites } = boite;
  return (
    <>
      <View style={styles.row}>
        <Ligne boite={boite} isSelected={name === selectedBoiteName} nbNonLus={nbNonLus} onSelect={onSelect} />
        {name === 'boiteRec' && (
          <Touchable
            label="Paramètres de la boîte de réception"
            onPress={props.onGoToPreferencesScreen}
            style={styles.button}
          >
            <IconKalyra name="paramBoite" width={22} height={22} fill={GREY} />
          </Touchable>
        )}
        {sousBoites && (
          <Touchable
            label={`Sous-boîtes de ${libelle}`}
            aria-expanded={isExtended}
            onPress={() => props.onExtendSousBoiteOpened(boite)}
            style={styles.button}
          >
            <Glyph name={isExtended ? 'chevron-up' : 'chevron-down'} size={16} color={GREY} />
          </Touchable>
        )}
      </View>
      {isExtended &&
        sousBoites?.map((sousBoite) => (
          <Ligne
            key={sousBoite.name}
            boite={sousBoite}
            isSelected={sousBoite.name === selectedBoiteName}
            isSousBoite
            onSelect={onSelect}
          />
        ))}
    </>
  );
}

const styles = StyleSheet.create({
  row: { ...row, alignItems: 'center' },
  ligne: { ...row, flexGrow: 1, flexShrink: 1, alignItems: 'center', height: 45 },
  bar: { width: 5, height: 40 },
  selectedBar: { backgroundColor: COLORS.PRIMARY_DARKER_COLOR },
  icon: { ...middle, width: 44 },
  label: { fontSize: 17, color: '#333' },
  cut: { flexShrink: 1 },
  count: { marginLeft: 5 },
  sousBoite: { marginLeft: 12, fontSize: 15 },
  unread: { fontWeight: 'bold' },
  selected: { color: COLORS.PRIMARY_DARKER_COLOR },
  button: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
});
