import { useState } from 'react';

import { showToast } from '@/core/GenericFunctions';
import { isSameId } from '@/core/ids';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonDispatch } from '@/core/store/hooks';
import { useEditedRecord } from '@/ui/edit/useEditedRecord';
import { type Submit, useSubmit } from '@/ui/submit/useSubmit';
import { SAVED_BUT_NOT_READ, updateAddressesAndPatient } from '../../patient/patientActions';
import { useOpenPatient } from '../../patient/useOpenPatient';
import { AddressService } from '../../services/AddressService';
import type { PatientAddress } from '../../services/AddressService.types';
import { FormScroll, FormSwitch } from '../blocks/formParts';
import { AddressFields, NEW_ADDRESS, readAddress } from '../fields/AddressFields';
import { checkDeletion } from './checkDeletion';
import { closeWith } from './closeWith';
import { getAddressProtection, toCompleteAddress } from './contacts.rules';
import { getAddressRoles } from './getAddressRoles';

const NO_ROLE = { IsAdministrativeAddress: false, IsDeliveryAddress: false, IsHomeAddress: false };
const DELETION = { title: 'Voulez-vous supprimer cette adresse ?' };

const service = new AddressService();

/** Edits an address of the open patient or, with `local`, of a patient who is being created. */
export function ChangeAdressScreen(props: ScreenProps<'ChangeAdress'>) {
  const { modify, local, isSingle, adress, addAddress, updateAddress, deleteLocalAddress } = props.route.params;
  const dispatch = useCommonDispatch();
  const patient = useOpenPatient();
  const [roles] = useState(getAddressRoles);
  const given: Partial<PatientAddress> = (modify && adress) || { ...NEW_ADDRESS, ...NO_ROLE };
  const Id = local ? undefined : given.Id;
  const readAddresses = async () => patient && (await service.getAddresses(patient.Id)).data;
  const {
    form: address,
    stored = given,
    change,
    showStored,
    save,
  } = useEditedRecord({
    name: 'readAddress',
    given: Id ? given : undefined,
    read: async () => (await readAddresses())?.find((one) => isSameId(one?.Id, Id)),
    toForm: (newest: Partial<PatientAddress> = given) => newest,
    together: [['Country', 'City', 'ZipCode', 'CodeInsee']],
  });

  const reload = (isDone: boolean) =>
    patient && void dispatch(updateAddressesAndPatient(patient.Id, isDone ? SAVED_BUT_NOT_READ : ''));

  const send = async (changed: Partial<PatientAddress>, stored?: Partial<PatientAddress>) => {
    const typed = readAddress(changed, stored);
    if (Id) return service.editAddress({ ...typed, Id });
    return patient ? service.createAddress(typed, patient.Id) : undefined;
  };
  const validateAddress = (submit: Submit) => {
    if (!local)
      return submit({ name: 'saveAddress', creates: !Id, refreshes: reload, send: () => save(send), closes: true });
    const handBack = modify ? updateAddress : addAddress;
    const typed = readAddress(address);
    return closeWith(() => handBack?.({ ...typed, CompleteAdress: toCompleteAddress(typed) }), submit);
  };
  const deleteAddress = (submit: Submit) => {
    if (!Id) return closeWith(deleteLocalAddress, submit, DELETION);
    const protection = !isSingle && getAddressProtection(address, roles);
    if (protection) return showToast(protection);
    return submit({
      name: 'deleteAddress',
      confirm: DELETION,
      refreshes: reload,
      send: async () => {
        const getProtection = (one: Partial<PatientAddress>) => getAddressProtection(one, roles);
        await checkDeletion(stored, readAddresses, { write: toCompleteAddress, getProtection });
        return service.deleteAddress(Id);
      },
      closes: true,
    });
  };
  const { submit } = useSubmit(props, { validateAddress, deleteAddress });

  const drawRole = (label: string, flag: keyof typeof NO_ROLE, give: typeof service.setHome) =>
    Id && (
      <FormSwitch
        label={label}
        value={address[flag]}
        onChange={() =>
          void submit({
            name: 'changeAddressRole',
            refreshes: reload,
            send: () => give(Id),
            onDone: ({ data }) => {
              const { IsAdministrativeAddress, IsDeliveryAddress, IsHomeAddress } = data ?? address;
              showStored({ IsAdministrativeAddress, IsDeliveryAddress, IsHomeAddress });
            },
          })
        }
      />
    );

  return (
    <FormScroll>
      <AddressFields address={address} onChange={change}>
        {drawRole('Adresse administrative', 'IsAdministrativeAddress', service.setAdministrative)}
        {roles.hasDelivery && drawRole('Adresse de livraison', 'IsDeliveryAddress', service.setDelivery)}
        {roles.hasHome && drawRole('Lieu de vie', 'IsHomeAddress', service.setHome)}
      </AddressFields>
    </FormScroll>
  );
}
