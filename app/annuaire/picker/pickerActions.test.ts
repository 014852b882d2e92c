/*
 * Follows an invitation through three attempts on one store: offline, with an unusable answer, and
 * with a text. Nothing may be shared before the third.
 */
import { setInternetConnection } from '@/core/store/globalStatusSlice';
import { shareText } from '@/platform/share';
import { backEnd, PAGE } from '@/testing/backEnd';
import { startConnected } from '@/testing/startStore';
import { inviteColleague } from './pickerActions';

// The mock returns a promise, because `inviteColleague` calls `catch` on the result.
jest.mock('@/platform/share', () => ({ shareText: jest.fn(async () => undefined) }));

test('a colleague gets no empty invitation when its text could not be loaded at the connection', async () => {
  const store = startConnected();
  store.dispatch(setInternetConnection(false));
  await store.dispatch(inviteColleague());
  expect(store.getState().event.toastErrorMessage).toBe('Le texte de l’invitation n’a pas pu être chargé.');
  store.dispatch(setInternetConnection(true));
  backEnd.answers.GetTextConfiguration = () => PAGE;
  await store.dispatch(inviteColleague());
  expect(shareText).not.toHaveBeenCalled();
  // The answer has no title, so `shareText` is expected to receive `undefined` for it.
  backEnd.answers.GetTextConfiguration = () => ({ invitationColleagueAbsentFromAnnuaire: 'Rejoignez-moi' });
  await store.dispatch(inviteColleague());
  expect(shareText).toHaveBeenCalledWith({ title: undefined, message: 'Rejoignez-moi' });
});
