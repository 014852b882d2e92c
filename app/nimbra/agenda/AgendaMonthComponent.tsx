/*
 * Draws a month with its own header, week row and swipe handling around the library's calendar
 * grid. The parent owns the chosen day and the events by day, while the month on view is state of
 * this component. Arrows and swipes move only that month; pressing a day moves it too and reports
 * the day to the parent. The French names are registered with XDate when the module loads, before
 * a calendar is drawn.
 */
import { useState } from 'react';
import { PanResponder, StyleSheet, Text, View } from 'react-native';
// Importing the package itself would add all its other views to the bundle.
import Calendar from 'react-native-calendars/src/calendar';
import XDate from 'xdate';

import { COLORS } from '@/core/config/colors';
import { FilterDatePatient, formatDate } from '@/core/dates';
import { toLowerCaseButFirst, writeCount } from '@/core/helpers/texts';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { BLACK, fill, middle, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { type AgendaDay, getDayTitle } from './calendar.rules';

/**
 * The day names start with Sunday because XDate numbers the days from Sunday as 0.
 */
const FRENCH = {
  monthNames: 'Janvier Février Mars Avril Mai Juin Juillet Août Septembre Octobre Novembre Décembre'.split(' '),
  monthNamesShort: 'Janv. Févr. Mars Avril Mai Juin Juil. Août Sept. Oct. Nov. Déc.'.split(' '),
  dayNames: 'Dimanche Lundi Mardi Mercredi Jeudi Vendredi Samedi'.split(' '),
  dayNamesShort: 'Dim. Lun. Mar. Mer. Jeu. Ven. Sam.'.split(' '),
  today: "Aujourd'hui",
};
XDate.locales.fr = FRENCH;
// This sets the default for the whole app, not just for this calendar.
XDate.defaultLocale = 'fr';

/**
 * Moves Sunday to the end: "Lun." comes first and "Dim." last. This must agree with firstDay={1}
 * on the calendar, or the names would stand above the wrong columns.
 */
const WEEK = [...FRENCH.dayNamesShort.slice(1), FRENCH.dayNamesShort[0]];
const FIRST_DAY = '1990-01-01';
const SWIPE = 40;
const THEME = { weekVerticalMargin: 0 };

interface AgendaMonthProps {
  /** "YYYY-MM-DD", like the keys of `days`. */
  selectedDay: string;
  days: Record<string, AgendaDay | undefined>;
  onDayPress: (day: string) => void;
}

// Hides the calendar's own header, whose arrows have no name for screen readers. The library handles swipes through
// that header, so this component handles them itself.
const NoHeader = () => null;

export function AgendaMonthComponent({ selectedDay, days, onDayPress }: AgendaMonthProps) {
  // Takes selectedDay only at mounting. A later change of the prop marks another day but doesn't
  // turn the month, so a parent that wants this must remount the component with a new key.
  const [shown, setShown] = useState(selectedDay);
  const lastDay = FilterDatePatient(formatDate().add(10, 'year'));

  // Works from the last state and not from the rendered value. The swipe handler below is created
  // once and keeps the first turn, which would otherwise start from the first month at each swipe.
  const turn = (months: number) => setShown((day) => FilterDatePatient(formatDate(day).add(months, 'month')));
  const [swipe] = useState(() =>
    PanResponder.create({
      // Takes the gesture from the days and the list only when it is clearly horizontal. With dy =
      // 10 the threshold is max(15, 20) = 20, so dx = 30 is a swipe. With dy = 25 it is 50, and
      // the same dx is left to the scrolling list.
      onMoveShouldSetPanResponderCapture: (_event, { dx, dy }) => Math.abs(dx) > Math.max(15, 2 * Math.abs(dy)),
      // Moving the finger left shows the next month: dx = -60 gives turn(1). A move of 40 or less
      // changes nothing.
      onPanResponderRelease: (_event, { dx }) => Math.abs(dx) > SWIPE && turn(-Math.sign(dx)),
    }),
  );
  // The grid can also show days of the neighbouring months. Setting the month as well brings the
  // pressed day's own month into view.
  const choose = ({ dateString }: { dateString: string }) => {
    setShown(dateString);
    onDayPress(dateString);
  };

  return (
    <View {...swipe.panHandlers} style={styles.month}>
      <View style={styles.header}>
        <Arrow label="Mois précédent" name="chevron-left" onPress={() => turn(-1)} />
        <Text role="heading" style={styles.title}>
          {toLowerCaseButFirst(formatDate(shown).format('MMMM YYYY'))}
        </Text>
        <Arrow label="Mois suivant" name="chevron-right" onPress={() => turn(1)} />
      </View>
      <View aria-hidden style={styles.week}>
        {WEEK.map((name) => (
          <Text key={name} style={styles.weekDay}>
            {name}
          </Text>
        ))}
      </View>
      <Calendar
        initialDate={shown}
        firstDay={1}
        minDate={FIRST_DAY}
        maxDate={lastDay}
        markedDates={{ ...days, [selectedDay]: { dots: [], ...days[selectedDay], selected: true } } as Marks}
        onDayPress={choose}
        customHeader={NoHeader}
        dayComponent={Day as never}
        theme={THEME}
      />
    </View>
  );
}

/**
 * The chosen day gets an entry even without events. The empty dots come first, so that the day's
 * own dots replace them, and selected comes last.
 */
type Marks = Record<string, AgendaDay & { selected?: boolean }>;

interface ArrowProps {
  label: string;
  name: 'chevron-left' | 'chevron-right';
  onPress: () => void;
}

function Arrow({ label, name, onPress }: ArrowProps) {
  return (
    <Touchable label={label} onPress={onPress} style={styles.arrow}>
      <Glyph name={name} size={18} color={COLORS.PRIMARY_COLOR} />
    </Touchable>
  );
}

interface DayProps {
  date: { dateString: string; day: number };
  state?: string;
  marking?: Partial<Marks[string]>;
  onPress: (date: DayProps['date']) => void;
}

/** A day of the month. Its dots stand below the coloured disc of the chosen day, so that they stay visible. */
function Day({ date, state, marking, onPress }: DayProps) {
  // A day without marking counts 0 events, and its label then leaves the count out.
  const count = marking?.items?.length ?? 0;
  const isToday = date.dateString === FilterDatePatient();
  const label = [
    isToday && FRENCH.today,
    getDayTitle(date.dateString),
    count > 0 && writeCount(count, 'événement'),
    marking?.selected && 'sélectionné',
  ];
  // Today keeps its colour even when it lies outside the allowed or shown days. On the chosen day,
  // white replaces this colour to stand out from the disc.
  const color = isToday ? COLORS.PRIMARY_COLOR : state === 'disabled' ? TEXT_GREY : BLACK;

  return (
    <Touchable label={label} onPress={() => onPress(date)} style={styles.day}>
      <View style={[styles.disc, marking?.selected && styles.selected, state === 'disabled' && styles.outside]}>
        <Text style={[styles.number, isToday && styles.today, { color: marking?.selected ? WHITE : color }]}>
          {date.day}
        </Text>
      </View>
      <View style={styles.dots}>
        {marking?.dots?.map(({ key, color: backgroundColor }) => (
          <View key={key} style={[styles.dot, { backgroundColor }]} />
        ))}
      </View>
    </Touchable>
  );
}

/**
 * The fixed height of the dots row keeps the numbers aligned between days with and without events.
 * When a day has many dots, flexShrink narrows them to fit the maximum width.
 */
const styles = StyleSheet.create({
  month: { paddingBottom: 5, backgroundColor: WHITE },
  header: { ...row, alignItems: 'center', paddingHorizontal: 5 },
  title: { ...fill, fontSize: 17, textAlign: 'center', color: BLACK },
  arrow: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
  week: { ...row, paddingHorizontal: 5, paddingBottom: 4 },
  weekDay: { ...fill, fontSize: 13, textAlign: 'center', color: COLORS.SECONDARY_COLOR },
  day: { ...middle, gap: 2, width: TOUCH_SIZE, height: TOUCH_SIZE },
  disc: { ...middle, width: 32, height: 32, borderRadius: 16 },
  selected: { backgroundColor: COLORS.PRIMARY_COLOR },
  outside: { opacity: 0.6 },
  number: { fontSize: 16 },
  today: { fontWeight: 'bold' },
  dots: { ...row, gap: 2, maxWidth: TOUCH_SIZE - 4, height: 6 },
  dot: { flexShrink: 1, width: 6, height: 6, borderRadius: 3 },
});
