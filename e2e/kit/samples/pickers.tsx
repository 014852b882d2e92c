import { useState } from 'react';
import { Text, View } from 'react-native';

import { DatePickerComponent } from '@/ui/dates/DatePickerComponent';
import { DateTimePickerComponent } from '@/ui/dates/DateTimePickerComponent';
import { InputWithSuggestions } from '@/ui/fields/InputWithSuggestions';
import { BottomSheet } from '@/ui/pickers/BottomSheet';
import { NewPickerComponent } from '@/ui/pickers/NewPickerComponent';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import type { Samples } from './Samples';
import { Trigger } from './Trigger';

const LEVELS = [
  { Value: 0, Label: 'Sans niveau' },
  { Value: 1, Label: 'Niveau 1' },
  { Value: 2, Label: 'Niveau 2, avec un libellé trop long pour tenir sur une seule ligne' },
];
const NUMBERS = [
  { value: 'a', label: '10 200 300' },
  { value: 'b', label: '10 200 400' },
];
const FAR = new Date(2100, 0, 1);

function Pickers() {
  const [level, setLevel] = useState<string | number>('');
  return (
    <>
      <PickerComponent
        label="Niveau de facturation"
        placeholder="Choisir un niveau"
        listItem={LEVELS}
        selectedValue={level}
        returnSelected={setLevel}
      />
      <PickerComponent label="Niveau figé" listItem={LEVELS} selectedValue={1} enabled={false} />
      <Text>{`Niveau : ${JSON.stringify(level)}`}</Text>
    </>
  );
}

function Filters() {
  const [filter, setFilter] = useState<string | number>('');
  const [count, setCount] = useState(0);
  return (
    <>
      <View style={{ height: 70 }}>
        <NewPickerComponent
          label="Filtrer par niveau"
          placeholder="Tous les niveaux"
          listItem={LEVELS}
          selectedValue={filter}
          returnSelected={setFilter}
          canSelectPlaceholder
        />
      </View>
      <View style={{ height: 70 }}>
        <NewPickerComponent
          label="Filtrer par catégorie"
          placeholder={`Écran ouvert ${count} fois`}
          onPress={() => setCount(count + 1)}
        />
      </View>
    </>
  );
}

function Suggestions() {
  const [number, setNumber] = useState('');
  return (
    <InputWithSuggestions
      title="Numéro de facturation"
      displayValue={number}
      returnSelected={setNumber}
      listItem={NUMBERS}
      placeholder="Numéros connus"
    />
  );
}

function Dates() {
  const [birth, setBirth] = useState<Date>();
  const [due, setDue] = useState<Date>(new Date(2024, 5, 3));
  return (
    <>
      <DatePickerComponent title="Date de naissance *" value={birth} onChange={setBirth} />
      <DatePickerComponent title="Échéance" value={due} onChange={setDue} maxDate={FAR} />
      <DatePickerComponent title="Date figée" value={due} disabled />
      <DatePickerComponent title="Date à corriger" validity={false} />
      <Trigger label="Charger une date" onPress={() => setBirth(new Date(1980, 2, 12))} />
    </>
  );
}

function Moments() {
  const [start, setStart] = useState(new Date(2024, 5, 3, 9, 30));
  return (
    <>
      <DateTimePickerComponent label="Début" value={start} onChange={setStart} maxDate={FAR} />
      <DateTimePickerComponent label="Début figé" value={start} disabled />
      <Text>{`Début : ${start.toLocaleString('fr-FR')}`}</Text>
    </>
  );
}

function Sheet() {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  return (
    <>
      <Trigger label="Ouvrir le panneau" onPress={() => setIsOpen(true)} />
      {isOpen && (
        <BottomSheet label="Niveau" onClose={close} onConfirm={close}>
          <Text style={{ textAlign: 'center' }}>La roue du téléphone</Text>
        </BottomSheet>
      )}
    </>
  );
}

export const PICKERS: Samples = {
  title: 'Choix et dates',
  items: {
    PickerComponent: Pickers,
    NewPickerComponent: Filters,
    InputWithSuggestions: Suggestions,
    DatePickerComponent: Dates,
    DateTimePickerComponent: Moments,
    BottomSheet: Sheet,
  },
};
