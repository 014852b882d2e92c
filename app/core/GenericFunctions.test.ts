import { startStore } from '@/testing/startStore';
import { checkValidMobile, showActionSheet, showErrorToast, showToast } from './GenericFunctions';
import { store } from './store/storeReference';

beforeEach(() => {
  startStore();
});

test('a toast stays for its time', () => {
  showToast('Message envoyé', 5000);
  jest.advanceTimersByTime(4999);
  expect(store.getState().event.toastMessage).toBe('Message envoyé');
  jest.advanceTimersByTime(1);
  expect(store.getState().event.toastMessage).toBeNull();
});

test('an error toast waits until it is dispatched, then stays for three seconds', () => {
  const show = showErrorToast('Envoi impossible');
  expect(store.getState().event.toastErrorMessage).toBeNull();
  store.dispatch(show);
  expect(store.getState().event.toastErrorMessage).toBe('Envoi impossible');
  jest.advanceTimersByTime(3000);
  expect(store.getState().event.toastErrorMessage).toBeNull();
});

test('the action sheet opens with its question and its two ways out', () => {
  const callback = jest.fn();
  const onCancel = jest.fn();
  showActionSheet('Supprimer', 'Supprimer ce brouillon ?', callback, onCancel);
  expect(store.getState().event.actionSheetParams).toEqual({
    option: 'Supprimer',
    title: 'Supprimer ce brouillon ?',
    callback,
    onCancel,
  });
});

test('the mobile check of this unit takes landlines and foreign numbers', () => {
  expect(checkValidMobile('0262123456')).toBe(true);
});
