/*
 * Shows one event of the day's list as a card, with its state, title, notes and hours. Two flags
 * of the item decide how much appears: without access the card is grey and can't be pressed, while
 * a private event loses its title but still opens. Pressing pushes the event screen with just the
 * id, and that screen loads the event itself.
 */
import { StyleSheet, Text, View } from 'react-native';

import { NavigationService } from '@/core/navigation/NavigationService';
import { Touchable } from '@/ui/buttons/Touchable';
import { CardItemComponent } from '@/ui/cards/CardItemComponent';
import { BLACK, fill, row, TEXT_GREY } from '@/ui/styles/shared';
import { type CalendarEventItem, getStateLabel } from './calendar.rules';

export function CalendarEventComponent({ item }: { item: CalendarEventItem }) {
  const { id, hourDebut, hourFin, isAccedited, isPrivateDisplay } = item;
  // Lack of access is tested first, so an event that is both closed to the user and private reads
  // "Non habilité".
  const title = !isAccedited ? 'Non habilité' : isPrivateDisplay ? 'Evenement privé' : item.name;
  // Empty notes are dropped, so that they take no line on the card and no part in the spoken
  // label.
  const notes = [item.isRecurrent ? 'Evénement récurrent' : '', item.lieu ?? ''].filter(Boolean);
  const state = getStateLabel(item);

  return (
    <CardItemComponent style={[styles.card, !isAccedited && styles.closed]}>
      <Touchable
        label={[state, title, ...notes, hourDebut, hourFin]}
        disabled={!isAccedited}
        onPress={() => NavigationService.push({ name: 'AgendaEvent', params: { eventId: id } })}
        style={row}
      >
        <View style={[styles.bar, { backgroundColor: item.colorIcon ?? 'grey' }]} />
        <View style={[styles.column, fill]}>
          <Text style={styles.note}>{state}</Text>
          <Text style={[styles.text, isAccedited && !isPrivateDisplay && styles.name]}>{title}</Text>
          {notes.map((note, index) => (
            <Text key={index} style={styles.note}>
              {note}
            </Text>
          ))}
        </View>
        <View style={[styles.column, styles.hours]}>
          <Text style={styles.text}>{hourDebut}</Text>
          <Text style={styles.note}>{hourFin}</Text>
        </View>
      </Touchable>
    </CardItemComponent>
  );
}

const styles = StyleSheet.create({
  card: { marginVertical: 4 },
  closed: { backgroundColor: '#EEE' },
  bar: { width: 6 },
  column: { justifyContent: 'center', gap: 2, padding: 10 },
  hours: { alignItems: 'flex-end' },
  text: { fontSize: 16, color: BLACK },
  name: { fontWeight: 'bold' },
  note: { color: TEXT_GREY },
});
