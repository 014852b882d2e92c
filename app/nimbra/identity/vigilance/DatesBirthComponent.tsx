import { useState } from 'react';
import { Text } from 'react-native';

import { COLORS } from '@/core/config/colors';
import type { Id } from '@/core/ids';
import { IconButton } from '@/ui/buttons/IconButton';
import { InputComponent } from '@/ui/fields/InputComponent';
import { ModalComponent } from '@/ui/overlays/ModalComponent';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { commonStyles } from '@/ui/styles/commonStyles';
import { typeDates } from '../../patient/constants';
import { BirthDateField } from '../blocks/BirthFields';
import { Beside } from '../blocks/formParts';
import type { IdentityForm } from '../blocks/identityForm.rules';

const HELP =
  'Pour les champs âge et année de naissance, une recherche élargie sur +/- une année est effectuée."\n Année minimum 1900.\n Âge max 120 ans.';

const YEAR = { title: 'Année', key: 'YearOfBirth', flag: 'yearOfBirthValid', length: 4 } as const;
const AGE = { title: 'Âge', key: 'Age', flag: 'ageValid', length: 3 } as const;

/** Chooses the criterion of birth in an extended search: a date, a year or an age. */
export function DatesBirthComponent({ form, title }: { form: IdentityForm; title: string }) {
  const { identity, validity, change } = form;
  const [kind, setKind] = useState<Id>('DATE_NAISSANCE');
  const [isHelpShown, setIsHelpShown] = useState(false);
  const clearDates = () => change({ BirthDate: null, YearOfBirth: '', Age: '' });
  const field = kind === 'AGE' ? AGE : YEAR;

  return (
    <>
      <PickerComponent
        label="Critère de naissance"
        listItem={typeDates}
        selectedValue={kind}
        touchableArrow
        returnSelected={(next) => {
          clearDates();
          setKind(next);
        }}
      />
      {kind === 'DATE_NAISSANCE' ? (
        <Beside
          button={
            identity.BirthDate ? (
              <IconButton label="Effacer la date" name="times" color={COLORS.DANGER_COLOR} onPress={clearDates} />
            ) : null
          }
        >
          <BirthDateField form={form} title={title} />
        </Beside>
      ) : (
        <Beside
          button={
            <IconButton
              label="Aide sur l’âge et l’année de naissance"
              name="question-circle"
              color={COLORS.INFO_COLOR}
              onPress={() => setIsHelpShown(true)}
            />
          }
        >
          <InputComponent
            title={field.title}
            value={identity[field.key]}
            kind="number"
            keyboardType="number-pad"
            maxLength={field.length}
            validity={validity[field.flag]}
            onChange={(text) => change({ [field.key]: text })}
          />
        </Beside>
      )}
      <ModalComponent title="Critères de recherche" showModal={isHelpShown} closeModal={() => setIsHelpShown(false)}>
        <Text style={commonStyles.boldTitle}>Information sur les critères et règles de recherche</Text>
        <Text>{HELP}</Text>
      </ModalComponent>
    </>
  );
}
