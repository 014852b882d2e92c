import type { ReactNode } from 'react';

import { DatePickerComponent } from '@/ui/dates/DatePickerComponent';
import { InputComponent } from '@/ui/fields/InputComponent';
import { InputCityComponent } from '../fields/InputCityComponent';
import { InputCountryComponent } from '../fields/InputCountryComponent';
import { isFrance } from '../fields/places.rules';
import { describeBirthDate, type IdentityForm } from './identityForm.rules';

export function BirthDateField({ form, title = 'Date de naissance *' }: { form: IdentityForm; title?: string }) {
  const { identity, validity, change, isLocked } = form;
  return (
    <DatePickerComponent
      title={title}
      value={identity.BirthDate}
      customStringDisplayed={describeBirthDate(identity.BirthDate)}
      validity={validity.birthDateValid}
      disabled={isLocked}
      onChange={(BirthDate) => change({ BirthDate })}
    />
  );
}

interface BirthPlaceFieldsProps {
  form: IdentityForm;
  countryTitle?: string;
  communeTitle?: string;
  /** For a search: the fields are never marked as wrong, and there is none for a commune abroad. */
  isOptional?: boolean;
  /** Whether the commune can be searched only once the birth date is known. */
  needsDate?: boolean;
  /** Shown above the field of a French commune. */
  notice?: ReactNode;
}

export function BirthPlaceFields(props: BirthPlaceFieldsProps) {
  const { form, countryTitle = 'Pays de naissance *', communeTitle = 'Commune de naissance *', isOptional } = props;
  const { identity, validity, change, isLocked } = form;
  const isInFrance = isFrance(identity.BirthCountry);
  const waitsForDate = props.needsDate && !identity.BirthDate;

  return (
    <>
      <InputCountryComponent
        placeholder={countryTitle}
        country={{ name: identity.BirthCountry, codeInsee: identity.BirthCodeInsee }}
        leftIcon
        valid={isOptional || (validity.naissanceValid && validity.birthCityValid)}
        disabled={isLocked}
        setValue={({ name, codeInsee }) =>
          change({ BirthCountry: name, BirthCodeInsee: codeInsee, BirthCity: '', BirthCP: '' })
        }
      />
      {isInFrance && props.notice}
      {isInFrance && (
        <InputCityComponent
          placeholder={communeTitle}
          city={identity}
          birthDate={identity.BirthDate}
          withDate
          isBirthCity
          leftIcon
          valid={isOptional || validity.birthCityValid}
          disabled={isLocked || waitsForDate}
          infoText={waitsForDate ? "Veuillez d'abord saisir une date de naissance" : undefined}
          setValue={({ Name, CP, CodeInsee }) => change({ BirthCity: Name, BirthCP: CP, BirthCodeInsee: CodeInsee })}
        />
      )}
      {!isInFrance && !isOptional && (
        <InputComponent
          title="Commune de naissance"
          kind="name"
          leftIcon="building"
          value={identity.BirthCity}
          disabled={isLocked}
          onChange={(BirthCity) => change({ BirthCity })}
        />
      )}
    </>
  );
}
