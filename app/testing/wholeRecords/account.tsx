import { fireEvent, screen } from '@testing-library/react-native';

import { ProfilContactEditAddressScreen } from '@/nimbra/account/contacts/ProfilContactEditAddressScreen';
import { ProfilContactEditPhoneScreen } from '@/nimbra/account/contacts/ProfilContactEditPhoneScreen';
import { NotificationCategoryScreen } from '@/nimbra/account/notifications/NotificationCategoryScreen';
import { UserRelationLineComponent } from '@/nimbra/account/relations/UserRelationLineComponent';
import type { Place } from './place';

const RELATION = { UserIdSource: 7, UserIdTarget: 8, DossierDelegationState: 0, DiscussionDelegationState: 0 };
const PHONE = { Id: 5, Type: 'Mobile', Number: '0639980102', Commentaire: '' };
const ADDRESS = { Id: 6, Address1: '1 rue du Puits', ZipCode: '75011', City: 'Paris', Country: 'France', Comment: '' };
const ALERTS = {
  Id: 1,
  AlertId: null,
  AlertCategoryId: 1,
  AlertLabel: 'Messagerie',
  AcceptPushAlert: true,
  AcceptMailAlert: true,
  AcceptSMSAlert: true,
};

export const accountPlaces: Place[] = [
  {
    place: 'a delegate’s star',
    sentTo: 'CreateOrUpdateUserRelationWeb',
    Screen: () => <UserRelationLineComponent relationUser={RELATION} isUserSource canModify />,
    params: {},
    answers: { GetUserRelations: () => [{ ...RELATION, DossierDelegationState: 1 }] },
    change: () => undefined,
    save: () => fireEvent.press(screen.getByLabelText('Favori')),
    kept: { DossierDelegationState: 1 },
    changed: { EstFavori: true },
    isImmediate: true,
  },
  {
    place: 'the notifications of a category',
    sentTo: 'CreateOrUpdateAlertUserConfig',
    Screen: NotificationCategoryScreen,
    params: { FromList: { ...ALERTS, notifTemp: [] }, isPersonneMorale: false },
    answers: {
      GetAlertUserConfigs: jest.fn(() => [{ ...ALERTS, AcceptMailAlert: false }]).mockReturnValueOnce([ALERTS]),
    },
    change: () => undefined,
    save: () => fireEvent.press(screen.getByLabelText('Messagerie : Toutes les notifications')),
    kept: { AcceptMailAlert: false, AcceptSMSAlert: true },
    changed: { AcceptPushAlert: false },
    isImmediate: true,
  },
  {
    place: 'a phone of the account',
    sentTo: 'UpdateUserPhone',
    Screen: ProfilContactEditPhoneScreen,
    params: { phone: PHONE, phonesLength: 1 },
    answers: { GetUserPhonesByUserId: () => [{ ...PHONE, Number: '06 39 98 01 99' }] },
    change: () => fireEvent.changeText(screen.getByLabelText('Commentaire'), 'Le matin'),
    save: 'createOrUpdateUserPhone',
    kept: { Number: '06 39 98 01 99' },
    changed: { Commentaire: 'Le matin' },
    stored: { Id: 5, Commentaire: 'Le matin' },
  },
  {
    place: 'an address of the account',
    sentTo: 'UpdateUserAddress',
    Screen: ProfilContactEditAddressScreen,
    params: { modify: true, adress: ADDRESS },
    answers: {
      GetUserAddressesByUserId: () => [
        { ...ADDRESS, Address1: '3 allée des Glycines', ZipCode: '69003', City: 'Lyon' },
      ],
    },
    change: () => fireEvent.changeText(screen.getByLabelText('Commentaire'), 'Deuxième cour'),
    save: 'validateAddress',
    kept: { address1: '3 allée des Glycines', zipcode: '69003', city: 'Lyon' },
    changed: { comment: 'Deuxième cour' },
    stored: { Id: 6, Comment: 'Deuxième cour' },
  },
];
