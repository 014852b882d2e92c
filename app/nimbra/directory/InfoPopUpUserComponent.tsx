import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { FilterDatePatientSlash } from '@/core/dates';
import { copyText } from '@/core/store/copyText';
import { getAccount } from '@/core/store/currentAccount';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { commonStyles } from '@/ui/styles/commonStyles';
import { BLACK, BORDER_GREY, row, TEXT_GREY, TOUCH_SIZE } from '@/ui/styles/shared';
import type { User, UserAddress } from '../user/user.types';
import { getContactLines, getProfession, getRoles, type PersonEntry } from './person.rules';

interface InfoPopUpUserProps {
  line?: PersonEntry | null;
  /** Who wrote a news item. An entry of a care circle names its own person. */
  author?: User | null;
  /** The addresses of a news item's author. An entry of a care circle holds its own. */
  adresse?: readonly UserAddress[];
  /** Whether to show if the person has access to the record. */
  seeHabilite?: boolean;
}

/** The contact data of a person in the record. A touch on a line copies it. */
export function InfoPopUpUserComponent({ line, author, adresse, seeHabilite }: InfoPopUpUserProps) {
  const dispatch = useCommonDispatch();
  const account = useCommonSelector(getAccount);
  const entry = line ?? {};

  return (
    <View>
      <View style={styles.boxes}>
        <Box
          title="Profession"
          lines={[getProfession(author ?? entry.User ?? entry.FreeUser) || 'Pas de profession']}
        />
        <Box title="Rôle(s)" lines={getRoles(entry, account)} />
      </View>
      {getContactLines(entry, adresse).map(({ title, value }, index) => (
        <Touchable
          key={index}
          label={`${title} : ${value}`}
          onPress={() => void dispatch(copyText(value))}
          style={styles.line}
        >
          <Text style={styles.title}>{title}</Text>
          <Text style={styles.value}>{value}</Text>
        </Touchable>
      ))}
      <View style={styles.bottom}>
        <EntryState entry={entry} seeHabilite={seeHabilite} />
      </View>
    </View>
  );
}

/** Says whether the person has access to the record, and since when the entry exists. */
export function EntryState({ entry, seeHabilite }: { entry: PersonEntry; seeHabilite?: boolean }) {
  return (
    <View style={styles.state}>
      <State isHabilite={Boolean(seeHabilite && entry.IsHabilite)} isRejected={Boolean(entry.IsRejected)} />
      {!!entry.CreationDate && <Text style={styles.grey}>Créé le {FilterDatePatientSlash(entry.CreationDate)}</Text>}
    </View>
  );
}

function Box({ title, lines }: { title: string; lines: string[] }) {
  return (
    <View style={[commonStyles.blueBox, styles.box]}>
      <Text style={styles.title}>{title}</Text>
      {lines.map((text, index) => (
        <Text key={index}>{text}</Text>
      ))}
    </View>
  );
}

function State({ isHabilite, isRejected }: { isHabilite: boolean; isRejected: boolean }) {
  if (!isHabilite && !isRejected) return <Text style={styles.grey}>{"Pas d'habilitation"}</Text>;
  const color = isHabilite ? 'green' : COLORS.DANGER_COLOR;
  return (
    <Text style={{ color }}>
      <Glyph name={isHabilite ? 'check' : 'exclamation-triangle'} size={14} color={color} />
      {isHabilite ? ' Habilité' : ' Révoqué'}
    </Text>
  );
}

const styles = StyleSheet.create({
  boxes: { ...row, gap: 10 },
  box: { margin: 0 },
  line: { minHeight: TOUCH_SIZE, paddingVertical: 8, borderBottomWidth: 1, borderBottomColor: BORDER_GREY },
  title: { fontWeight: 'bold', color: BLACK },
  value: { fontSize: 16, color: BLACK },
  bottom: { marginTop: 12 },
  state: { ...row, justifyContent: 'space-between' },
  grey: { color: TEXT_GREY },
});
