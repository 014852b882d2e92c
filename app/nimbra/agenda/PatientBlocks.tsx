/*
 * Holds the two display blocks that the read-only card and the editing screens have in common: the
 * patient's details and the form linked to the event. Both work from their props alone and leave
 * changes to the caller.
 */
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { FilterDatePatientSlash, FilterDateTimeFull } from '@/core/dates';
import { RoundButtonFontAwesome5Component } from '@/ui/buttons/RoundButtonFontAwesome5Component';
import { VignettePs } from '@/ui/cards/VignettePs';
import { BLACK, fill, TEXT_GREY, WHITE } from '@/ui/styles/shared';
import type { PatientStep } from '../services/FormService.types';
import type { EventPatientEntry } from './agenda.types';
import { agendaStyles } from './agendaStyles';

/**
 * Birth date, phone and note each disappear when they are missing or empty, but the box and its
 * heading stay.
 */
export function PatientInfos({ patient, note }: { patient: EventPatientEntry; note?: string }) {
  return (
    <View style={styles.box}>
      <Text style={styles.bold}>Informations :</Text>
      {patient.BirthDate ? <Text>Né(e) le {FilterDatePatientSlash(patient.BirthDate)}</Text> : null}
      {patient.MainPhone ? <Text>Téléphone : {patient.MainPhone.Number}</Text> : null}
      {note ? <Text>{note}</Text> : null}
    </View>
  );
}

/** The patient's form that is linked to the event. */
export function LinkedStep({ step, onUnlink }: { step: PatientStep; onUnlink?: () => void }) {
  // The creator can be missing; the vignette then gets undefined names.
  const { Creator, Label, EffectiveDateTime } = step;
  // The unlink button exists only if the caller passes onUnlink. StepField does so, while the
  // read-only card leaves it out and so offers no way to change the link.
  return (
    <View style={[agendaStyles.line, styles.step]}>
      <VignettePs
        firstName={Creator?.FirstName}
        lastName={Creator?.LastName}
        size={40}
        backgroundColor={COLORS.PRIMARY_COLOR}
      />
      <View style={fill}>
        <Text style={styles.bold}>{Label}</Text>
        {EffectiveDateTime ? <Text style={styles.date}>{FilterDateTimeFull(EffectiveDateTime)}</Text> : null}
      </View>
      {onUnlink && (
        <RoundButtonFontAwesome5Component
          label={`Dissocier ${Label}`}
          name="minus"
          size={16}
          color={WHITE}
          backgroundColor={COLORS.DANGER_COLOR}
          onPress={onUnlink}
          style={styles.unlink}
        />
      )}
    </View>
  );
}

/**
 * The box colour is made by adding two hexadecimal digits of opacity to the primary colour: 22 is
 * 34 of 255, about 13 %. This works only while PRIMARY_COLOR is written as # and six digits; a
 * named or rgb() colour would give an invalid string.
 */
const styles = StyleSheet.create({
  box: { gap: 3, margin: 10, padding: 10, borderRadius: 10, backgroundColor: `${COLORS.PRIMARY_COLOR}22` },
  bold: { fontWeight: 'bold', color: BLACK },
  step: { marginVertical: 8 },
  date: { color: TEXT_GREY },
  unlink: { alignSelf: 'center' },
});
