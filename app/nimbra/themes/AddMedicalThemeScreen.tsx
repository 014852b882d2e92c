import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { useCommonDispatch } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { InfoBlocComponent, TypeInfoBloc } from '@/ui/cards/InfoBlocComponent';
import { Glyph } from '@/ui/icons/Glyph';
import { LoadedList } from '@/ui/load/LoadedList';
import { commonStyles } from '@/ui/styles/commonStyles';
import { BLACK, fill, row, WHITE } from '@/ui/styles/shared';
import { getGlyph } from '../patient/getGlyph';
import { reloadChangedPatient } from '../patient/patientActions';
import { useOpenPatient, usePatientLoad, usePatientSubmit } from '../patient/useOpenPatient';
import { MedicalThemesService } from '../services/MedicalThemesService';
import type { MedicalTheme } from '../services/MedicalThemesService.types';

const themes = new MedicalThemesService();

/** Adds a theme to the open record. */
export function AddMedicalThemeScreen() {
  const dispatch = useCommonDispatch();
  const patient = useOpenPatient();
  const { submit } = usePatientSubmit();
  const load = usePatientLoad({
    name: 'getInactiveMedicalThemes',
    ask: async (patientId) => (await themes.getInactiveMedicalThemes(patientId)).data,
  });

  const link = ({ Id, Label }: MedicalTheme) =>
    submit({
      name: 'addMedicalTheme',
      confirm: {
        title: `Voulez-vous ajouter le thème ${Label ?? ''} au dossier de ${patient?.FullName ?? ''} ?`,
        option: 'Confirmer',
      },
      send: (patientId) => themes.addMedicalTheme(patientId, Id),
      // The patient's row and the list of his forms show his themes too.
      refreshes: [
        load.reload,
        'patientRefresh',
        'formsRefresh',
        (isDone) => patient && void dispatch(reloadChangedPatient(patient.Id, isDone)),
      ],
      success: 'La thématique a bien été ajoutée',
      closes: true,
    });

  return (
    <View style={commonStyles.container}>
      <InfoBlocComponent
        type={TypeInfoBloc.CUSTOM}
        text="Vous vous apprêtez à lier une nouvelle thématique au patient"
        backgroundColor={COLORS.WARNING_COLOR}
        textColor={BLACK}
        style={styles.banner}
      />
      <LoadedList
        load={load}
        items={load.value ?? []}
        getKey={({ Id }) => String(Id)}
        renderItem={(theme) => (
          <Touchable label={theme.Label ?? ''} onPress={() => void link(theme)} style={styles.line}>
            <Glyph name={getGlyph(theme.Icon)} size={25} color={theme.Color ?? BLACK} style={styles.icon} />
            <Text style={styles.label}>{theme.Label}</Text>
          </Touchable>
        )}
        texts={{ empty: 'Le patient est déjà lié à toutes les thématiques.' }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { margin: 10 },
  line: {
    ...row,
    alignItems: 'center',
    padding: 15,
    borderBottomWidth: 1,
    borderBottomColor: '#E5E5E5',
    backgroundColor: WHITE,
  },
  icon: { width: 45 },
  label: { ...fill, fontSize: 16, color: BLACK },
});
