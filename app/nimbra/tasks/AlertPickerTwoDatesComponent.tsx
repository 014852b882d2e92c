import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { formatDate } from '@/core/dates';
import { DatePickerComponent } from '@/ui/dates/DatePickerComponent';
import { LAST_DATE } from '@/ui/dates/ownDate';
import { DefaultValidateButton } from '@/ui/fields/DefaultValidateButton';
import { ModalComponent } from '@/ui/overlays/ModalComponent';
import { SpokenText } from '@/ui/spoken/SpokenText';
import type { DateRange } from './taskLists.rules';

interface TwoDatesProps {
  showModal: boolean;
  closeModal: () => void;
  /** The range by which the tasks are filtered now. */
  valueDates?: DateRange;
  /** Called with the chosen range, or with undefined when it is cleared. */
  returnValue: (range?: DateRange) => void;
}

/** Chooses a range of due dates. The dialog keeps its dates until it is opened again. */
export function AlertPickerTwoDatesComponent({ showModal, closeModal, valueDates, returnValue }: TwoDatesProps) {
  const [dateBegin, setDateBegin] = useState(() => new Date());
  const [dateEnd, setDateEnd] = useState(dateBegin);
  const isReversed = formatDate(dateBegin).isAfter(dateEnd, 'day');

  const answer = (range?: DateRange) => {
    returnValue(range);
    closeModal();
  };

  return (
    <ModalComponent title="Échéances" showModal={showModal} closeModal={closeModal}>
      <DatePickerComponent title="Début *" value={dateBegin} maxDate={LAST_DATE} onChange={setDateBegin} />
      <DatePickerComponent title="Fin *" value={dateEnd} maxDate={LAST_DATE} onChange={setDateEnd} />
      <View style={styles.buttons}>
        {isReversed && (
          <SpokenText style={styles.error}>
            {"La date d'échéance de début ne peut être supérieure à la date d'échéance de fin"}
          </SpokenText>
        )}
        <DefaultValidateButton
          label="Rechercher"
          disabled={isReversed}
          onPressFn={() =>
            answer({
              dateBegin: formatDate(dateBegin).startOf('day').toDate(),
              dateEnd: formatDate(dateEnd).endOf('day').toDate(),
            })
          }
        />
        {valueDates && (
          <DefaultValidateButton
            label="Effacer ce filtre"
            disabled={false}
            onPressFn={answer}
            styleTouchableOpacity={styles.clear}
          />
        )}
      </View>
    </ModalComponent>
  );
}

const styles = StyleSheet.create({
  buttons: { gap: 10, marginTop: 10 },
  error: { color: COLORS.DANGER_COLOR },
  clear: { backgroundColor: COLORS.WARNING_COLOR },
});
