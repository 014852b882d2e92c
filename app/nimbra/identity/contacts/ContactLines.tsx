import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { formatPhone } from '@/core/helpers/phones';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph, type GlyphName } from '@/ui/icons/Glyph';
import { BLACK, BORDER_GREY, fill, row, TEXT_GREY } from '@/ui/styles/shared';
import type { PatientAddress } from '../../services/AddressService.types';
import type { DraftPhone } from '../../services/CreatePatientService.types';
import { Note } from '../blocks/formParts';
import { getPhoneIcon } from '../fields/PhoneFields';
import { getPhoneTitle } from './contacts.rules';

interface LinesProps<Item> {
  items: readonly Item[];
  onOpen: (item: Item, index: number) => void;
}

export function PhoneLines<Phone extends DraftPhone>({ items, onOpen }: LinesProps<Phone>) {
  if (items.length === 0) return <Note text="Aucun téléphone enregistré" />;
  return items.map((phone, index) => (
    <ContactLine
      key={index}
      title={getPhoneTitle(phone)}
      value={formatPhone(phone.Number)}
      icon={getPhoneIcon(phone.Type)}
      color={phone.IsMain ? COLORS.PRIMARY_COLOR : COLORS.SECONDARY_COLOR}
      onPress={() => onOpen(phone, index)}
    />
  ));
}

export function AddressLines<Address extends Partial<PatientAddress>>(
  props: LinesProps<Address> & { getTitle?: (address: Address) => string },
) {
  const { items, onOpen, getTitle } = props;
  if (items.length === 0) return <Note text="Aucune adresse enregistrée" />;
  return items.map((address, index) => (
    <ContactLine
      key={index}
      title={getTitle?.(address) ?? 'Adresse'}
      value={address.CompleteAdress?.trim() ?? ''}
      icon="map-marker-alt"
      color={address.IsAdministrativeAddress ? COLORS.PRIMARY_COLOR : COLORS.SECONDARY_COLOR}
      onPress={() => onOpen(address, index)}
    />
  ));
}

interface LineProps {
  title: string;
  value: string;
  note?: string;
  icon: GlyphName;
  color: string;
  onPress: () => void;
}

export function ContactLine({ title, value, note, icon, color, onPress }: LineProps) {
  return (
    <Touchable label={[`${title} : ${value}`, note]} onPress={onPress} style={styles.line}>
      <Glyph name={icon} solid size={25} color={color} style={styles.icon} />
      <View style={fill}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.value}>{value}</Text>
        {note ? <Text style={styles.note}>{note}</Text> : null}
      </View>
      <Glyph name="chevron-right" size={16} color={TEXT_GREY} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  line: {
    ...row,
    alignItems: 'center',
    gap: 10,
    marginHorizontal: 10,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderBottomColor: BORDER_GREY,
  },
  icon: { width: 30, textAlign: 'center' },
  title: { fontWeight: 'bold', color: BLACK },
  note: { fontStyle: 'italic', color: TEXT_GREY },
  value: { fontSize: 16, color: BLACK },
});
