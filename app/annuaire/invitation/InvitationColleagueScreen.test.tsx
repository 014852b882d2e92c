import { fireEvent, screen } from '@testing-library/react-native';

import { backEnd } from '@/testing/backEnd';
import { openPlace } from '@/testing/wholeRecords/openPlace';
import { InvitationColleagueScreen } from './InvitationColleagueScreen';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

test('an invitation to the address of the directory carries nothing that was typed before', async () => {
  const { change, press } = await openPlace({
    place: 'an invitation',
    sentTo: 'SendInvitationConfrere',
    Screen: InvitationColleagueScreen,
    // The directory spells the identifier in three ways.
    params: { selectedPs: { idTechPs: '12', email: 'annuaire@soins.example' } },
    answers: {},
    change: [
      () => fireEvent.press(screen.getByLabelText('Je connais les coordonnées du professionnel')),
      () => fireEvent.changeText(screen.getByLabelText('Prénom et nom'), 'Ida Roc'),
      () => fireEvent.changeText(screen.getByLabelText('Adresse email'), 'ancienne@soins.example'),
      () => fireEvent.press(screen.getByLabelText(/^Je ne connais pas les coordonnées/)),
    ],
    save: () => fireEvent.press(screen.getByLabelText("Envoyer l'invitation")),
  });
  await change();
  await press();
  expect(backEnd.received.at(-1)?.body).toMatchObject({ idTechPsCible: '12', nomComplet: '', mail: '', phone: '' });
});
