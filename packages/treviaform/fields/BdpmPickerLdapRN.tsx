import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { asText } from '../base/records';
import { OfflineNote } from '../look/controls';
import { useStyles } from '../look/hooks';
import { useKit } from '../look/kit';
import { TOUCH_SIZE } from '../look/styles';
import { mapMedicamentsFromJSON, type Medicament } from '../services/medicaments';
import { useHasConnection } from '../store/engineStore';
import type { FieldProps } from './fieldProps';
import { useStoredList } from './useStoredList';

const DETAILS: [label: string, key: keyof Medicament, isWide?: boolean][] = [
  ['Matin', 'Matin'],
  ['Midi', 'Midi'],
  ['Après-midi', 'AM'],
  ['Soir', 'Soir'],
  ['Nuit', 'Nuit'],
  ['Au besoin', 'Besoin'],
  ['Prescripteur', 'Prescripteur', true],
  ['Date de Début', 'DatePresc', true],
];

/** Lists the patient's medications. They can't be changed here. */
export function BdpmPickerLdapRN(props: FieldProps) {
  const styles = useStyles();
  const hasConnection = useHasConnection();
  const { items, unreadable } = useStoredList(props, mapMedicamentsFromJSON);
  const withPosology = props.field.read('@posology') === 'yes';

  if (!hasConnection) return <OfflineNote />;
  if (unreadable) return <MedicamentItem medicament={{ Denomination: unreadable }} withPosology={false} />;
  if (items.length === 0) return <Text style={styles.emptyMessage}>Aucun médicament présent</Text>;
  return items.map((medicament, index) => (
    <MedicamentItem key={index} medicament={medicament} withPosology={withPosology} />
  ));
}

function MedicamentItem({ medicament, withPosology }: { medicament: Medicament; withPosology: boolean }) {
  const { Icon, Touchable } = useKit();
  const styles = useStyles();
  const [isOpen, setIsOpen] = useState(false);
  const name = asText(medicament.Denomination) ?? '';
  const title = <Text style={[styles.text, styles.fill]}>{name}</Text>;

  return (
    <View style={own.card}>
      {withPosology ? (
        <Touchable label={name} aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={own.title}>
          {title}
          <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={15} color={styles.colorMain.color} />
        </Touchable>
      ) : (
        <View style={own.title}>{title}</View>
      )}
      {isOpen && (
        <View style={own.details}>
          {DETAILS.map(([label, key, isWide]) => (
            <View key={key} style={{ width: isWide ? '100%' : '50%' }}>
              <Text style={styles.label}>{label}</Text>
              <Text style={styles.text}>{asText(medicament[key]) || '–'}</Text>
            </View>
          ))}
        </View>
      )}
    </View>
  );
}

const own = StyleSheet.create({
  card: {
    marginTop: 6,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderColor: '#ddd',
    borderRadius: 6,
    backgroundColor: 'white',
    boxShadow: '0 1px 2px #00000022',
  },
  title: { flexDirection: 'row', alignItems: 'center', minHeight: TOUCH_SIZE },
  details: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 8, paddingBottom: 10 },
});
