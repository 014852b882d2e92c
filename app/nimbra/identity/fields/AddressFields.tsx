import type { ReactNode } from 'react';

import { getAddress1, getAddress2, getAddress3 } from '@/core/config/featureSwitchboard';
import { readNames } from '@/core/helpers/typed';
import { InputComponent } from '@/ui/fields/InputComponent';
import type { PatientAddress } from '../../services/AddressService.types';
import { InputCityComponent } from './InputCityComponent';
import { InputCountryComponent } from './InputCountryComponent';
import { isFrance } from './places.rules';

export type AddressValues = Pick<
  PatientAddress,
  'Address1' | 'Address2' | 'Address3' | 'Complement' | 'ZipCode' | 'CodeInsee' | 'City' | 'Country' | 'Comment'
>;

const LINES = ['Address1', 'Address2', 'Address3', 'Complement'] as const;

/** The address as it is sent: with what was typed as it was meant, and what was stored as it is. */
export const readAddress = <Address extends AddressValues>(address: Address, stored?: AddressValues): Address =>
  // A French commune was chosen in a list, not typed.
  readNames(address, isFrance(address.Country) ? LINES : [...LINES, 'City'], stored);

export const NEW_ADDRESS = {
  Address1: '',
  Address2: '',
  Address3: '',
  Complement: '',
  ZipCode: '',
  CodeInsee: '',
  City: '',
  Country: 'France',
  Comment: '',
} satisfies AddressValues;

interface AddressFieldsProps {
  address: AddressValues;
  /** Called with the changed fields only. */
  onChange: (changes: AddressValues) => void;
  disabled?: boolean;
  /** The fields above the city with their titles, if they differ from those of a patient. */
  lines?: readonly (readonly [keyof AddressValues, string])[];
  /** Shown between the country and the comment, for instance the switches for the address's roles. */
  children?: ReactNode;
}

/** The fields of a postal address. Choosing the commune fills in the postcode. */
export function AddressFields({ address, onChange, disabled, lines, children }: AddressFieldsProps) {
  const usualLines = [
    ['Address1', getAddress1()],
    ['Address2', getAddress2()],
    ['Address3', getAddress3()],
    ['Complement', "Complément d'adresse"],
  ] as const;

  return (
    <>
      {(lines ?? usualLines).map(([key, title]) => (
        <InputComponent
          key={key}
          title={title}
          kind="name"
          value={address[key]}
          disabled={disabled}
          onChange={(text) => onChange({ [key]: text })}
        />
      ))}
      {isFrance(address.Country) ? (
        <InputCityComponent
          placeholder="Ville"
          city={{ BirthCity: address.City, BirthCP: address.ZipCode, BirthCodeInsee: address.CodeInsee }}
          disabled={disabled}
          setValue={({ Name, CP, CodeInsee }) => onChange({ City: Name, ZipCode: CP, CodeInsee })}
        />
      ) : (
        <InputComponent
          title="Ville"
          kind="name"
          value={address.City}
          disabled={disabled}
          onChange={(City) => onChange({ City, ZipCode: '', CodeInsee: '' })}
        />
      )}
      <InputCountryComponent
        placeholder="Pays"
        country={{ name: address.Country }}
        disabled={disabled}
        setValue={({ name }) => onChange({ Country: name })}
      />
      {children}
      <InputComponent
        title="Commentaire"
        numberOfLines={5}
        value={address.Comment}
        disabled={disabled}
        onChange={(Comment) => onChange({ Comment })}
      />
    </>
  );
}
