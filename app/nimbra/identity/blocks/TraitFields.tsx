import type { ReactNode } from 'react';

import { COLORS } from '@/core/config/colors';
import { isCreationPatientCopyNames, isEditPatientNamesNoDigits } from '@/core/config/featureSwitchboard';
import { IconButton } from '@/ui/buttons/IconButton';
import { InputComponent } from '@/ui/fields/InputComponent';
import { useRights } from '../../user/rights';
import { BirthDateField, BirthPlaceFields } from './BirthFields';
import { Beside, FormButton } from './formParts';
import { handleNamesEditing, type IdentityForm } from './identityForm.rules';
import { NirField } from './NirField';
import { SexePickerComponent } from './SexePickerComponent';

export const getNameError = () =>
  `Ce champ ne doit contenir que des lettres${isEditPatientNamesNoDigits() ? '' : ' et chiffres'} sans caractère diacritique (accents...)`;

const NAMES = [
  { key: 'BirthLastName', title: 'Nom de naissance *', flag: 'birthLastNameValid', length: 100, isStrict: true },
  { key: 'LastName', title: 'Nom utilisé', flag: 'lastNameValid', length: 100, isStrict: false },
  {
    key: 'BirthFirstName',
    title: '1er prénom de naissance *',
    flag: 'birthFirstNameValid',
    length: 100,
    isStrict: true,
  },
  {
    key: 'BirthFirstNameList',
    title: 'Liste des prénoms de naissance',
    flag: 'birthFirstNameListValid',
    length: 250,
    isStrict: true,
  },
  { key: 'FirstName', title: 'Prénom utilisé', flag: 'firstNameValid', length: 100, isStrict: false },
] as const;

interface TraitFieldsProps {
  form: IdentityForm;
  onUnlock: () => void;
  isNew?: boolean;
  communeTitle?: string;
  communeNotice?: ReactNode;
}

/** The fields of a whole identity, from the names to the health-insurance number. */
export function TraitFields({ form, onUnlock, isNew, communeTitle, communeNotice }: TraitFieldsProps) {
  const { identity, validity, change, isLocked } = form;
  const can = useRights();

  return (
    <>
      {NAMES.map(({ key, title, flag, length, isStrict }) => (
        <Beside
          key={key}
          button={
            identity[key] &&
            isCreationPatientCopyNames() && (
              <IconButton
                label={`Copier : ${title}`}
                name="copy"
                color={COLORS.PRIMARY_COLOR}
                onPress={() => change(handleNamesEditing(identity, key, isLocked))}
              />
            )
          }
        >
          <InputComponent
            title={title}
            value={identity[key]}
            kind="name"
            maxLength={length}
            validity={validity[flag]}
            errorMessage={identity[key] ? getNameError() : undefined}
            disabled={isLocked && isStrict}
            onChange={(name) => change({ [key]: name })}
          />
        </Beside>
      ))}
      <BirthDateField form={form} />
      <SexePickerComponent
        title="Sexe *"
        value={identity.Sexe}
        valid={validity.sexValid}
        disabled={isLocked}
        onChange={(Sexe) => change({ Sexe })}
      />
      <BirthPlaceFields form={form} communeTitle={communeTitle} notice={communeNotice} />
      <InputComponent
        title="Rang gémellaire"
        value={String(identity.TwinRank ?? '')}
        kind="number"
        keyboardType="phone-pad"
        maxLength={1}
        validity={validity.twinRankValid}
        errorMessage="Le rang gémellaire doit être un nombre entier positif"
        onChange={(TwinRank) => change({ TwinRank })}
      />
      <NirField form={form} isNew={isNew} />
      {isLocked && can.user('CanModifyStrictFeatures') && (
        <FormButton label="Modifier les traits stricts" onPress={onUnlock} />
      )}
    </>
  );
}

export function EmailField({ form: { identity, validity, change } }: { form: IdentityForm }) {
  return (
    <InputComponent
      title="Email"
      value={identity.Email}
      kind="email"
      validity={validity.emailValid}
      errorMessage="Veuillez fournir une adresse électronique valide"
      onChange={(Email) => change({ Email })}
    />
  );
}
