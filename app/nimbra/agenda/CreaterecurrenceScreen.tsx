/*
 * Lets the user build a recurrence rule, starting from the date given by the route. One rule
 * object in state is the source for the fields, the count and the result, and the blocks alter it
 * only through change. The type chosen in the picker selects the block to show, and a block may
 * then refine the type within the rule. Each new content of the rule asks the platform for the
 * count again. Validating hands the rule to the caller's callback and closes the screen.
 */
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, Text, TextInput, View } from 'react-native';

import { formatDate } from '@/core/dates';
import { closeFront } from '@/core/navigation/ownPlace';
import type { ScreenProps } from '@/core/navigation/routes';
import { useHeaderActions } from '@/core/navigation/useHeaderActions';
import { CheckboxComponent } from '@/ui/checkbox/CheckboxComponent';
import { DatePickerComponent } from '@/ui/dates/DatePickerComponent';
import { LAST_DATE } from '@/ui/dates/ownDate';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { BLACK, row, TEXT_GREY, TOUCH_SIZE } from '@/ui/styles/shared';
import { useUnsavedWork } from '@/ui/submit/useUnsavedWork';
import { typePicker, weekPicker, xiemePicker } from '../patient/constants';
import type { EvenementRecurrent } from '../services/EventService.types';
import { agendaStyles } from './agendaStyles';
import { CalendarService } from './CalendarService';
import { createRule, readNumber, RecurrenceType, RULE_DEFAULTS, toRuleDay } from './recurrence.rules';
import { WeekPickerComponent } from './WeekPickerComponent';

const { DAILY, WEEKDAYS, WEEKLY, MONTH_NUMBER, MONTH_WEEK_DAY } = RecurrenceType;

/**
 * A block holds no rule of its own. It passes just the fields that change, and the screen merges
 * them.
 */
interface BlockProps {
  rule: EvenementRecurrent;
  change: (changes: Partial<EvenementRecurrent>) => void;
}

/**
 * WEEKDAYS and MONTH_WEEK_DAY have no entry because they are chosen inside the daily and monthly
 * blocks. A type without an entry, such as the initial -1, shows the hint instead.
 */
const BLOCKS: Record<number, ((props: BlockProps) => ReactNode) | undefined> = {
  [DAILY]: Daily,
  [WEEKLY]: Weekly,
  [MONTH_NUMBER]: Monthly,
};

/** Edits the rule of a series of events. The platform tells how many events it makes. */
export function CreaterecurrenceScreen(props: ScreenProps<'CreateReccurence'>) {
  const { DateDebut, onGoBack } = props.route.params;
  const [rule, setRule] = useState(() => createRule(DateDebut));
  // Kept apart from rule.Type, which can differ: after "Tous les jours de la semaine" the rule
  // holds WEEKDAYS while the block shown is still that of DAILY. The value -1 means that nothing
  // has been picked yet.
  const [shownType, setShownType] = useState(-1);
  const count = useLoad({
    name: 'getOccurences',
    // The text of the rule serves as the subject, so a new object with the same content doesn't
    // count as a change.
    ask: async () => (await new CalendarService().getOccurences(rule)).data,
    subject: JSON.stringify(rule),
  });

  useHeaderActions(props, {
    validateRecurrence: () => {
      onGoBack(rule);
      // The callback may itself have navigated. Closing only while this screen has the focus
      // avoids closing another one.
      if (props.navigation.isFocused()) closeFront(props);
    },
  });
  // Picking a type is what counts as work to lose, since no field can be filled in before that.
  useUnsavedWork(() => shownType !== -1);

  // Merges into the last state, so that two changes made before a render both survive.
  const change: BlockProps['change'] = (changes) => setRule((last) => ({ ...last, ...changes }));
  const changeRecuType = (Type: number) => {
    // Picking the shown type again must not reset what was entered. With WEEKDAYS ticked in the
    // daily block, picking the daily type anew leaves the rule as it is.
    if (Type === shownType) return;
    setShownType(Type);
    // The defaults clear what the former block had set. Its text fields vanish with it, because
    // the next type renders a different component.
    change({ Type, ...RULE_DEFAULTS });
  };
  const Block = BLOCKS[shownType];

  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={agendaStyles.screen}>
      <PickerComponent
        label="Type de récurrence"
        listItem={typePicker}
        selectedValue={shownType}
        returnSelected={(type) => changeRecuType(Number(type))}
        touchableArrow
      />
      {Block ? (
        <View style={agendaStyles.section}>
          <Block rule={rule} change={change} />
          <DatePickerComponent title="Date du premier évènement" value={rule.DateDebut} maxDate={LAST_DATE} disabled />
          <DatePickerComponent
            title="Jusqu'au"
            value={rule.DateFin}
            maxDate={LAST_DATE}
            onChange={(date) => change({ DateFin: toRuleDay(formatDate(date).add(2, 'hour')) })}
          />
          {count.status === 'failed' ? (
            <RetryNotice text="Le nombre d’occurrences n’a pas pu être calculé." onRetry={count.reload} />
          ) : (
            <Text accessibilityLiveRegion="polite" style={agendaStyles.text}>
              {`Nombre d'occurences : ${count.value ?? '…'}`}
            </Text>
          )}
        </View>
      ) : (
        <Text style={agendaStyles.hint}>{"Choisissez un type de récurrence pour afficher plus d'options"}</Text>
      )}
    </ScrollView>
  );
}

