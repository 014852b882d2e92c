import { useState } from 'react';
import { Text, View } from 'react-native';

import { CheckBoxState } from '@/ui/checkbox/CheckBoxState';
import { CheckboxAndText } from '@/ui/checkbox/CheckboxAndText';
import { CheckboxComponent } from '@/ui/checkbox/CheckboxComponent';
import { SmallPickerComponent } from '@/ui/pickers/SmallPickerComponent';
import type { Samples } from './Samples';

const NEXT = {
  [CheckBoxState.Unchecked]: CheckBoxState.Intermediary,
  [CheckBoxState.Intermediary]: CheckBoxState.Checked,
  [CheckBoxState.Checked]: CheckBoxState.Unchecked,
};

function Terms() {
  const [state, setState] = useState<CheckBoxState>(CheckBoxState.Unchecked);
  return (
    <CheckboxAndText state={state} onPress={() => setState(NEXT[state])} accessibilityLabel="J’accepte les conditions">
      <Text>
        En cochant cette case, je reconnais avoir lu les conditions générales d’utilisation et les accepter sans
        réserve.
      </Text>
    </CheckboxAndText>
  );
}

function Boxes() {
  const [isOn, setIsOn] = useState(true);
  const common = { checked: isOn, onPress: () => setIsOn(!isOn) };
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 28, padding: 8 }}>
      <CheckboxComponent {...common} label="Lundi" />
      <CheckboxComponent {...common} label="Mardi" rounded width={30} />
      <CheckboxComponent {...common} label="Ajouter" width={30} icon="plus" iconNotChecked />
      <CheckboxComponent {...common} label="Jeudi" disabled />
    </View>
  );
}

const LEVELS = [
  { value: 1, label: 'Information' },
  { value: 2, label: 'Mineure', color: '#4dbd74' },
  { value: 3, label: 'Haute', color: '#e08a00' },
];
const ROLES = [
  { value: true, label: 'Propriétaire' },
  { value: false, label: 'Membre' },
];

function SmallPickers() {
  const [level, setLevel] = useState(2);
  const [isOwner, setIsOwner] = useState(false);
  return (
    <View style={{ gap: 12 }}>
      <SmallPickerComponent
        label="Importance"
        list={LEVELS}
        selectedValue={level}
        onChangeValue={({ value }) => setLevel(value)}
      />
      <SmallPickerComponent
        title="Rôle"
        list={ROLES}
        selectedValue={isOwner}
        onChangeValue={({ value }) => setIsOwner(value)}
      />
    </View>
  );
}

export const CHOICES: Samples = {
  title: 'Choix',
  items: { CheckboxAndText: Terms, CheckboxComponent: Boxes, SmallPickerComponent: SmallPickers },
};
