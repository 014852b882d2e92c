import { ActivityIndicator } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonSelector } from '@/core/store/hooks';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { setAdresses } from '../../patient/patientSlice';
import { usePatientLoad } from '../../patient/useOpenPatient';
import { AddressService } from '../../services/AddressService';
import type { Patient } from '../../services/PatientService.types';
import { AddressLines, PhoneLines } from '../contacts/ContactLines';
import { getAddressTitle } from '../contacts/contacts.rules';
import { getAddressRoles } from '../contacts/getAddressRoles';

export function ModifyPhonesComponent({ patient }: { patient: Patient }) {
  const phones = patient.Phones ?? [];
  const isSingle = phones.length === 1;
  return (
    <PhoneLines
      items={phones}
      onOpen={(phone) => NavigationService.push({ name: 'ChangePhone', params: { modify: true, phone, isSingle } })}
    />
  );
}

export function ModifyAddressComponent() {
  const addresses = useCommonSelector(({ patient }) => patient.addresses);
  const isSingle = addresses.length === 1;
  const load = usePatientLoad({
    name: 'getAllAddresses',
    ask: async (patientId) => (await new AddressService().getAddresses(patientId)).data,
    storeWith: (list) => setAdresses(list.map((address) => ({ ...address, isOpen: false }))),
  });
  const hasFailed = load.status === 'failed' || load.isOffline;

  return (
    <>
      {hasFailed && <RetryNotice text="Les adresses n’ont pas pu être chargées." onRetry={load.reload} />}
      {load.value || addresses.length > 0 ? (
        <AddressLines
          items={addresses}
          getTitle={(address) => getAddressTitle(address, getAddressRoles())}
          onOpen={(adress) =>
            NavigationService.push({ name: 'ChangeAdress', params: { modify: true, adress, isSingle } })
          }
        />
      ) : (
        !hasFailed && <ActivityIndicator color={COLORS.PRIMARY_COLOR} />
      )}
    </>
  );
}
