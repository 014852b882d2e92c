import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Touchable } from '@/ui/buttons/Touchable';
import { InfoBlocComponent, TypeInfoBloc } from '@/ui/cards/InfoBlocComponent';
import { Glyph } from '@/ui/icons/Glyph';
import { IconPsActifComponent } from '@/ui/icons/IconPsActifComponent';
import { openSelectableList } from '@/ui/list/openSelectableList';
import { SmallPickerComponent } from '@/ui/pickers/SmallPickerComponent';
import { BLACK, fill, row, TOUCH_SIZE } from '@/ui/styles/shared';
import { partageOptions } from '../patient/constants';
import type { ShareStatus } from '../services/AttachmentService.types';
import type { SharedPerson } from './sharing.rules';

interface SharingBlockProps {
  /** Shown beside the modes. */
  title?: string;
  mode: ShareStatus;
  onModeChange: (mode: ShareStatus) => void;
  canBePrivate?: boolean;
  /** The people who can be chosen. */
  candidates: readonly SharedPerson[];
  people: readonly SharedPerson[];
  onPeopleChange: (people: SharedPerson[]) => void;
  /** Asks for the people who can be chosen again, when their list is pulled down. */
  reloadCandidates?: () => Promise<SharedPerson[]>;
  /** Called before the list of people opens, for instance to close a dialog that would cover it. */
  onOpenList?: () => void;
  /** The help text for the modes; none by default. */
  help?: 'infosDocuments' | 'infosFormulaires';
  disabled?: boolean;
}

/** Chooses who may see a form, a document or a note: a mode and, for "Partagé", the professionals. */
export function SharingBlock(props: SharingBlockProps) {
  const { title, mode, onModeChange, canBePrivate = true, candidates, people, help, disabled } = props;
  const options = partageOptions.filter(({ value }) => canBePrivate || value !== 'Privé');
  const helpText = help && partageOptions.find(({ value }) => value === mode)?.[help];

  const openList = () => {
    props.onOpenList?.();
    openSelectableList({
      title: 'Liste des PS',
      listToDisplay: candidates,
      searchFunction: props.reloadCandidates,
      alreadySelectedList: people,
      multiselect: true,
      canSendEmptyList: true,
      leftIcon: ({ User }) => <IconPsActifComponent user={User} />,
      validateFunction: props.onPeopleChange,
    });
  };

  return (
    <View style={styles.block}>
      <SmallPickerComponent
        {...(title ? { title } : { label: 'Partage', style: styles.alone })}
        list={options}
        selectedValue={mode}
        disabled={disabled}
        onChangeValue={({ value }) => onModeChange(value)}
      />
      {mode === 'Partagé' && (
        <View style={styles.people}>
          <Touchable label="Liste des PS *" disabled={disabled} onPress={openList} style={styles.opener}>
            <Text style={styles.title}>Liste des PS *</Text>
            <Glyph name="chevron-right" size={18} color={COLORS.PRIMARY_COLOR} />
          </Touchable>
          {people.map(({ Id, Name }) => (
            <Text key={Id} style={styles.name}>
              {Name}
            </Text>
          ))}
        </View>
      )}
      {helpText && <InfoBlocComponent type={TypeInfoBloc.INFO} text={helpText} />}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 10 },
  alone: { justifyContent: 'center' },
  people: { marginHorizontal: 10 },
  opener: { ...row, alignItems: 'center', minHeight: TOUCH_SIZE },
  title: { ...fill, fontSize: 16, color: BLACK },
  name: { marginLeft: 10, paddingVertical: 2, color: BLACK },
});
