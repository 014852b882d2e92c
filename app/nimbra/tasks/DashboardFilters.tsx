import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { RoundButtonFontAwesome5Component } from '@/ui/buttons/RoundButtonFontAwesome5Component';
import { Touchable } from '@/ui/buttons/Touchable';
import { DefaultValidateButton } from '@/ui/fields/DefaultValidateButton';
import { Glyph, type GlyphName } from '@/ui/icons/Glyph';
import { ModalComponent } from '@/ui/overlays/ModalComponent';
import { BLACK, BORDER_GREY, fill, middle, row, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { byIdentity, pickPatients } from '../directory/pickPatients';
import type { Patient } from '../services/PatientService.types';
import { AlertPickerTwoDatesComponent } from './AlertPickerTwoDatesComponent';
import type { DateRange } from './taskLists.rules';

export function PatientsFilter({ patients, onChange }: { patients: Patient[]; onChange: (to: Patient[]) => void }) {
  // The patients being chosen, while their dialog is open.
  const [pending, setPending] = useState<Patient[]>();

  const search = (kept: Patient[]) => {
    setPending(undefined);
    pickPatients({
      by: byIdentity(),
      alreadySelectedList: kept,
      canSendEmptyList: true,
      onChosen: onChange,
    });
  };

  return (
    <>
      <FilterButton
        text={`${patients.length} Patient(s)`}
        icons={['user']}
        isOn={patients.length > 0}
        onPress={() => (patients.length > 0 ? setPending(patients) : search([]))}
      />
      {pending && (
        <ModalComponent title="Patient(s)" showModal closeModal={() => setPending(undefined)}>
          {pending.map((patient) => (
            <View key={patient.Id} style={styles.patient}>
              <Text style={[styles.text, fill]}>{patient.FullName}</Text>
              <RoundButtonFontAwesome5Component
                label={`Retirer ${patient.FullName}`}
                name="trash"
                size={22}
                color={COLORS.DANGER_COLOR}
                onPress={() => setPending(pending.filter((one) => one !== patient))}
              />
            </View>
          ))}
          <View style={styles.buttons}>
            <DefaultValidateButton label="Ajouter patient" disabled={false} onPressFn={() => search(pending)} />
            <DefaultValidateButton
              label={pending.length > 0 ? 'Rechercher' : 'Désactiver filtre'}
              disabled={false}
              onPressFn={() => {
                onChange(pending);
                setPending(undefined);
              }}
            />
          </View>
        </ModalComponent>
      )}
    </>
  );
}

export function DatesFilter({ range, onChange }: { range?: DateRange; onChange: (to?: DateRange) => void }) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <FilterButton
        text="Dates"
        icons={['calendar-alt', 'long-arrow-alt-right', 'calendar-alt']}
        isOn={range !== undefined}
        onPress={() => setIsOpen(true)}
      />
      <AlertPickerTwoDatesComponent
        showModal={isOpen}
        closeModal={() => setIsOpen(false)}
        valueDates={range}
        returnValue={onChange}
      />
    </>
  );
}

interface FilterButtonProps {
  text: string;
  icons: GlyphName[];
  isOn: boolean;
  onPress: () => void;
}

function FilterButton({ text, icons, isOn, onPress }: FilterButtonProps) {
  return (
    <Touchable
      label={isOn ? `${text}, filtre actif` : text}
      onPress={onPress}
      style={[styles.filter, isOn && styles.on]}
    >
      {icons.map((name, index) => (
        <Glyph key={index} name={name} size={14} color={BLACK} />
      ))}
      <Text style={styles.text}>{text}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  filter: {
    ...fill,
    ...row,
    ...middle,
    gap: 5,
    minHeight: TOUCH_SIZE,
    borderWidth: 1,
    borderColor: BORDER_GREY,
    borderRadius: 10,
    backgroundColor: WHITE,
  },
  on: { backgroundColor: '#afa' },
  text: { fontSize: 15, color: BLACK },
  patient: { ...row, alignItems: 'center' },
  buttons: { gap: 10, marginTop: 10 },
});
