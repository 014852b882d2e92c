import { Platform } from 'react-native';

import { NavigationService } from '@/core/navigation/NavigationService';
import { setUserAgirAuNomDe, setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { startConnected } from '@/testing/startStore';
import { setUserRights } from '../user/connectedUserInfosSlice';
import { chooseCompte, getDrawerEntries } from './drawerEntries';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const RIGHTS = { CanSeeCalendar: true, CanAccessUserProfile: true, CanManageUserGroups: true };

test.each([
  ['without rights', null, null, ['Mes patients']],
  ['for himself', RIGHTS, null, ['Mes patients', 'Agenda', 'Mon compte']],
  ['for a colleague who shares her files', RIGHTS, 8, ['Mes patients', 'Agenda', 'Mon compte']],
  ['for one who does not', RIGHTS, 9, ['Mes patients', 'Mon compte']],
])('the entries %s', (_, rights, account, labels) => {
  const store = startConnected();
  const listeDelegants = [
    { idTechPs: 8, libelle: 'Dr Tisane', emailMSS: null, estDelegueDossier: true },
    { idTechPs: 9, libelle: 'Dr Sureau', emailMSS: null, estDelegueDossier: false },
  ];
  store.dispatch(setUserConnectionInfos({ idTechPs: '7', listeDelegants }));
  store.dispatch(setUserAgirAuNomDe(account));
  store.dispatch(setUserRights(rights));
  expect(getDrawerEntries(store.getState()).map(({ label }) => label)).toEqual(labels);
});

test.each(['android', 'ios'] as const)('on %s the drawer closes once an account is chosen', (system) => {
  const store = startConnected();
  jest.replaceProperty(Platform, 'OS', system);
  const close = jest.spyOn(NavigationService, 'closeDrawer').mockReturnValue();
  store.dispatch(chooseCompte(8));
  expect(close).toHaveBeenCalled();
  jest.restoreAllMocks();
});
