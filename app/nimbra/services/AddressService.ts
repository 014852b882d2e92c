import type { Id } from '@/core/ids';
import type { PatientAddress } from './AddressService.types';
import { coordinationCall, listCall } from './coordinationClient';

/** The fields of a patient's or a user's address, under the names that the platform expects. */
export const toAddressBody = (address: Partial<PatientAddress>) => ({
  address1: address.Address1,
  address2: address.Address2,
  address3: address.Address3,
  zipcode: address.ZipCode,
  city: address.City,
  country: address.Country,
  complement: address.Complement,
  comment: address.Comment,
});

/** The postal addresses of patients. */
export class AddressService {
  getAddresses = (patientId: Id) => listCall<PatientAddress>('POST', 'patient_getAddresses', { patientId });

  createAddress = (address: Partial<PatientAddress>, patientId: Id) =>
    coordinationCall('POST', 'patient_createAddress', { patientId, ...toAddressBody(address) });

  editAddress = (address: PatientAddress) =>
    coordinationCall('POST', 'patient_editAddress', {
      addId: address.Id,
      ...toAddressBody(address),
      codeInsee: address.CodeInsee,
    });

  deleteAddress = (addressId: Id) => coordinationCall('POST', 'patient_deleteAddress', { addressId });

  setAdministrative = (addressId: Id) =>
    coordinationCall<PatientAddress>('POST', 'patient_setAdministrative', { addressId });

  setDelivery = (addressId: Id) => coordinationCall<PatientAddress>('POST', 'patient_setDelivery', { addressId });

  setHome = (addressId: Id) => coordinationCall<PatientAddress>('POST', 'patient_setHome', { addressId });
}
