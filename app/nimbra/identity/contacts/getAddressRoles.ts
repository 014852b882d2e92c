import { isEditPatientDeliveryAddress, isEditPatientHomeAddress } from '@/core/config/featureSwitchboard';
import type { AddressRoles } from './contacts.rules';

export const getAddressRoles = (): AddressRoles => ({
  hasDelivery: isEditPatientDeliveryAddress(),
  hasHome: isEditPatientHomeAddress(),
});
