import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { isUnanswered } from '@/core/answers';
import { COLORS } from '@/core/config/colors';
import { showToast } from '@/core/GenericFunctions';
import type { ScreenProps } from '@/core/navigation/routes';
import { CardItemComponent } from '@/ui/cards/CardItemComponent';
import { CheckboxComponent } from '@/ui/checkbox/CheckboxComponent';
import { Choice } from '@/ui/checkbox/Choice';
import { Glyph, type GlyphName } from '@/ui/icons/Glyph';
import { IconPsActifComponent } from '@/ui/icons/IconPsActifComponent';
import { List } from '@/ui/list/List';
import { commonStyles } from '@/ui/styles/commonStyles';
import { fill, middle, row, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { useUnsavedWork } from '@/ui/submit/useUnsavedWork';
import { usePatientSubmit } from '../patient/useOpenPatient';
import { logged } from '../services/coordinationClient';
import { HabilitationService } from '../services/HabilitationService';
import {
  NO_MARKS,
  onSelectAddOption,
  onSelectAllAdd,
  onSelectAllHabilitate,
  onSelectHabilitateOption,
} from './groupMarks.rules';

/** Chooses which members of a favourite group join the care circle, and which of them get access to the record. */
export function AddUserGroupScreen(props: ScreenProps<'AddUserGroup'>) {
  const members = props.route.params.userGroupMembers ?? [];
  const [marks, setMarks] = useState(NO_MARKS);
  useUnsavedWork(() => marks.added.length > 0);
  const everybody = members.map(({ UserId }) => UserId);
  const inOrder = (ids: readonly number[]) => everybody.filter((id) => ids.includes(id));

  // After a refusal the screen closes too: the care circle then shows what the server has stored.
  const addUserGroupRequest = (patientId: number) =>
    logged(
      'addUserGroup',
      new HabilitationService().CreatePatientUserHabilitations(
        patientId,
        inOrder(marks.added),
        inOrder(marks.habilitated),
      ),
    ).then(
      () => 'Le groupe de favoris a bien été ajouté',
      (error: unknown) => {
        if (isUnanswered(error)) throw error;
        return "Une erreur s'est produite";
      },
    );

  usePatientSubmit(props, {
    addUserGroup: (submit) =>
      submit({
        name: 'addUserGroup',
        confirm: { title: 'Voulez-vous ajouter ce groupe de favoris au cercle de soins ?', option: 'Confirmer' },
        creates: true,
        refreshes: 'habilitationsRefresh',
        send: addUserGroupRequest,
        onDone: showToast,
        closes: true,
      }),
  });

  return (
    <View style={commonStyles.container}>
      <View style={styles.bar}>
        <Toggle
          label="Ajouter tous"
          icon="plus-square"
          isOn={marks.isAllAdded}
          onPress={() => setMarks(onSelectAllAdd(marks, everybody))}
        />
        <Toggle
          label="Habiliter tous"
          icon="check-square"
          isOn={marks.isAllHabilitated}
          disabled={marks.added.length === 0}
          onPress={() => setMarks(onSelectAllHabilitate(marks))}
        />
      </View>
      <List
        items={members}
        getKey={({ UserId }) => String(UserId)}
        renderItem={({ UserId, User }) => (
          <CardItemComponent style={styles.card}>
            <IconPsActifComponent user={User} />
            <Text style={styles.name}>{User?.FullName}</Text>
            <CheckboxComponent
              label={`Ajouter ${User?.FullName ?? ''}`}
              icon="plus"
              iconNotChecked
              width={30}
              checked={marks.added.includes(UserId)}
              onPress={() => setMarks(onSelectAddOption(marks, UserId))}
            />
            <CheckboxComponent
              label={`Habiliter ${User?.FullName ?? ''}`}
              width={30}
              checked={marks.habilitated.includes(UserId)}
              disabled={!marks.added.includes(UserId)}
              onPress={() => setMarks(onSelectHabilitateOption(marks, UserId))}
            />
          </CardItemComponent>
        )}
        texts={{ empty: "Il n'y a rien à afficher." }}
      />
    </View>
  );
}

interface ToggleProps {
  label: string;
  icon: GlyphName;
  isOn: boolean;
  disabled?: boolean;
  onPress: () => void;
}

function Toggle({ icon, ...choice }: ToggleProps) {
  const color = choice.disabled ? 'grey' : COLORS.PRIMARY_DARKER4_COLOR;
  return (
    <Choice role="checkbox" {...choice} style={styles.toggle}>
      <Glyph name={icon} solid={choice.isOn} size={22} color={color} />
      <Text style={[styles.label, { color }]}>{choice.label}</Text>
    </Choice>
  );
}

const styles = StyleSheet.create({
  bar: { ...row, padding: 5, backgroundColor: WHITE },
  toggle: { ...fill, ...row, ...middle, gap: 8, minHeight: TOUCH_SIZE },
  label: { fontSize: 16, fontWeight: '600' },
  card: { ...row, alignItems: 'center', flexGrow: 0, flexBasis: 'auto', gap: 14, margin: 5, padding: 14 },
  name: { ...fill, fontSize: 16 },
});
