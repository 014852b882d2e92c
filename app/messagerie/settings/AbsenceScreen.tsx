import { useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';

import { setAbsence } from '@/annuaire/presence/presenceActions';
import { getAppConfig } from '@/core/config/appConfig';
import { _isAppearAbsentWithDates } from '@/core/config/featureSwitchboard';
import { NormalizeDate } from '@/core/dates';
import { showToast } from '@/core/GenericFunctions';
import { isEqualData } from '@/core/keepUnchanged';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import type { DateTimePickerComponentProps } from '@/ui/dates/dateProps';
import { DateTimePickerComponent } from '@/ui/dates/DateTimePickerComponent';
import { BLACK, TEXT_GREY } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { useUnsavedWork } from '@/ui/submit/useUnsavedWork';
import { isInOrder, restOfDay, withStart } from './absence.rules';
import { SettingsForm } from './SettingsForm';

const LATEST = new Date(Date.UTC(2100, 0, 1));

/** The connected professional declares himself absent. */
export function AbsenceScreen() {
  const dispatch = useCommonDispatch();
  const hasDates = useCommonSelector(_isAppearAbsentWithDates);
  const former = useCommonSelector(({ userConnectionInfos: infos }) => infos.infoStatutConnectedUser?.libelleAbsence);
  const [openedAt] = useState(() => new Date());
  const [opening] = useState({ message: typeof former === 'string' ? former : '', period: restOfDay(openedAt) });
  const [message, setMessage] = useState(opening.message);
  const [period, setPeriod] = useState(opening.period);
  const { submit } = useSubmit();
  useUnsavedWork(() => !isEqualData({ message, period }, opening));

  const validate = () => {
    const { start, end } = hasDates ? period : restOfDay(new Date());
    if (!isInOrder({ start, end })) {
      return showToast('Vous ne pouvez pas choisir une date de fin antérieure à la date de début');
    }
    if (end < new Date()) return showToast('La date de fin est déjà passée. Veuillez en choisir une autre.');
    void submit({
      name: 'setAbsence',
      send: () => dispatch(setAbsence(message, NormalizeDate(start), NormalizeDate(end))),
      failure: 'Votre absence n’a pas pu être enregistrée. Veuillez réessayer.',
      closes: true,
    });
  };

  return (
    <SettingsForm canValidate={!hasDates || message !== ''} onValidate={validate}>
      <Text style={styles.caption}>{getAppConfig().labels.changerMessageAbsence}</Text>
      {hasDates && (
        <>
          <Moment
            label="Date de début"
            value={period.start}
            onChange={(start) => setPeriod((last) => withStart(last, start))}
          />
          <Moment
            label="Date de fin"
            value={period.end}
            minDate={openedAt}
            onChange={(end) => setPeriod((last) => ({ ...last, end }))}
          />
        </>
      )}
      <TextInput
        accessibilityLabel="Message d'absence"
        placeholder="Message d'absence"
        placeholderTextColor={TEXT_GREY}
        autoFocus
        multiline
        value={message}
        onChangeText={setMessage}
        style={styles.message}
      />
      <Text style={styles.text}>
        {hasDates
          ? 'Si une autre absence est déjà prévue, celle-ci la remplacera.'
          : 'Cette absence prendra fin aujourd’hui à 23:59.'}
      </Text>
    </SettingsForm>
  );
}

function Moment(props: DateTimePickerComponentProps) {
  return (
    <View>
      <Text style={styles.text}>{props.label} :</Text>
      <DateTimePickerComponent {...props} maxDate={LATEST} />
    </View>
  );
}

const styles = StyleSheet.create({
  caption: { marginBottom: 6, fontSize: 16, fontWeight: '600', color: BLACK },
  text: { fontSize: 15, color: BLACK },
  message: {
    minHeight: 100,
    padding: 10,
    borderWidth: 1,
    borderColor: TEXT_GREY,
    borderRadius: 5,
    fontSize: 16,
    textAlignVertical: 'top',
    color: BLACK,
  },
});
