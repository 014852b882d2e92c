import type { PatientAddress } from '../../services/AddressService.types';
import type { DraftPhone } from '../../services/CreatePatientService.types';

type Address = Partial<PatientAddress>;

/** The roles that an address can have in this edition, beside the administrative one. */
export interface AddressRoles {
  hasDelivery: boolean;
  hasHome: boolean;
}

export function getAddressTitle(address: Address, { hasDelivery, hasHome }: AddressRoles): string {
  const [isDelivery, isHome] = [hasDelivery && address.IsDeliveryAddress, hasHome && address.IsHomeAddress];
  if (address.IsAdministrativeAddress) {
    return `Adresse administrative${isDelivery ? ' et de livraison' : ''}${isHome ? ' et de lieu de vie' : ''}`;
  }
  if (isHome) return 'Adresse de lieu de vie';
  return isDelivery ? 'Adresse de livraison' : 'Adresse secondaire';
}

/** The reason why an address can't be deleted while there are others; undefined if it has no role. */
export function getAddressProtection(address: Address, { hasDelivery, hasHome }: AddressRoles): string | undefined {
  const hasRole =
    address.IsAdministrativeAddress || (hasHome && address.IsHomeAddress) || (hasDelivery && address.IsDeliveryAddress);
  if (!hasRole) return undefined;
  const others = `${hasHome ? 'ou de lieu de vie ' : ''}${hasDelivery ? 'ou de livraison ' : ''}`;
  return `Vous ne pouvez pas supprimer l'adresse administrative ${others}s'il reste d'autre adresse`;
}

/** The address as one text, for an address that the platform hasn't stored yet. */
export const toCompleteAddress = ({ Address1, Address2, Address3, ZipCode, City, Country }: Address): string =>
  [Address1, Address2, Address3, ZipCode, City, Country].join(' ').replace(/\s{2,}/g, ' ');

export const MAIN_PHONE = "Vous ne pouvez pas supprimer le téléphone principal s'il reste d'autres téléphones";

export const PHONE_RULES = {
  write: (phone: { Number?: string | null }) => phone.Number ?? '',
  getProtection: ({ IsMain }: { IsMain?: unknown }) => Boolean(IsMain) && MAIN_PHONE,
};

export const getPhoneTitle = ({ Type, IsMain, IsPrivate }: DraftPhone): string =>
  ['Téléphone', Type?.toLowerCase(), IsMain && 'principal', IsPrivate && 'sur liste rouge'].filter(Boolean).join(' ');
