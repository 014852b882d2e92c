import { NavigationService } from '@/core/navigation/NavigationService';
import type { PatientAddress } from '../../services/AddressService.types';
import type { DraftPhone } from '../../services/CreatePatientService.types';
import { Caption } from '../blocks/formParts';
import { AddressLines, PhoneLines } from '../contacts/ContactLines';

interface PhonesAddressProps {
  address: Partial<PatientAddress>[];
  phoneNumbers: DraftPhone[];
  setAddress: (addresses: Partial<PatientAddress>[]) => void;
  setPhoneNumber: (phones: DraftPhone[]) => void;
}

const replace = <Item,>(list: Item[], index: number, ...by: Item[]) => [
  ...list.slice(0, index),
  ...by,
  ...list.slice(index + 1),
];

/** The addresses and phones of a patient who is being created. They are sent together with him. */
export function PhonesAddressComponent({ address, phoneNumbers, setAddress, setPhoneNumber }: PhonesAddressProps) {
  const openAddress = (adress: Partial<PatientAddress>, index: number) =>
    NavigationService.push({
      name: 'ChangeAdress',
      params: {
        modify: true,
        local: true,
        adress,
        updateAddress: (changed) => setAddress(replace(address, index, changed)),
        deleteLocalAddress: () => setAddress(replace(address, index)),
      },
    });
  const openPhone = (phone: DraftPhone, index: number) =>
    NavigationService.push({
      name: 'ChangePhone',
      params: {
        modify: true,
        local: true,
        phone,
        updatePhone: (changed) => setPhoneNumber(replace(phoneNumbers, index, changed)),
        deletePhoneNumber: () => setPhoneNumber(replace(phoneNumbers, index)),
      },
    });

  return (
    <>
      <Caption text="Adresse(s)" />
      <AddressLines items={address} onOpen={openAddress} />
      <Caption text="Numéro(s) de téléphone" />
      <PhoneLines items={phoneNumbers} onOpen={openPhone} />
    </>
  );
}
