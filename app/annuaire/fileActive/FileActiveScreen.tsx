import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { PatientFileActive } from '@/api/v2/PatientsClient.types';
import { buildFeatureToggle } from '@/core/config/appConfig';
import { _isChangePatientHabilitationAvailable, isVorne } from '@/core/config/featureSwitchboard';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { SearchBar } from '@/ui/fields/SearchBar';
import { Glyph } from '@/ui/icons/Glyph';
import type { ListStatus } from '@/ui/list/ListState';
import { ACCENT_COLOR, appStyles } from '@/ui/styles/appStyles';
import { fill, middle, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { PopinTabBar } from '@/ui/tabs/PopinTabBar';
import { TabPages } from '@/ui/tabs/TabPages';
import { setSearchText } from '../patients/fileActiveSlice';
import { choosePatient, createPatient } from './choosePatient';
import { groupByHabilitation } from './fileActive.rules';
import { FollowedPatientList, PatientList } from './PatientList';
import { useFileActive, useRechercheAnnuaire } from './usePatientSources';

// The tabs depend on the build only, not on what the server switches later.
const TABS = (
  [
    [
      'dernierDossiersConsultes',
      'Derniers dossiers consultés',
      buildFeatureToggle.isFileActiveDernierDossiersConsultesTab,
    ],
    ['dateDerniereActivite', 'Par dernière activité', true],
    ['nomUsuel', 'Par nom', true],
    ['distance', 'Par distance', buildFeatureToggle.isFileActiveDistancePatientTab],
  ] as const
).flatMap(([tri, label, isOffered]) => (isOffered ? { key: `tri${tri}` as const, tri, label } : []));

const SEARCH = isVorne ? "Lancer la recherche dans l'annuaire régional" : 'Lancer la recherche';
const CREATE = 'Personne ne correspond à ma recherche, je souhaite créer un patient';

interface FileActiveProps {
  route: { name: string };
  navigation: Pick<ScreenProps<'FileActive'>['navigation'], 'goBack' | 'isFocused'>;
}

export function FileActiveScreen({ route, navigation }: FileActiveProps) {
  const dispatch = useCommonDispatch();
  const searchText = useCommonSelector(({ patientMs }) => patientMs.searchText);
  const [index, setIndex] = useState(1);
  const fileActive = useFileActive();
  const recherche = useCommonSelector(({ patientMs }) => patientMs.recherche);
  const search = useRechercheAnnuaire(navigation);

  const changeText = (text: string) => dispatch(setSearchText(text));
  const select = (patient: PatientFileActive) => {
    // A second tap while the screen closes must not replace the chosen patient.
    if (navigation.isFocused() && dispatch(choosePatient(patient, route.name === 'ChoixPatient'))) navigation.goBack();
  };
  // Before the directory has answered, nobody knows whether the patient exists.
  const isAnswered = recherche?.status === 'ready';
  const isSearching = recherche?.status === 'loading';
  const goOn = () => {
    if (isSearching) return;
    if (!isAnswered) search();
    else if (navigation.isFocused()) dispatch(createPatient());
  };
  const nextStep = isAnswered ? CREATE : SEARCH;

  return (
    <View style={styles.screen}>
      <View style={[appStyles.searchContainer, styles.search]}>
        {searchText !== '' && (
          <Touchable
            label="Effacer la recherche"
            onPress={() => changeText('')}
            style={[appStyles.btnBackSearch, styles.clear]}
          >
            <Glyph name="arrow-left" size={18} color={WHITE} />
          </Touchable>
        )}
        <SearchBar
          autoFocus
          placeholder="Rechercher un patient"
          value={searchText}
          _onChangeText={changeText}
          onSubmitEditing={goOn}
        />
      </View>
      {recherche ? (
        <ResultatsAnnuaire status={recherche.status} refresh={search} onSelectPatient={select} />
      ) : (
        <TabPages
          tabs={TABS}
          index={index}
          onIndexChange={setIndex}
          TabBar={PopinTabBar}
          renderPage={({ tri }) => (
            <FollowedPatientList
              tab={tri}
              status={fileActive.status}
              refresh={fileActive.reload}
              onSelectPatient={select}
            />
          )}
        />
      )}
      {searchText !== '' && (
        <Touchable label={nextStep} disabled={isSearching} onPress={goOn} style={styles.button}>
          <Text style={styles.caption}>{nextStep}</Text>
        </Touchable>
      )}
    </View>
  );
}

interface ResultatsAnnuaireProps {
  status: ListStatus;
  refresh: () => void;
  onSelectPatient: (patient: PatientFileActive) => void;
}

function ResultatsAnnuaire(props: ResultatsAnnuaireProps) {
  const answer = useCommonSelector(({ patientMs }) => patientMs.patientsAnnuaire);
  const refusal = useCommonSelector(({ patientMs }) => patientMs.tooManyResuts);
  const isGrouped = useCommonSelector(_isChangePatientHabilitationAvailable);
  const found = answer.filter((entry) => 'ippr' in entry);

  return (
    <PatientList
      {...props}
      patientsToDisplay={isGrouped ? groupByHabilitation(found) : found}
      emptyText={refusal ?? undefined}
    />
  );
}

const styles = StyleSheet.create({
  screen: { ...fill, backgroundColor: WHITE },
  search: { alignItems: 'center' },
  clear: { height: TOUCH_SIZE },
  button: { ...middle, minHeight: 50, padding: 10, backgroundColor: ACCENT_COLOR },
  caption: { fontWeight: 'bold', textAlign: 'center', textTransform: 'uppercase', color: WHITE },
});
