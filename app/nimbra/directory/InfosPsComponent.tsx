import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Glyph } from '@/ui/icons/Glyph';
import { BLACK, fill, row, TEXT_GREY } from '@/ui/styles/shared';
import type { AnnuaireAdresse } from '../services/AnnuaireService.types';
import type { Sparse } from '../services/sparse.types';

/** The addresses of a person or an organisation, from the directory or from the platform. */
type Located = Sparse<{
  Adresses: AnnuaireAdresse[];
  UserAddresses: AnnuaireAdresse[];
  Address: string;
  ZipCode: string;
  City: string;
  HasRelations: boolean;
}>;

function getAddresses(entry: Located): AnnuaireAdresse[] {
  if (entry.Adresses?.length) return entry.Adresses;
  if (entry.UserAddresses?.length) return entry.UserAddresses;
  return entry.Address ? [{ ...entry, Address1: entry.Address, IsPrincipalAddress: true }] : [];
}

/** Lists the places where a person or an organisation works. */
export function InfosPsComponent({ dataSearch }: { dataSearch: Located }) {
  return (
    <View style={styles.block}>
      {getAddresses(dataSearch).map((address, index) => (
        <Address key={index} address={address} />
      ))}
      {dataSearch.HasRelations && (
        <Text style={styles.note}>Des professionels de santé sont rattachés à cette Structure.</Text>
      )}
    </View>
  );
}

function Address({ address }: { address: AnnuaireAdresse }) {
  const { NomSite, Address1, ZipCode, City, IsPrincipalAddress } = address;
  if (!NomSite && !Address1) return <Text style={styles.note}>Site inconnu</Text>;
  const line = [Address1, ZipCode, City].filter(Boolean).join(' - ');
  return (
    <View style={styles.address}>
      <View style={styles.marker}>
        {IsPrincipalAddress && <Glyph name="map-marker-alt" size={20} color={COLORS.PRIMARY_COLOR} />}
      </View>
      <View style={fill}>
        {NomSite ? <Text style={styles.site}>{NomSite}</Text> : null}
        {line ? <Text style={styles.text}>{line}</Text> : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 8, paddingTop: 8 },
  address: { ...row, alignItems: 'center' },
  marker: { width: 28 },
  site: { fontWeight: 'bold', color: BLACK },
  text: { color: BLACK },
  note: { fontStyle: 'italic', color: TEXT_GREY },
});
