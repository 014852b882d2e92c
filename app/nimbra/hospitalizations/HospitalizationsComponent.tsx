import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Id } from '@/core/ids';
import { useCommonSelector } from '@/core/store/hooks';
import { LoadedList } from '@/ui/load/LoadedList';
import { NewPickerComponent } from '@/ui/pickers/NewPickerComponent';
import { fill } from '@/ui/styles/shared';
import { hospitalizationPicker } from '../patient/constants';
import { setPatientHospitalizations } from '../patient/patientSlice';
import { usePatientLoad } from '../patient/useOpenPatient';
import { HospitalizationsService } from '../services/HospitalizationsService';
import { HospitalizationsLineComponent } from './HospitalizationsLineComponent';
import { getStayState } from './stay.rules';

const TEXTS = { empty: "Il n'y a rien à afficher.", failed: 'Les hospitalisations n’ont pas pu être chargées.' };

/** The record's tab of hospital stays. */
export function HospitalizationsComponent() {
  const stays = useCommonSelector(({ patient }) => patient.patientHospitalizations);
  const load = usePatientLoad({
    name: 'getHospitalizations',
    ask: async (patientId) => (await new HospitalizationsService().GetHospitalizations(patientId)).data,
    storeWith: setPatientHospitalizations,
    refreshOn: 'hospitalizationsRefresh',
  });

  // Each new answer resets the filter, so that all stays are shown.
  const [filter, setFilter] = useState<{ answer?: unknown; state: Id }>({ state: '' });
  const state = filter.answer === load.value ? filter.state : '';

  return (
    <View style={fill}>
      {!load.isOffline && (
        <NewPickerComponent
          label="Filtrer les hospitalisations"
          placeholder="Toutes les hospitalisations"
          canSelectPlaceholder
          listItem={hospitalizationPicker}
          selectedValue={state}
          returnSelected={(chosen) => setFilter({ answer: load.value, state: chosen })}
          style={styles.picker}
        />
      )}
      <LoadedList
        load={load}
        items={stays.filter((stay) => !state || getStayState(stay) === state)}
        getKey={(stay) => String(stay.Id)}
        renderItem={(stay) => <HospitalizationsLineComponent hospit={stay} />}
        texts={TEXTS}
        contentContainerStyle={styles.cards}
      />
    </View>
  );
}

const styles = StyleSheet.create({ picker: { position: 'relative' }, cards: { paddingBottom: 90 } });
