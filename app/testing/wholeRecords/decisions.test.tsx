import { ProfilContactEditPhoneScreen } from '@/nimbra/account/contacts/ProfilContactEditPhoneScreen';
import { ChangeAdressScreen } from '@/nimbra/identity/contacts/ChangeAdressScreen';
import { ChangePhoneScreen } from '@/nimbra/identity/contacts/ChangePhoneScreen';
import { backEnd } from '../backEnd';
import { openPlace } from './openPlace';
import type { SendingPlace } from './place';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const PHONE = { Id: 5, Number: '0639980001', Type: 'Mobile' };
const ADDRESS = { Id: 6, City: 'Grelot' };
const phones = [{ ...PHONE, IsMain: true }, { Id: 7 }];
const addresses = [{ ...ADDRESS, IsAdministrativeAddress: true }, { Id: 8 }];

/** Contacts that were the only ones when they were tapped. */
const places: Omit<SendingPlace, 'change'>[] = [
  {
    place: 'phone of a patient',
    sentTo: 'DeletePatientPhone',
    Screen: ChangePhoneScreen,
    params: { modify: true, phone: PHONE, isSingle: true },
    answers: { GetPatientSearchByPatientId: () => ({ Id: 1, Phones: phones }) },
    save: 'deletePhone',
  },
  {
    place: 'address of a patient',
    sentTo: 'DeletePatientAddress',
    Screen: ChangeAdressScreen,
    params: { modify: true, adress: ADDRESS, isSingle: true },
    answers: { GetPatientAddressesByPatientId: () => addresses },
    save: 'deleteAddress',
  },
  {
    place: 'phone of the account',
    sentTo: 'DeleteUserPhone',
    Screen: ProfilContactEditPhoneScreen,
    params: { phone: PHONE, phonesLength: 1 },
    answers: { GetUserPhonesByUserId: () => phones },
    save: 'deleteUserPhone',
  },
];

test.each(places.map((place) => [place.place, place] as const))(
  'the main %s stays, if a colleague has added another one meanwhile',
  async (_, place) => {
    const { press, confirm, event } = await openPlace({ ...place, change: [] });
    await press();
    await confirm();
    expect(event().toastErrorMessage).toMatch(/^Vous ne pouvez pas supprimer/);
    expect(backEnd.names()).not.toContain(place.sentTo);
  },
);