/**
 * Offers a number of days or the days of the week. Both options share this block, and rule.Type
 * tells which one is ticked.
 */
function Daily({ rule, change }: BlockProps) {
  // The text is kept here because ticking the first option has to empty the field, which an
  // uncontrolled input wouldn't allow.
  const [typed, setTyped] = useState('');
  // Serves both the field and the checkbox. Typing "3" also ticks the option, and ticking it
  // starts again with an empty number, so the field and the rule agree.
  const type = (text: string) => {
    setTyped(text);
    change({ Type: DAILY, CycleNumber: readNumber(text) });
  };
  return (
    <>
      <Option label="À intervalle régulier, en jours" isOn={rule.Type === DAILY} onPress={() => type('')}>
        <NumberField label="Nombre de jours" before="Tous les" after="jours" value={typed} onChange={type} />
      </Option>
      <Option
        label="Tous les jours de la semaine"
        isOn={rule.Type === WEEKDAYS}
        onPress={() => change({ Type: WEEKDAYS, CycleNumber: '' })}
      >
        <Text style={styles.text}>Tous les jours de la semaine</Text>
      </Option>
    </>
  );
}

/**
 * Leaves the type alone, since the picker has already set it to WEEKLY. Only the interval and the
 * days change here.
 */
function Weekly({ rule, change }: BlockProps) {
  return (
    <>
      <View style={styles.line}>
        <NumberField
          label="Nombre de semaines"
          before="Toutes les"
          after="semaines, le :"
          onChange={(text) => change({ CycleNumber: readNumber(text) })}
        />
      </View>
      <WeekPickerComponent data={rule.DayWeekDays} sendFunction={(DayWeekDays) => change({ DayWeekDays })} />
    </>
  );
}

/**
 * The number of months applies to both options, so its field leaves the type alone. Touching a
 * field inside an option sets the type too: typing "15" as the day selects MONTH_NUMBER together
 * with that day, and the user needn't tick the option first.
 */
function Monthly({ rule, change }: BlockProps) {
  return (
    <>
      <View style={styles.line}>
        <NumberField
          label="Nombre de mois"
          before="Tous les"
          after="mois"
          onChange={(text) => change({ CycleNumber: readNumber(text) })}
        />
      </View>
      <Option
        label="Le même jour du mois"
        isOn={rule.Type === MONTH_NUMBER}
        onPress={() => change({ Type: MONTH_NUMBER })}
      >
        <NumberField
          label="Jour du mois"
          before="Jour"
          onChange={(text) => change({ Type: MONTH_NUMBER, MonthDayNumber: readNumber(text) })}
        />
      </Option>
      <Option
        label="Le même jour de la semaine"
        isOn={rule.Type === MONTH_WEEK_DAY}
        onPress={() => change({ Type: MONTH_WEEK_DAY })}
      >
        <Text style={styles.text}>Le</Text>
        <PickerComponent
          label="Semaine du mois"
          listItem={xiemePicker}
          selectedValue={rule.MonthWeekNumber}
          returnSelected={(rank) => change({ Type: MONTH_WEEK_DAY, MonthWeekNumber: String(rank) })}
          width={105}
          touchableArrow
        />
        <PickerComponent
          label="Jour de la semaine"
          listItem={weekPicker}
          selectedValue={rule.MonthWeekDay}
          returnSelected={(day) => change({ Type: MONTH_WEEK_DAY, MonthWeekDay: String(day) })}
          width={105}
          touchableArrow
        />
      </Option>
    </>
  );
}

/**
 * The children stand beside the checkbox and not inside it, so that a field or picker receives its
 * own presses.
 */
function Option(props: { label: string; isOn: boolean; onPress: () => void; children: ReactNode }) {
  return (
    <View style={styles.line}>
      <CheckboxComponent label={props.label} checked={props.isOn} onPress={props.onPress} rounded />
      {props.children}
    </View>
  );
}

/**
 * Without a value the input keeps its own text, and the rule only hears of it through onChange.
 * The text arrives as typed, and the caller converts it.
 */
interface NumberFieldProps {
  label: string;
  before: string;
  after?: string;
  value?: string;
  onChange: (text: string) => void;
}

/**
 * The "1" is a placeholder only: an untouched field reports nothing to the rule.
 */
function NumberField({ label, before, after, value, onChange }: NumberFieldProps) {
  return (
    <>
      <Text style={styles.text}>{before}</Text>
      <TextInput
        accessibilityLabel={label}
        keyboardType="number-pad"
        placeholder="1"
        placeholderTextColor={TEXT_GREY}
        value={value}
        onChangeText={onChange}
        style={styles.number}
      />
      <Text style={styles.text}>{after}</Text>
    </>
  );
}

/**
 * Lines may wrap, which keeps the two pickers of the monthly option reachable on narrow screens.
 */
const styles = StyleSheet.create({
  line: { ...row, flexWrap: 'wrap', alignItems: 'center', columnGap: 10, minHeight: 54, marginHorizontal: 12 },
  text: { fontSize: 16, color: BLACK },
  number: {
    width: 56,
    height: TOUCH_SIZE,
    borderBottomWidth: 1,
    borderBottomColor: 'grey',
    fontSize: 18,
    textAlign: 'center',
    color: BLACK,
  },
});
