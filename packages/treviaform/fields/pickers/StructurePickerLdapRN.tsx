import { useState } from 'react';
import { View } from 'react-native';

import { asList, asRecords, parseJson, type Source } from '../../base/records';
import { Button, OfflineNote } from '../../look/controls';
import { mapStructuresFromJSON } from '../../services/structures';
import { useEngine, useHasConnection } from '../../store/engineStore';
import { enter, type FieldProps } from '../fieldProps';
import { useStoredList } from '../useStoredList';
import { PickedRow, PickerScreen } from './pickerParts';
import { SearchModalStructurePickerLdap, SearchModalStructurePickerLocal } from './searchModals';
import { usePicking } from './usePicking';

const TITLE = 'Rechercher une structure';

export function StructurePickerLdapRN(props: FieldProps) {
  const { field, state, label } = props;
  const hasConnection = useHasConnection();
  const hasLocal = useEngine(({ services }) => services.isLocalStructureInSearch === true);
  const hasExternal = useEngine(({ services }) => services.isExternalStructureInSearch === true);
  const [chosenMode, setChosenMode] = useState<'local' | 'external'>();
  const { items, unreadable } = useStoredList(props, mapStructuresFromJSON);

  // The records as they are stored: a structure from the local search keeps all its fields while this field is shown.
  const structures = unreadable ? [{ label: unreadable }] : asRecords(asList(parseJson(state.currentValue)));
  const write = (next: Source[]) => enter(field, JSON.stringify(next), 'StructurePickerLdapRN');
  const { picking, isOpen, open, close } = usePicking(field, (records) => write([...structures, ...records]));

  const hasBoth = hasLocal && hasExternal;
  const choose = (mode: typeof chosenMode) => {
    if (mode !== chosenMode) picking.setSelection([]);
    setChosenMode(mode);
  };

  return (
    <View>
      {!state.isReadOnly && !(picking.isUnique && structures.length > 0) && (
        <Button text={TITLE} of={label} disabled={!hasConnection} onPress={open} />
      )}
      {(unreadable ? structures : items).map((structure, index) => (
        <PickedRow
          key={index}
          lines={[structure.label, structure.address]}
          onDelete={state.isReadOnly ? undefined : () => write(structures.filter((_, other) => other !== index))}
        />
      ))}
      <OfflineNote />
      {isOpen && (
        <PickerScreen title={TITLE} onClose={close}>
          {hasBoth && <Button text="Recherche Locale" onPress={() => choose('local')} />}
          {(hasBoth ? chosenMode === 'local' : hasLocal) && <SearchModalStructurePickerLocal picking={picking} />}
          {hasBoth && <Button text="Recherche Annuaire" onPress={() => choose('external')} />}
          {(hasBoth ? chosenMode === 'external' : hasExternal) && <SearchModalStructurePickerLdap picking={picking} />}
        </PickerScreen>
      )}
    </View>
  );
}
