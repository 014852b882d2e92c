import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { type Id, isSameId } from '@/core/ids';
import { useCommonSelector } from '@/core/store/hooks';
import { IconButton } from '@/ui/buttons/IconButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { ModalComponent } from '@/ui/overlays/ModalComponent';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { BLACK, fill, middle, PALE_GREY, row, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import type { UserSearchFilter } from '../services/SearchService.types';
import { FilterFields, FilterInput } from './FilterFields';
import { convertWebFilterToMobile, type FilterQuery, type Filters, toCriteria } from './filters.rules';
import { useFilterOptions } from './useFilterOptions';
import { useSavedFilters } from './useSavedFilters';

interface SearchFilterProps {
  showSearch: boolean;
  /** Closes the dialog. */
  showSearchView: () => void;
  searchPatient: (criteria?: FilterQuery) => void;
}

const TITLE = 'Rechercher un patient';

/** The filter dialog of the patient list. It stays mounted while hidden, and starts the list's first search. */
export function SearchFilterComponent({ showSearch, showSearchView, searchPatient }: SearchFilterProps) {
  const userId = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.idTechPs ?? '');
  const { options, retry } = useFilterOptions(userId);
  const [form, setForm] = useState(convertWebFilterToMobile());
  const [selectedId, setSelectedId] = useState<Id>('');
  const [displaySettings, setDisplaySettings] = useState(false);
  const [displayMoreOptions, setDisplayMoreOptions] = useState(false);
  const [showNewFilterName, setShowNewFilterName] = useState(false);
  const [newFilterName, setNewFilterName] = useState('');

  const changeForm = (changes: Partial<Filters>) => setForm((last) => ({ ...last, ...changes }));
  const selectFilter = (filter?: UserSearchFilter): Filters => {
    const fields = convertWebFilterToMobile(filter?.Content);
    setSelectedId(filter?.Id ?? '');
    changeForm(fields);
    return fields;
  };
  const saved = useSavedFilters(userId, (byDefault) => searchPatient(byDefault && toCriteria(selectFilter(byDefault))));
  const findFilter = (id: Id) => saved.filters.find((filter) => isSameId(filter.Id, id));

  const onValidate = (fields: Filters) => {
    searchPatient(toCriteria(fields));
    showSearchView();
  };
  const resetFilters = () => onValidate(selectFilter());
  const createFilter = async () => {
    if (!(await saved.createFilter(form, newFilterName))) return;
    setNewFilterName('');
    setShowNewFilterName(false);
  };

  const toggles = [
    ['Gérer les filtres', 'cog', displaySettings, setDisplaySettings],
    ['Nouveau filtre', 'save', showNewFilterName, setShowNewFilterName],
    ['Plus de critères', 'plus', displayMoreOptions, setDisplayMoreOptions],
  ] as const;

  return (
    <ModalComponent label={TITLE} showModal={showSearch} closeModal={showSearchView} ignoresTouchBeside>
      <View style={styles.header}>
        <Text role="heading" style={styles.title}>
          {TITLE}
        </Text>
        <View style={row}>
          {toggles.map(([label, glyph, isOn, set]) => (
            <IconButton
              key={glyph}
              label={label}
              name={glyph}
              aria-expanded={isOn}
              onPress={() => set(!isOn)}
              style={isOn && styles.grey}
            />
          ))}
          <IconButton label="Fermer" name="times" color={COLORS.DANGER_COLOR} onPress={showSearchView} />
        </View>
      </View>

      {showNewFilterName && (
        <View style={styles.line}>
          <View style={fill}>
            <FilterInput
              label="Nom du nouveau filtre"
              returnKeyType="send"
              value={newFilterName}
              onChangeText={setNewFilterName}
              onSubmitEditing={() => void createFilter()}
            />
          </View>
          <IconButton
            label="Enregistrer le filtre"
            name="chevron-right"
            disabled={newFilterName === ''}
            onPress={() => void createFilter()}
          />
        </View>
      )}

      {displaySettings && (
        <View style={[styles.grey, styles.panel]}>
          {saved.hasFailed && <RetryNotice text="Les filtres n’ont pas pu être chargés." onRetry={saved.reload} />}
          <PickerComponent
            label="Filtres enregistrés"
            placeholder="Filtres enregistrés"
            listItem={saved.filters.map(({ Id, Name }) => ({ Label: Name ?? '', Value: Id }))}
            selectedValue={selectedId}
            returnSelected={(id) => selectFilter(findFilter(id))}
            canSelectPlaceholder
            touchableArrow
            width="95%"
          />
          <View style={styles.buttons}>
            <IconButton
              label="Supprimer le filtre"
              name="trash"
              color={WHITE}
              onPress={() => saved.deleteFilter(findFilter(selectedId))}
              style={[styles.button, styles.danger]}
            />
            <IconButton
              label="Utiliser par défaut"
              name="star"
              color={WHITE}
              onPress={() => saved.setAsDefaultFilter(findFilter(selectedId))}
              style={styles.button}
            />
            <IconButton
              label="Appliquer le filtre"
              name="filter"
              color={WHITE}
              onPress={() => onValidate(form)}
              style={styles.button}
            />
          </View>
        </View>
      )}

      {displayMoreOptions && retry && <RetryNotice text="Certains choix n’ont pas pu être chargés." onRetry={retry} />}
      <FilterFields form={form} onChange={changeForm} options={options} displayMoreOptions={displayMoreOptions} />

      <View style={styles.buttons}>
        <TextButton label="Réinitialiser les filtres" onPress={resetFilters} />
        <TextButton label="Lancer la recherche" onPress={() => onValidate(form)} />
      </View>
    </ModalComponent>
  );
}

function TextButton({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <Touchable label={label} onPress={onPress} style={styles.button}>
      <Text style={styles.caption}>{label}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  line: { ...row, alignItems: 'center' },
  // On a narrow phone the buttons have a line of their own.
  header: { ...row, flexWrap: 'wrap', alignItems: 'center', justifyContent: 'flex-end' },
  title: { flexGrow: 1, flexShrink: 1, flexBasis: 100, fontSize: 18, fontWeight: 'bold', color: BLACK },
  grey: { backgroundColor: PALE_GREY },
  panel: { marginVertical: 8, padding: 8, borderRadius: 6 },
  buttons: { ...row, gap: 10, marginTop: 10 },
  button: {
    ...fill,
    ...middle,
    minHeight: TOUCH_SIZE,
    padding: 6,
    borderRadius: 6,
    backgroundColor: COLORS.PRIMARY_COLOR,
  },
  danger: { backgroundColor: COLORS.DANGER_COLOR },
  caption: { textAlign: 'center', color: WHITE },
});
