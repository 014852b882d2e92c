import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { FilterDatePatient, FilterDatePatientSlash } from '@/core/dates';
import { isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { DefaultDatePicker } from '@/ui/dates/DefaultDatePicker';
import { Glyph, type GlyphName } from '@/ui/icons/Glyph';
import { BLACK, card, fill, middle, row, TEXT_GREY, TOUCH_SIZE } from '@/ui/styles/shared';
import { documentsSelectors } from '../piecesJointes/typesPiece';
import { deleteFichier, updateFichierDate } from '../workflow/changeFichiers';
import type { WorkflowDocument } from '../workflow/workflow.types';

/** One document of a letter: its date, its type and its name. */
export function FichierCourrier({ doc }: { doc: WorkflowDocument }) {
  const { idTemp, libelle, type, status } = doc;
  const dispatch = useCommonDispatch();
  const known = useCommonSelector(
    (state) => documentsSelectors.typesPiece(state).find(({ id }) => isSameId(id, type?.id))?.libelle,
  );
  // A forwarded document holds its own name there until its type is known.
  const typeName = known || (type?.libelle !== libelle && type?.libelle) || undefined;
  const [isPicking, setIsPicking] = useState(false);
  const date = dayjs(doc.date).toDate();

  return (
    <View role="group" accessibilityLabel={libelle} style={styles.entry}>
      <View>
        <Touchable
          label={`Modifier la date : ${FilterDatePatientSlash(date)}`}
          accessibilityHint={libelle}
          onPress={() => setIsPicking(true)}
          style={styles.line}
        >
          <LineIcon name="calendar-alt" />
          <Text style={styles.text}>
            Le <Text style={styles.date}>{FilterDatePatientSlash(date)}</Text>
          </Text>
        </Touchable>
        <DefaultDatePicker
          label={`Date de ${libelle}`}
          isOpen={isPicking}
          value={date}
          onChange={(picked) => void dispatch(updateFichierDate({ idTemp, date: FilterDatePatient(picked) }))}
          toggleDisplay={() => setIsPicking(false)}
        />
      </View>
      <Touchable
        label={typeName ? `Modifier le type : ${typeName}` : 'Choisir le type de document'}
        accessibilityHint={libelle}
        onPress={() => NavigationService.push({ name: 'ChoixTypePiece', params: { idTemp } })}
        style={styles.line}
      >
        <LineIcon name="tag" />
        <Text style={[styles.text, !typeName && styles.placeholder]}>{typeName ?? 'Type'}</Text>
        <View style={styles.control}>
          <Glyph name="chevron-right" size={14} color={TEXT_GREY} />
        </View>
      </Touchable>
      <View style={styles.line}>
        <LineIcon name="paperclip" />
        <Text style={[styles.text, status === 'rejected' && styles.rejected]}>{libelle}</Text>
        <Touchable
          label={[`Supprimer ${libelle}`, status === 'rejected' && 'transmission non confirmée']}
          onPress={() => void dispatch(deleteFichier(idTemp))}
          style={styles.control}
        >
          <Glyph name="trash" size={16} color={TEXT_GREY} />
        </Touchable>
      </View>
    </View>
  );
}

function LineIcon({ name }: { name: GlyphName }) {
  return <Glyph name={name} size={16} color={COLORS.PRIMARY_COLOR} style={styles.icon} />;
}

const styles = StyleSheet.create({
  entry: { ...card, marginHorizontal: 10, marginBottom: 10 },
  line: { ...row, alignItems: 'center', minHeight: TOUCH_SIZE },
  icon: { width: TOUCH_SIZE, textAlign: 'center' },
  text: { ...fill, paddingVertical: 6, fontSize: 15, color: BLACK },
  date: { fontWeight: 'bold' },
  placeholder: { color: TEXT_GREY },
  // This colour marks the document that prevents the letter from being sent.
  rejected: { color: COLORS.DANGER_COLOR },
  control: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
});
