import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { getFormLabel, getFormLabelPlural } from '@/core/config/featureSwitchboard';
import { LoadedList } from '@/ui/load/LoadedList';
import { NewPickerComponent } from '@/ui/pickers/NewPickerComponent';
import { setPatientForms } from '../patient/patientSlice';
import { useOpenPatient, usePatientLoad } from '../patient/useOpenPatient';
import { getFormSource } from './formSources';
import { QuestionnaireLineComponent } from './QuestionnaireLineComponent';
import { groupByTheme } from './themes.rules';

async function askForms(patientId: number) {
  const source = getFormSource();
  const [forms, themes] = await Promise.all([source.list(patientId), source.listThemes(patientId)]);
  return { forms: forms.map((form) => ({ PatientId: patientId, ...form })).reverse(), themes };
}

/** Lists the forms of the open patient; without network, those that are saved on the device. */
export function QuestionnairesComponent() {
  const patient = useOpenPatient();
  const load = usePatientLoad({
    name: 'getPatientForms',
    ask: askForms,
    storeWith: ({ forms }) => setPatientForms(forms),
    refreshOn: 'formsRefresh',
    worksOffline: true,
  });
  const [theme, setTheme] = useState('');

  const { forms = [], themes = [] } = load.value ?? {};
  const groups = groupByTheme(forms, themes);

  return (
    <>
      {patient?.ActiveMedicalThemes && (
        <NewPickerComponent
          label="Thème médical"
          placeholder={`Tous les ${getFormLabelPlural()}`}
          canSelectPlaceholder
          listItem={[...groups].map(([label, group]) => ({ Label: `${label} (${group.length})`, Value: label }))}
          selectedValue={theme}
          returnSelected={(label) => setTheme(label === theme ? '' : String(label))}
          width="95%"
          style={styles.filter}
        />
      )}
      <LoadedList
        load={load}
        items={(theme && groups.get(theme)) || forms}
        getKey={({ Id }) => String(Id)}
        renderItem={(form) => <QuestionnaireLineComponent type={form} />}
        texts={{ empty: `Aucun ${getFormLabel().toLowerCase()} à afficher` }}
        contentContainerStyle={styles.content}
      />
    </>
  );
}

const styles = StyleSheet.create({
  filter: { position: 'relative' },
  // Leaves room below the last card, so that it can be scrolled above the floating button.
  content: { paddingBottom: 80 },
});
